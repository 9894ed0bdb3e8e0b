import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { SafeView } from '../../components/page/SafeView'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import type { ApprovalApplication, ApprovalRemark } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import { FileLines } from '../forms/fileLines'
import { asText, DetailRow } from '../forms/formRows'
import { insertView } from '../forms/formViews'

/** The parts of the detail page of an application. */

const { getW, getF, getSmallDP, addIpxBottomHeight } = screenMetrics

interface OfApplication {
  application: ApprovalApplication
}

const stamps = [
  { name: '审批中', picture: images.ap_approvaling_detail },
  { name: '已同意', picture: images.ap_agreed_detail },
  { name: '不同意', picture: images.ap_disagree_detail },
  { name: '已撤回', picture: images.ap_withdrawn_detail },
]

/** Who applied for what, with the state as a stamp. */
export function Applicant({ application, hasStamp }: OfApplication & { hasStamp: boolean }) {
  const { realName, stepTitle, deptName, positionName, status = -1 } = application
  const stamp = hasStamp ? stamps[status] : undefined
  return (
    <View style={styles.applicant}>
      <UserAvatar userName={asText(realName)} size={44} viewStyle={styles.avatar} />
      <View style={styles.who}>
        <Text style={styles.name}>{`${asText(realName)}-${asText(stepTitle)}`}</Text>
        <Text style={styles.dept}>{`${asText(deptName)} ${asText(positionName)}`}</Text>
      </View>
      <View style={styles.stampPlace}>
        {stamp && <Image source={stamp.picture()} style={styles.stamp} aria-label={stamp.name} />}
      </View>
    </View>
  )
}

const tabs = [
  { name: '申请内容', icon: images.ap_application_content_noSelect, chosenIcon: images.ap_application_content },
  { name: '审批流程', icon: images.ap_approval_process, chosenIcon: images.ap_approval_process_select },
]

export const DetailTabs = ({ chosen, onChoose }: { chosen: number; onChoose(tab: number): void }) => (
  <View style={styles.tabs}>
    {tabs.map(({ name, icon, chosenIcon }, i) => (
      <Tap key={name} role="tab" aria-selected={chosen === i} style={styles.tab} onPress={() => onChoose(i)}>
        <Image source={chosen === i ? chosenIcon() : icon()} style={styles.tabIcon} />
        <Text style={[styles.tabName, chosen === i && styles.chosen]}>{name}</Text>
        {chosen === i && <View style={styles.underline} />}
      </Tap>
    ))}
  </View>
)

export const DetailCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.heading}>
      <View style={styles.headingBar} />
      <Text style={styles.headingText}>{title}</Text>
    </View>
    {children}
  </View>
)

/** The form, the remarks added to it, when it was sent and to whom it was copied. */
export function ApplicationContent({ application }: OfApplication) {
  const { approvaRemarkList, createTime, copyPeople, copyTime, copyMan } = application
  return (
    <DetailCard title="申请内容">
      <SafeView>{insertView(application)}</SafeView>
      {listIn<ApprovalRemark>(approvaRemarkList).map((remark, i) => (
        <SafeView key={i}>{remarkView(remark)}</SafeView>
      ))}
      <DetailRow title="申请时间" text={createTime} blank="" />
      {!!copyPeople && <DetailRow title="抄送人" text={copyPeople} />}
      {!!copyTime && <DetailRow title="抄送时间" text={copyTime} />}
      {!!copyMan && <DetailRow title="抄送来源" text={copyMan} />}
    </DetailCard>
  )
}

const remarkView = ({ createTime, remark, fileList }: ApprovalRemark) => (
  <View style={styles.remark}>
    <Text style={styles.remarkTime}>{`备注于${asText(createTime)}`}</Text>
    <Text style={styles.remarkText}>{`备注：${asText(remark)}`}</Text>
    <Text style={styles.remarkText}>附件：</Text>
    <FileLines files={listIn(fileList)} />
  </View>
)

interface DecisionBarProps {
  onCopy(): void
  /** Without it there is no "更多". */
  onMore?(): void
  onDecide(isConfirm: boolean): void
}

/** The buttons for the approver whose turn it is. */
export const DecisionBar = ({ onCopy, onMore, onDecide }: DecisionBarProps) => (
  <View style={styles.bar}>
    <Tap style={styles.small} onPress={onCopy}>
      <Image source={images.ap_approvaling_cs()} style={styles.smallIcon} />
      <Text style={styles.smallText}>抄送</Text>
    </Tap>
    {onMore && (
      <Tap style={styles.small} onPress={onMore}>
        <Image source={images.ap_approvaling_more()} style={styles.smallIcon} />
        <Text style={styles.smallText}>更多</Text>
      </Tap>
    )}
    <Tap style={styles.button} onPress={() => onDecide(false)}>
      <Text style={styles.disagree}>不同意</Text>
    </Tap>
    <Tap style={[styles.button, styles.blue]} onPress={() => onDecide(true)}>
      <Text style={styles.agree}>同意</Text>
    </Tap>
  </View>
)

const styles = StyleSheet.create({
  applicant: { flexDirection: 'row', alignItems: 'center', minHeight: getW(84), backgroundColor: colors.white },
  avatar: { marginLeft: getW(15) },
  who: { flex: 1, marginLeft: getW(12), paddingVertical: getW(10) },
  name: { fontSize: getF(16), fontWeight: 'bold', color: colors.text },
  dept: { marginTop: getW(5), fontSize: getF(12), color: colors.faint },
  stampPlace: { width: getW(84), alignItems: 'center' },
  stamp: { width: getW(72), height: getW(72) },

  tabs: { flexDirection: 'row', backgroundColor: colors.white },
  tab: { flex: 1, height: getW(44), flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  tabIcon: { width: getW(17), height: getW(17), marginRight: getW(6) },
  tabName: { fontSize: getF(14), color: colors.soft },
  chosen: { fontWeight: 'bold', color: colors.main },
  underline: {
    position: 'absolute',
    bottom: 0,
    width: getW(28),
    height: getW(3),
    borderRadius: getW(2),
    backgroundColor: colors.main,
  },

  card: { padding: getW(15), borderRadius: getW(8), backgroundColor: colors.white },
  heading: { flexDirection: 'row', alignItems: 'center' },
  headingBar: { width: getW(3), height: getW(14), borderRadius: getW(2), backgroundColor: colors.main },
  headingText: { marginLeft: getW(8), fontSize: getF(15), fontWeight: 'bold', color: colors.text },

  remark: { marginTop: getW(20), borderTopWidth: getSmallDP(0.5), borderTopColor: colors.line },
  remarkTime: { marginTop: getW(14), fontSize: getF(12), color: colors.faint },
  remarkText: { marginTop: getW(8), fontSize: getF(14), color: colors.text },

  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: getW(12),
    paddingRight: getW(12),
    paddingBottom: getW(12) + addIpxBottomHeight(),
    backgroundColor: colors.white,
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: colors.line,
  },
  small: { width: getW(64), alignItems: 'center' },
  smallIcon: { width: getW(20), height: getW(20) },
  smallText: { marginTop: getW(3), fontSize: getF(11), color: colors.soft },
  button: {
    flex: 1,
    height: getW(42),
    marginLeft: getW(10),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.main,
    borderRadius: getW(5),
  },
  blue: { backgroundColor: colors.main },
  disagree: { fontSize: getF(15), color: colors.main },
  agree: { fontSize: getF(15), color: colors.white },
})
