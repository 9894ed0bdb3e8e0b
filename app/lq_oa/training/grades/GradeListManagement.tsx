import { BasePage } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { GradeEndListPage, GradeUnListPage } from './gradeLists'

/** The tasks in which the user scores colleagues. */
export default class GradeListManagement extends BasePage<'GradeListManagement'> {
  override renderHeader() {
    return this.bar('我的评分', { white: true })
  }

  override renderContent() {
    return (
      <Tabs
        titles={['未评', '已评']}
        build="shown"
        word="keep"
        renderPage={(i, subRef) =>
          i === 0 ? <GradeUnListPage subRef={subRef} /> : <GradeEndListPage subRef={subRef} />
        }
      />
    )
  }
}
