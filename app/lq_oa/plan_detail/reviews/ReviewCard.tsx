/*
 * Draws a review as a card: the planned day and the state on top, the flow from submitter to
 * reviewer in the middle, and a footer. Whether the review is audited decides the state label, the
 * arrow back from the reviewer and the kind of footer. The card changes nothing itself; presses go
 * to the callbacks it is given.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { type Action, Actions } from '../../components/page/Actions'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText, getNameLastStr } from '../../core/text/formats'
import { CardNote, Ends } from '../blocks/cardParts'
import { AuditStatus, type DemandReview } from '../records'
import { auditStatusOf, isAudited } from './review'

const { getW, getF } = screenMetrics

/**
 * Used for a failed result and also for the label of a review that still waits.
 */
const red = '#E90B00'
const green = '#2AC152'

interface ReviewCardProps {
  review: DemandReview
  /** They show while the review is pending. */
  actions: Action[]
  onPress(): void
}

const Person = ({ name }: { name?: string }) => (
  <View style={styles.person}>
    <UserAvatar userName={name} letters={getNameLastStr(name)} size={42} textStyle={styles.letters} />
    <Text style={styles.name}>{name}</Text>
  </View>
)

/** A review with its submitter, its reviewer and its status. */
export function ReviewCard({ review, actions, onPress }: ReviewCardProps) {
  const isDone = isAudited(review)
  // Built for a pending review too, but placed only on an audited one. Every status other than
  // failed gets green here, so a new kind of status would look like a pass.
  const result = (
    <Ends>
      <CardNote text={`实际评审时间：${dayText(review.actualTime)}`} />
      <CardNote
        text={review.auditStatusName?.name}
        color={auditStatusOf(review) === AuditStatus.failed ? red : green}
      />
    </Ends>
  )
  // With no actions this is `false` and not an empty row, which leaves the card without footer
  // content.
  const buttons = actions.length > 0 && (
    <View style={styles.buttons}>
      <Actions as="row" items={actions} />
    </View>
  )
  // An audited review shows its result even when `actions` is filled. `Ev_reviewPage` relies on
  // this, as it hands the reviewer the audit button without looking at the status.
  return (
    <ListCard footer={isDone ? result : buttons} onPress={onPress}>
      <Ends>
        <CardNote text={`计划评审时间：${dayText(review.planTime)}`} color={colors.text} />
        <CardNote text={isDone ? '已审核' : '待审核'} color={isDone ? colors.soft : red} />
      </Ends>
      <View style={styles.flow}>
        <Person name={review.applyUserName} />
        <View style={styles.arrows}>
          <Text style={styles.step}>提交申请</Text>
          <Image source={images.rightcjt()} style={styles.arrow} resizeMode="contain" />
          {isDone && (
            <>
              <Image source={images.leftcjt()} style={styles.arrow} resizeMode="contain" />
              <Text style={styles.step}>已经审核</Text>
            </>
          )}
        </View>
        <Person name={review.realName} />
      </View>
    </ListCard>
  )
}

/**
 * Both people have a fixed width and the arrows take the rest, so a long name wraps under its
 * avatar and doesn't squeeze the flow.
 */
const styles = StyleSheet.create({
  flow: { flexDirection: 'row', marginTop: getW(16) },
  person: { width: getW(80), alignItems: 'center' },
  letters: { fontSize: getF(13) },
  name: { marginTop: getW(6), fontSize: getF(13), textAlign: 'center', color: colors.text },
  arrows: { flex: 1, alignItems: 'center' },
  arrow: { width: getW(120), height: getW(12) },
  step: { fontSize: getF(12), color: colors.faint },
  buttons: { flex: 1 },
})
