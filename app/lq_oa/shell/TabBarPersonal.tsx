import { images } from '../core/images'
import { screenOf } from '../core/navigation/screens'
import { type HomeTab, HomeTabs } from './HomeTabs'
import PersonalHome from './workbench/PersonalHome'

/** The home of a personal account. */
export default class TabBarPersonal extends HomeTabs {
  start = '首页'

  tabs(): HomeTab[] {
    return [
      { name: '公告', screen: screenOf('NoticePage'), chosenIcon: images.ggperxz, icon: images.ggper },
      { name: '首页', screen: PersonalHome, chosenIcon: images.homeperxz, icon: images.homeper },
      { name: '我的', screen: screenOf('PersonalCenterPage'), chosenIcon: images.wdperxz, icon: images.wdper },
    ]
  }
}
