import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Layer } from '../../components/dialogs/Layer'
import { BasePage } from '../../components/page/BasePage'
import { CancelConfirmBar } from '../../components/pickers/CancelConfirmBar'
import { Tap } from '../../components/Tap'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import type { ApprovalProcess, ApprovalProcessGroup } from '../shared/processes'

const { getW, getF, addIpxBottomHeight } = screenMetrics

interface Props {
  dataList: ApprovalProcessGroup[]
  commentList: ApprovalProcess[]
  cancle(): void
  /** The choice has been saved. */
  sure(): void
}

interface State {
  group: number
  /** In the order in which they were chosen. */
  idList: ApprovalProcess['id'][]
}

/** Chooses the user's common processes from the groups. */
export class CommonProcessEditDialog extends BasePage<never, State, Props> {
  override state: State = { group: 0, idList: this.props.commentList.map(({ id }) => id) }

  private isChosen = (id: ApprovalProcess['id']) => this.state.idList.map(String).includes(String(id))

  private toggle(id: ApprovalProcess['id']) {
    const others = this.state.idList.filter(other => String(other) !== String(id))
    this.setState({ idList: this.isChosen(id) ? others : [...others, id] })
  }

  /** The dialog stays open while it is saving; the list below reloads only from there. */
  private close = () => this.isSaving || this.props.cancle()

  private save = () => {
    const { idList } = this.state
    save(this, {
      url: 'EditApprovalProcessOften',
      check: [[!idList.length, '请选择流程']],
      body: () => ({ idList }),
      after: ['toast', this.props.sure],
    })
  }

  override render() {
    const { dataList } = this.props
    const { group } = this.state
    return (
      <Layer edge="bottom" dim={0.5} ms={200} modal onBack={this.close}>
        <View style={styles.panel}>
          <View style={styles.head}>
            <Text style={styles.title}>常用流程自定义</Text>
            <Tap label="关闭" style={styles.close} onPress={this.close}>
              <Image source={images.kqgb()} style={styles.icon} />
            </Tap>
          </View>
          <View style={styles.columns}>
            <ScrollView style={styles.groups}>
              {dataList.map(({ typeName }, i) => (
                <Tap
                  key={i}
                  role="tab"
                  aria-selected={i === group}
                  style={[styles.row, i === group && styles.openGroup]}
                  onPress={() => this.setState({ group: i })}
                >
                  <Text style={[styles.text, i === group && [styles.blue, styles.bold]]}>{typeName}</Text>
                </Tap>
              ))}
            </ScrollView>
            <ScrollView key={group} style={styles.processes}>
              {dataList[group]?.list.map(({ id, processName }, i) => {
                const isChosen = this.isChosen(id)
                return (
                  <Tap
                    key={i}
                    role="checkbox"
                    aria-checked={isChosen}
                    style={[styles.row, isChosen && styles.chosen]}
                    onPress={() => this.toggle(id)}
                  >
                    <Text style={[styles.text, isChosen && styles.blue]}>{processName}</Text>
                    {isChosen && <Image source={images.ic_check()} style={styles.icon} />}
                  </Tap>
                )
              })}
            </ScrollView>
          </View>
          <CancelConfirmBar cancle={this.close} sure={this.save} />
          {this.loadingView()}
        </View>
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  panel: {
    flexShrink: 1,
    height: getW(480),
    paddingBottom: addIpxBottomHeight(),
    borderTopLeftRadius: getW(12),
    borderTopRightRadius: getW(12),
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: getW(14),
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  title: { flex: 1, fontSize: getF(16), fontWeight: 'bold', color: colors.text },
  close: { padding: getW(16) },
  icon: { width: getW(16), height: getW(16) },
  columns: { flex: 1, flexDirection: 'row' },
  groups: { flexGrow: 0, width: getW(110), backgroundColor: colors.background },
  processes: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: getW(46), paddingHorizontal: getW(14) },
  openGroup: { backgroundColor: colors.white },
  chosen: { backgroundColor: '#EDF4FE' },
  text: { flex: 1, fontSize: getF(13), color: colors.text },
  blue: { color: colors.main },
  bold: { fontWeight: 'bold' },
})
