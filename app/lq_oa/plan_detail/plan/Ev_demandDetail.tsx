/*
 * Loads one plan and shows its status, person in charge and schedule above the rows that lead to
 * its records. The loaded plan and the list row are kept together by `target`, which feeds both
 * the rows and the action menu and adds a callback that reloads this screen. A save elsewhere thus
 * comes back either through that callback or through the refresh event. The list row says for
 * which stage the detail was opened, and the loaded plan gives the title its word.
 */
import type { ReactNode } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { MenuRows } from '../../components/list/MenuRows'
import { RecordPage } from '../../components/page/RecordPage'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import type { AppEvent } from '../../core/events'
import { screenMetrics } from '../../core/screenMetrics'
import { getNameLastStr } from '../../core/text/formats'
import { demandText, getIconType } from '../../core/text/statuses'
import { type DemandPlanDetail, planDetails } from '../../demand/shared/records'
import { iconStatusOf, stageOf } from '../../project/shared/stages'
import { DemandActionMenu } from './DemandActionMenu'
import { DemandPlanTimeView } from './DemandPlanTimeView'
import { stageView } from './stageRows'

const { getW, getF, getSmallDP } = screenMetrics

/**
 * Empty until the plan is loaded. A plan of stage 5 with the number X12 gives "需求详情 | X12", and
 * without a number the bar is left out too.
 */
const titleDe = (plan?: DemandPlanDetail, planNo?: string) =>
  plan ? `${demandText(stageOf(plan))}详情${planNo ? ` | ${planNo}` : ''}` : ''

/**
 * The icon or avatar is passed as `children`, so both halves of the summary share one layout.
 */
const Half = ({ text, caption, children }: { text?: string; caption: string; children: ReactNode }) => (
  <View style={styles.half}>
    {children}
    <View style={styles.words}>
      <Text style={styles.text}>{text}</Text>
      <Text style={styles.caption}>{caption}</Text>
    </View>
  </View>
)

/** One demand or task of a stage: its status and schedule, a menu of actions, and the rows that open its records. */
export default class Ev_demandDetail extends RecordPage<'Ev_demandDetail', DemandPlanDetail> {
  override reloadOn: AppEvent[] = ['refresh_demand_detail']
  /**
   * Closes the menu opened last. It is kept so that a second press does not stack another menu on
   * top.
   */
  private closeMenu?: () => void

  override source() {
    const { id, itemDic } = this.params
    // The service is told the stage of the list row, which is undefined if the opener gave none.
    // Without an `id` there is no source to load from.
    return id ? planDetails(id, { PlanStage: itemDic?.planStageName?.value }) : undefined
  }

  /**
   * An arrow function, because it is handed to other screens and must keep its `this`.
   */
  private getDemandPlanDetails = () => this.reload()

  /** A link from a message can have only the `id`, which the loaded plan lacks. Both together replace the list row. */
  private target(dataDic: DemandPlanDetail) {
    // Each default applies by itself: a missing row is built from the loaded plan plus the `id`.
    // Such a row is new on every call, so values that the menu writes into it do not reach the one
    // used by the rows. A row from the opener is the same object each time.
    const { id = dataDic.id, itemDic = { ...dataDic, id } } = this.params
    return { id, dataDic, itemDic, callback: this.getDemandPlanDetails }
  }

  private showMoreView = () => {
    this.closeMenu?.()
    // The record is read when the menu is drawn, and nothing is drawn if there is none.
    this.closeMenu = this.open(
      close => this.record && <DemandActionMenu {...this.target(this.record)} cancle={close} />,
    )
  }

  override renderHeader() {
    const button = !!this.record?.buttonList?.length && { text: '更多', onPress: this.showMoreView }
    // The number in the list row comes before the loaded one, which serves a detail opened by `id`
    // alone.
    return this.bar(titleDe(this.record, this.params.itemDic?.planNo ?? this.record?.planNo), { button })
  }

  override renderRecord(plan: DemandPlanDetail) {
    const { planName, userName, demandPlanStatusName: status } = plan
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content} refreshControl={this.pullDown()}>
        <View style={styles.summary}>
          <Text style={styles.name}>{planName}</Text>
          <View style={styles.halves}>
            <Half text={status?.name} caption="当前状态">
              <Image source={getIconType(iconStatusOf(status))} style={styles.statusIcon} />
            </Half>
            <Half text={userName} caption="负责人">
              <UserAvatar
                userName={userName}
                letters={getNameLastStr(userName)}
                size={38}
                color="#23C0B1"
                textStyle={styles.letters}
              />
            </Half>
          </View>
          <DemandPlanTimeView itemDic={plan} borderBottomColor="transparent" />
        </View>
        <MenuRows bold rows={stageView({ ...this.target(plan), hideSubTask: this.params.hideSubTask })} />
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.field },
  content: { paddingBottom: getW(30) },
  summary: { marginBottom: getW(10), paddingHorizontal: getW(15), backgroundColor: colors.white },
  name: { marginTop: getW(15), fontSize: getF(17), lineHeight: getF(24), fontWeight: 'bold', color: colors.text },
  halves: {
    flexDirection: 'row',
    paddingVertical: getW(15),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  half: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: getW(10) },
  statusIcon: { width: getW(38), height: getW(38), borderRadius: getW(19) },
  letters: { fontSize: getF(12) },
  words: { flex: 1 },
  text: { fontSize: getF(14), color: colors.text },
  caption: { marginTop: getW(2), fontSize: getF(12), color: colors.faint },
})
