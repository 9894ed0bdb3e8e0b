import { SearchBox } from '../components/list/SearchBox'
import { BasePage } from '../components/page/BasePage'
import { HeaderButton } from '../components/page/HeaderButton'
import { Tabs } from '../components/page/Tabs'
import { emit } from '../core/events'
import { images } from '../core/images'
import { push } from '../core/navigation/navigation'
import { CustomerListPage } from './lists/lists'
import { ClueTabBox, ProjectTabBox } from './lists/tabBoxes'

const segments = [
  { title: '线索', Content: ClueTabBox },
  { title: '项目', Content: ProjectTabBox },
  { title: '客户', Content: CustomerListPage },
]

/** Clues, projects and customers. Only the selected segment is mounted, so a search reaches no other. */
export default class CustomerManagementMainPage extends BasePage<
  'CustomerManagementMainPage',
  { isSearching: boolean }
> {
  override state = { isSearching: false }

  override renderHeader() {
    if (this.state.isSearching)
      return (
        <SearchBox
          onFind={keyword => emit('refresh_customer_search', keyword)}
          onCancel={() => this.setState({ isSearching: false })}
        />
      )
    const right = (
      <>
        <HeaderButton
          text="搜索"
          icon={images.ic_archive_search()}
          iconSize={18}
          onPress={() => this.setState({ isSearching: true })}
        />
        <HeaderButton
          text="流程配置"
          icon={images.szht()}
          onPress={() => push('CustomerManagementSetProgrePage', {})}
        />
      </>
    )
    return this.bar('客户管理', { white: true, right })
  }

  override renderContent() {
    return (
      <Tabs
        titles={segments.map(({ title }) => title)}
        strip="blocks"
        build="only"
        renderPage={i => {
          const { Content } = segments[i]
          return <Content />
        }}
      />
    )
  }
}
