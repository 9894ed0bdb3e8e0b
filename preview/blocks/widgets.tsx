import { View } from 'react-native'
import { BaseComponent } from '../../app/lq_oa/components/page/BaseComponent'
import { ScrollTabBar } from '../../app/lq_oa/components/page/ScrollTabBar'
import { UserAvatar } from '../../app/lq_oa/components/UserAvatar'
import { callOnceInInterval } from '../../app/lq_oa/core/callOnceInInterval'
import { emit } from '../../app/lq_oa/core/events'
import { images } from '../../app/lq_oa/core/images'
import { Toast } from '../../app/lq_oa/core/toast'
import type { BlockSample } from '../Blocks'

const photo = (images.rentouicon() as { uri: string }).uri
const big = { width: 44, height: 44, borderRadius: 22 }
const tabs = ['人事', '行政办公', '财务', '考勤', '项目管理', '合同', '采购申请', '其他'].map(typeName => ({
  typeName,
}))

class Prices extends BaseComponent {
  override render() {
    return (
      <View style={{ flexDirection: 'row', gap: 20, padding: 12 }}>
        {this.priceConvert(12.5, 22, true)}
        {this.priceConvert(12, 16)}
        {this.priceConvert('面议')}
      </View>
    )
  }
}

export default [
  {
    name: '头像',
    render: () => (
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        <UserAvatar />
        <UserAvatar userName="陈思远" viewStyle={[big, { backgroundColor: '#466FF6' }]} textStyle={{ fontSize: 18 }} />
        <UserAvatar userName="王雨桐" headLoGo={photo} viewStyle={big} />
        <UserAvatar userName="李建国" headLoGo="/nothing-here.png" viewStyle={big} />
        <UserAvatar userName="" viewStyle={big} />
      </View>
    ),
  },
  {
    name: '滚动标签',
    render: () => <ScrollTabBar data={tabs} selectCallback={i => Toast.showJs(tabs[i].typeName)} />,
  },
  { name: '选中第七个标签', open: () => emit('refresh_tab_selected', 6) },
  { name: '价格', render: () => <Prices /> },
  {
    name: '两秒内只响应一次',
    open: () => callOnceInInterval(() => Toast.showJs(new Date().toLocaleTimeString()), 2000),
  },
] satisfies BlockSample[]
