import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import type { ApprovalProcess, ApprovalProcessGroup } from '../../approval_apply/shared/processes'
import { Layer } from '../../components/dialogs/Layer'
import { BasePage } from '../../components/page/BasePage'
import { CancelConfirmBar } from '../../components/pickers/CancelConfirmBar'
import { Tap } from '../../components/Tap'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import type { Id } from '../../core/types'
import { crmModuleType, titleOf } from './bindings'

const { getW, getF, getSmallDP } = screenMetrics

interface ProcessPickerSheetProps {
  /** The `CrmApprovalType` that gets a process. */
  type: number
  groups: ApprovalProcessGroup[]
  boundId?: Id | null
  onCancel(): void
  onSaved(): void
}

interface State {
  shownGroup: number
  chosenId?: Id | null
}

/** The company's approval processes by group. "确定" binds the chosen one. */
export class ProcessPickerSheet extends BasePage<never, State, ProcessPickerSheetProps> {
  override state: State = { shownGroup: 0, chosenId: this.props.boundId }

  /** A sheet that closed during its save couldn't tell the page to load the new binding. */
  private cancel = () => this.isSaving || this.props.onCancel()

  private bind = () => {
    const { chosenId } = this.state
    save(this, {
      url: 'AddApprovalSet',
      check: [[!chosenId, '请选择流程']],
      // This path alone writes `ModuleType` with a capital.
      body: () => ({ processId: chosenId, approvalType: this.props.type, ModuleType: crmModuleType }),
      after: ['toast', this.props.onSaved],
    })
  }

  override render() {
    const { type, groups } = this.props
    return (
      <Layer edge="centre" dim={0.5} modal contentStyle={styles.panel} onAway={this.cancel} onBack={this.cancel}>
        <View style={styles.head}>
          <Text style={styles.title}>{titleOf(type)}</Text>
          <Tap label="关闭" style={styles.close} onPress={this.cancel}>
            <Image source={images.closeicon()} style={styles.icon} />
          </Tap>
        </View>
        <View style={styles.lists}>
          <ScrollView style={styles.groups}>{groups.map(this.renderGroup)}</ScrollView>
          <ScrollView key={this.state.shownGroup} style={styles.wide} contentContainerStyle={styles.processes}>
            {groups[this.state.shownGroup]?.list.map(this.renderProcess)}
          </ScrollView>
        </View>
        <CancelConfirmBar cancle={this.cancel} sure={this.bind} />
        {this.loadingView()}
      </Layer>
    )
  }

  private renderGroup = ({ typeName }: ApprovalProcessGroup, i: number) => {
    const isShown = i === this.state.shownGroup
    return (
      <Tap
        key={i}
        role="tab"
        aria-selected={isShown}
        style={[styles.group, isShown && styles.shownGroup]}
        onPress={() => this.setState({ shownGroup: i })}
      >
        <Text style={[styles.groupName, isShown && styles.shownName]}>{typeName}</Text>
      </Tap>
    )
  }

  private renderProcess = ({ id, processName }: ApprovalProcess, i: number) => {
    const isChosen = !!id && id === this.state.chosenId
    return (
      <Tap
        key={i}
        role="radio"
        aria-checked={isChosen}
        style={[styles.process, isChosen && styles.chosenProcess]}
        onPress={() => this.setState({ chosenId: id })}
      >
        <Text style={[styles.wide, styles.processName, isChosen && styles.chosenName]}>{processName}</Text>
        {isChosen && <Image source={images.duigou()} style={styles.icon} resizeMode="contain" />}
      </Tap>
    )
  }
}

const styles = StyleSheet.create({
  panel: { width: '90%', height: '72%', borderRadius: getW(8), overflow: 'hidden', backgroundColor: colors.white },
  head: {
    height: getW(50),
    justifyContent: 'center',
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  title: { textAlign: 'center', fontSize: getF(16), fontWeight: 'bold', color: colors.text },
  close: { position: 'absolute', right: 0, padding: getW(16) },
  icon: { width: getW(16), height: getW(16) },
  lists: { flex: 1, flexDirection: 'row' },
  wide: { flex: 1 },
  groups: { flexGrow: 0, width: getW(90), backgroundColor: colors.background },
  group: { minHeight: getW(48), padding: getW(8), justifyContent: 'center' },
  shownGroup: { backgroundColor: colors.white },
  groupName: { textAlign: 'center', fontSize: getF(14), color: colors.text },
  shownName: { fontWeight: 'bold', color: colors.main },
  processes: { gap: getW(10), padding: getW(12) },
  process: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: getW(10),
    borderWidth: 1,
    borderColor: '#E3E8EE',
    borderRadius: getW(4),
  },
  chosenProcess: { borderColor: colors.main, backgroundColor: '#F3F8FF' },
  processName: { fontSize: getF(13), color: colors.soft },
  chosenName: { color: colors.main },
})
