import { Component, Fragment, type ReactNode } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { pickPeople } from '../../core/host/pick'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText } from '../../core/text/formats'
import { listIn } from '../../core/text/json'
import type { PickedUser } from '../../core/types'
import { type ApprovalProcessForm, type BlockProps, FormAction } from './types'

/** The parts of a form that belong to the process rather than to one control. */

const { getW, getF } = screenMetrics

interface SectionProps {
  dataDic: ApprovalProcessForm
}

/** A heading after a short blue bar. */
export const SectionTitle = ({ title, children }: { title?: string; children?: ReactNode }) => (
  <View style={styles.titleRow}>
    <View style={styles.bar} />
    <Text style={styles.title}>{title}</Text>
    {children}
  </View>
)

const Band = () => <View style={styles.band} />

interface IconLinkProps {
  icon: ImageSourcePropType
  text: string
  color?: string
  onPress(): void
}

export const IconLink = ({ icon, text, color = colors.main, onPress }: IconLinkProps) => (
  <Tap style={styles.link} onPress={onPress}>
    <Image source={icon} style={styles.icon} tintColor={color} />
    <Text style={[styles.linkText, { color }]}>{text}</Text>
  </Tap>
)

const Person = ({ name, text = name }: { name: string; text?: string }) => (
  <View style={styles.person}>
    <UserAvatar userName={name} viewStyle={styles.avatar} />
    <Text style={styles.name}>{text}</Text>
  </View>
)

export function ApprovalFormHeader({ dataDic, callback }: SectionProps & Pick<BlockProps, 'callback'>) {
  const { realName, deptName, positionName } = GlobalCache.userInfo ?? {}
  return (
    <>
      <View style={styles.titleRow}>
        <Text style={[styles.title, styles.processName]}>{dataDic.approvalProcess.processName}</Text>
        <IconLink
          icon={images.lcsm()}
          text="流程说明"
          color="#F59A23"
          onPress={() => callback(FormAction.showDescription)}
        />
      </View>
      <View style={styles.wrap}>
        <Person name={asText(realName)} text={`由${asText(realName)}发起`} />
        {!!(deptName || positionName) && (
          <View style={styles.tag}>
            <Image source={images.zwicon()} style={styles.icon} />
            <Text style={styles.tagText}>{`${asText(deptName)}  ${asText(positionName)}`}</Text>
          </View>
        )}
      </View>
      <Band />
      <SectionTitle title="申请内容" />
    </>
  )
}

/** The fixed steps of the process, or the approvers whom the applicant picks. */
export class ApproverSection extends BasePage<never, { names: string }, SectionProps> {
  // The approvers of a copied application all bear one name, which stands for all of them.
  override state = { names: asText(this.props.dataDic.handlePeople?.[0]?.name) }

  private pick = () =>
    pickPeople(this, { channel: 'approval_handle_people' }, reply => {
      const people = listIn<PickedUser>(reply)
      this.props.dataDic.handlePeople = people
      this.setState({ names: people.map(({ name }) => name).join('，') })
    })

  override render() {
    const steps = this.props.dataDic.approvalStepBranch
    const { names } = this.state
    return (
      <>
        <Band />
        <SectionTitle title="审批环节">
          {!steps.length && <IconLink icon={images.tjspricon()} text="选择审批人" onPress={this.pick} />}
        </SectionTitle>
        <View style={styles.wrap}>
          {steps.map(({ approvalUserList: users }, i) => (
            <Fragment key={i}>
              {i > 0 && <Text style={styles.tagText}>{'>'}</Text>}
              <View style={styles.pill}>
                {users.map(({ name }, at) => (
                  <Person key={at} name={asText(name)} text={asText(name) + (at < users.length - 1 ? ',' : '')} />
                ))}
              </View>
            </Fragment>
          ))}
          {!steps.length && !!names && (
            <View style={styles.pill}>
              <Person name={names} />
            </View>
          )}
        </View>
      </>
    )
  }
}

const remindWays = [
  ['checkYJ', '邮件'],
  ['checkWC', '微信'],
] as const

export class RemindWaySection extends Component<SectionProps> {
  private toggle(way: 'checkYJ' | 'checkWC') {
    this.props.dataDic[way] = !this.props.dataDic[way]
    this.forceUpdate()
  }

  override render() {
    return (
      <>
        <Band />
        <SectionTitle title="提醒方式" />
        <View style={styles.wrap}>
          {remindWays.map(([way, text]) => {
            const isOn = !!this.props.dataDic[way]
            return (
              <Tap
                key={way}
                role="checkbox"
                aria-checked={isOn}
                style={[styles.toggle, isOn && styles.toggleOn]}
                onPress={() => this.toggle(way)}
              >
                <Text style={[styles.name, isOn && styles.blue]}>{text}</Text>
              </Tap>
            )
          })}
        </View>
      </>
    )
  }
}

const row = { flexDirection: 'row', alignItems: 'center' } as const

const styles = StyleSheet.create({
  band: { height: getW(10), backgroundColor: colors.background },
  titleRow: { ...row, minHeight: getW(44), paddingHorizontal: getW(12) },
  bar: { width: getW(3), height: getW(14), marginRight: getW(7), borderRadius: 2, backgroundColor: colors.main },
  title: { flex: 1, fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  processName: { paddingVertical: getW(8), fontSize: getF(17) },
  link: { ...row, height: getW(40), paddingLeft: getW(12) },
  linkText: { fontSize: getF(13) },
  icon: { width: getW(14), height: getW(14), marginRight: getW(4) },
  wrap: { ...row, flexWrap: 'wrap', gap: getW(10), paddingHorizontal: getW(12), paddingBottom: getW(14) },
  person: { ...row, flexShrink: 1 },
  avatar: { marginLeft: 0, marginRight: getW(6) },
  name: { flexShrink: 1, fontSize: getF(13), color: colors.text },
  tag: {
    ...row,
    flexShrink: 1,
    paddingHorizontal: getW(8),
    paddingVertical: getW(3),
    borderRadius: getW(4),
    backgroundColor: colors.field,
  },
  tagText: { flexShrink: 1, fontSize: getF(12), color: colors.soft },
  pill: {
    ...row,
    flexShrink: 1,
    flexWrap: 'wrap',
    gap: getW(6),
    paddingHorizontal: getW(10),
    paddingVertical: getW(6),
    borderRadius: getW(15),
    backgroundColor: colors.field,
  },
  toggle: {
    width: getW(80),
    height: getW(36),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: getW(4),
    borderWidth: 1,
    borderColor: '#ddd',
  },
  toggleOn: { borderColor: colors.main },
  blue: { color: colors.main },
})
