import type { ComponentType } from 'react'
import { BasePage, type ScreenProps } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import DrawListPage from './DrawListPage'
import TopicListDrawPage from './TopicListDrawPage'

const lists: ComponentType<ScreenProps>[] = [DrawListPage, TopicListDrawPage]

/** The gallery of everything that was drawn for the user. Its lists read its params and close it. */
export default class AIDraw_imgList_topList extends BasePage<'AIDraw_imgList_topList'> {
  override renderHeader() {
    const button = { text: '绘图设置', icon: images.szht(), onPress: () => push('AIDrawSettingPage') }
    return this.bar('所有图片', { white: true, button })
  }

  override renderContent() {
    return (
      <Tabs
        titles={['作品图', '对话']}
        build="only"
        renderPage={tabType => {
          const List = lists[tabType]
          return <List route={this.props.route} />
        }}
      />
    )
  }
}
