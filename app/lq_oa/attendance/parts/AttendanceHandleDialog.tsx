import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ControlType } from '../../approval/shared/controls'
import { Layer } from '../../components/dialogs/Layer'
import { Actions } from '../../components/page/Actions'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { type DayShift, hasCode } from '../records'
import { CloseButton } from './controls'
import { look } from './look'

const { getW } = screenMetrics

type ProcessId = string | number

interface AttendanceProcess {
  id: ProcessId
  processName?: string | null
  controlType?: number
}

const groups = {
  补卡申请: ControlType.punchCorrection,
  请假申请: ControlType.leave,
  调休申请: ControlType.compensatoryLeave,
  加班申请: ControlType.overtime,
}

interface Props {
  /** Closes the sheet. */
  callback(): void
  onConfirm(processId: ProcessId): void
}

interface State {
  processes?: AttendanceProcess[]
  selectedId?: ProcessId
}

/** The sheet from which the user starts an application about attendance. */
class AttendanceHandleDialog extends BasePage<never, State, Props> {
  override state: State = {}

  override componentDidMount() {
    super.componentDidMount()
    ask<AttendanceProcess[] | null>(this, {
      url: 'GetAttendanceApprovalProcess',
      onSuccess: processes => Array.isArray(processes) && this.setState({ processes }),
      onNetworkError: '网络异常',
    })
  }

  private confirmChoice = () => {
    const { selectedId } = this.state
    if (selectedId) this.props.onConfirm(selectedId)
    else this.showToast('请选择流程')
  }

  override render() {
    const { callback } = this.props
    const { processes } = this.state
    return (
      <Layer edge="bottom" dim={0.5} modal onAway={callback}>
        <View style={[styles.sheet, { height: screenMetrics.sheight / 1.7 }]}>
          <View style={styles.head}>
            <Text style={[look.bold, look.fill]}>考勤处理</Text>
            <CloseButton onPress={callback} />
          </View>
          <View style={look.rule} />
          <View style={look.fill}>
            <ScrollView contentContainerStyle={styles.groups}>
              {processes &&
                Object.entries(groups).map(([typeName, code]) => (
                  <View key={typeName} style={styles.group}>
                    <Text style={look.note}>{typeName}</Text>
                    <View style={styles.boxes}>
                      {processes.filter(({ controlType }) => hasCode(controlType, code)).map(this.renderProcess)}
                    </View>
                  </View>
                ))}
            </ScrollView>
            <Actions as="bar" items={[{ text: '确定', look: 'blue', run: this.confirmChoice }]} />
            {this.loadingView()}
          </View>
        </View>
      </Layer>
    )
  }

  private renderProcess = ({ id, processName }: AttendanceProcess) => {
    const isChosen = id === this.state.selectedId
    return (
      <Tap
        key={id}
        role="radio"
        aria-checked={isChosen}
        style={[styles.box, isChosen && styles.chosen]}
        onPress={() => this.setState({ selectedId: id })}
      >
        <Text style={isChosen ? look.link : look.text}>{processName}</Text>
      </Tap>
    )
  }
}

/** Opens the sheet over a page; the application form follows with the day's record once the sheet has gone. */
export function handleAttendance(page: Pick<BasePage, 'open' | 'later'>, dataDic?: DayShift | null) {
  page.open(close => (
    <AttendanceHandleDialog
      callback={close}
      onConfirm={processId => {
        close()
        page.later(200, () => push('NewApprovalDetailPage', { processId, TimeTrackDic: dataDic }))
      }}
    />
  ))
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.white, borderTopLeftRadius: getW(7), borderTopRightRadius: getW(7) },
  head: { ...look.row, height: getW(47), paddingLeft: getW(16), paddingRight: getW(6) },
  groups: { padding: getW(16), gap: getW(14) },
  group: { gap: getW(8) },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(10) },
  box: {
    minWidth: getW(105),
    maxWidth: '100%',
    minHeight: getW(36),
    paddingHorizontal: getW(10),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: getW(4),
    borderWidth: 1,
    borderColor: colors.field,
    backgroundColor: colors.field,
  },
  chosen: { borderColor: colors.main },
})
