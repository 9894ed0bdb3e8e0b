import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Actions } from '../../components/page/Actions'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Icon } from '../parts/controls'
import { look } from '../parts/look'

const { getW, getSmallDP } = screenMetrics

const explanation = [
  '1.申请补打卡(一个月内申请补卡流程不得超过5次)；超过第6次；含以上将不会生效(驳回)。',
  '2.当月补卡申请，最迟请于次月6号前完成，并提交审核。',
  '3.申请补卡需上传监控截图（总部同事请找张三领取，分部同事请找李四领取）。',
].join('\n')

const rows: [label: string, values: string[], kind?: 'arrow' | 'block'][] = [
  ['异常处理', ['补卡'], 'arrow'],
  ['申请流程', ['杭州补卡申请流程'], 'arrow'],
  ['流程说明', [explanation], 'block'],
  ['申请人', ['王小明']],
  ['部门', ['研发部']],
  ['职务', ['工程师']],
  ['补卡时间', ['2021-09-16 18:00'], 'arrow'],
  ['申请原因', ['请输入申请原因']],
  ['监控截图附件', ['请添加'], 'arrow'],
  ['审批人', ['或签第1级主管（赵一，钱二）']],
  ['提醒方式', ['邮件通知', '微信通知']],
]

/** A layout with fixed sample content, which only a workbench entry opens. Real corrections start at `handleAttendance`. */
export default class AbnormalHandlePage extends BasePage<'AbnormalHandlePage'> {
  override render() {
    return (
      <ScrollView style={look.white}>
        {this.bar('处理异常')}
        {rows.map(([label, values, kind]) => (
          <View key={label} style={[styles.row, kind === 'block' && styles.block]}>
            <Text style={[look.text, styles.label]}>{label}</Text>
            {values.map(value => (
              <Text key={value} style={styles.value}>
                {value}
              </Text>
            ))}
            {kind === 'arrow' && <Icon source={images.card_right_arrow()} size={10} />}
          </View>
        ))}
        <Actions as="bar" items={[{ text: '提交申请', look: 'blue', run() {} }]} />
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  row: { ...look.row, gap: getW(10), padding: getW(14), borderTopWidth: getSmallDP(0.5), borderTopColor: colors.line },
  block: { alignItems: 'flex-start' },
  label: { flexGrow: 1, flexShrink: 0 },
  value: { ...look.text, flexShrink: 1, color: colors.soft },
})
