import { StyleSheet, Text } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import type { ApprovalFormControl } from '../form/types'
import { checkOverlap, type OverlappingApplication, periodControl } from './overlap'

const { getW, getF } = screenMetrics

interface State {
  list: OverlappingApplication[]
}

/** Shows how many applications overlap the form's period and so block its submission. */
export class SameTimeApprovalBanner extends BasePage<never, State, { dataDic: ApprovalFormControl[] }> {
  override state: State = { list: [] }

  override componentDidMount() {
    super.componentDidMount()
    // Back on the form, an overlapping application may have been withdrawn.
    for (const event of ['approvalSameTime', 'currentRouteName'] as const)
      this.on(event, () => this.isOnTop() && this.reload())
    this.reload()
  }

  override reload() {
    checkOverlap(this, periodControl(this.props.dataDic), list => this.setState({ list }), { overlay: false })
  }

  private openList = () =>
    push('SameTimeApprovalPage', {
      sameTimeApprocalBeanList: this.state.list,
      formsSetBean: periodControl(this.props.dataDic) ?? '',
    })

  override render() {
    const { length } = this.state.list
    if (!length) return null
    return (
      <Tap style={styles.banner} onPress={this.openList}>
        <Text style={styles.text}>
          已有<Text style={styles.count}>{length}</Text>条申请时段重叠
        </Text>
        <Text style={styles.link}>{'前往查看>>'}</Text>
      </Tap>
    )
  }
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: getW(10),
    height: getW(44),
    paddingHorizontal: getW(12),
    backgroundColor: colors.background,
  },
  text: { flex: 1, fontSize: getF(13), color: colors.text },
  count: { color: colors.red },
  link: { fontSize: getF(13), color: colors.main },
})
