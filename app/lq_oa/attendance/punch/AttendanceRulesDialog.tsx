/*
 * Shows one day's attendance rules in a dialog and lets the user step a day back or forward. The
 * state keeps the day that is asked for apart from the last rules that arrived: a load moves the
 * day at once, and the response either brings the rules or sends the day back. Closing is left to
 * the owner, through the callback.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Layer } from '../../components/dialogs/Layer'
import { BasePage } from '../../components/page/BasePage'
import { Tag } from '../../components/Tag'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import dayjs from '../../core/text/dayjs'
import { dateText } from '../../core/text/formats'
import { CloseButton, IconButton } from '../parts/controls'
import { look } from '../parts/look'
import { type AttendanceDayRecord, dayRecordOf } from '../records'
import { periodsText, ruleText } from './punching'

const { getW } = screenMetrics

/**
 * The dateTime is a date without a time, because load appends 00:00:00 to it.
 */
interface Props {
  /** The day to start with. */
  dateTime: string
  /** Closes the dialog. */
  callback(): void
}

interface State {
  /**
   * The day in the heading, from which a step counts. During a load it is ahead of shown.day.
   */
  dateTime: string
  /** The last rules that were loaded, and their day. */
  shown?: { day: string; rules: AttendanceDayRecord }
}

/** The rules of the user's attendance group, day by day. */
export class AttendanceRulesDialog extends BasePage<never, State, Props> {
  /**
   * The prop is read once; from then on the dialog moves by its own steps.
   */
  override state: State = { dateTime: this.props.dateTime }

  override componentDidMount() {
    super.componentDidMount()
    this.load(this.state.dateTime)
  }

  /**
   * Takes the heading to the day before the response is there. If the 14th is shown and the 13th
   * fails, dateTime goes to the 13th and then back to shown.day, the 14th, whose rules were left
   * in place.
   */
  private load(day: string) {
    // One day's rules must not stay under another day, and without any rules there is nothing to close the dialog with.
    const giveUp = (toast?: string) => {
      // Read when the request fails, not when it starts, so that it holds the latest rules that
      // did load.
      const { shown } = this.state
      if (toast) this.showToast(toast)
      if (shown) this.setState({ dateTime: shown.day })
      else this.props.callback()
    }
    this.setState({ dateTime: day })
    ask(this, {
      ...dayRecordOf(`${day} 00:00:00`),
      // A successful response can still carry no rules, and that is handled like a failure.
      onSuccess: rules => (rules ? this.setState({ shown: { day, rules } }) : giveUp('数据异常')),
      // No text is passed here, as the message of a refusal appears without the dialog's help.
      onFail: () => giveUp(),
      onNetworkError: () => giveUp('网络异常'),
    })
  }

  /**
   * Counts from the day in the heading, so two quick presses ask for two days on. dayjs carries
   * over the end of a month: 2025-01-31 plus 1 is 2025-02-01.
   */
  private step(days: number) {
    this.load(dayjs(this.state.dateTime).add(days, 'day').format('YYYY-MM-DD'))
  }

  /**
   * Until the first rules arrive there is no dim and no white card, just the loading view. A
   * dialog that closes itself after a failed first load therefore does not flash an empty card.
   */
  override render() {
    const { shown } = this.state
    return (
      <Layer edge="centre" dim={shown ? 0.5 : 0} modal onAway={this.props.callback}>
        <View style={[styles.card, shown && styles.white]}>
          {shown && this.renderRules(shown.rules)}
          {this.loadingView()}
        </View>
      </Layer>
    )
  }

  /**
   * The date comes from the state and not from the rules, which carry the names and times. A
   * response without a record still draws the heading and the arrows, so the user can step on or
   * close.
   */
  private renderRules(rules: AttendanceDayRecord) {
    const { teamName, shiftName, shiftTimes, shiftRestTimes, shiftOvertimeTimes } = rules.record ?? {}
    return (
      <>
        <View style={styles.head}>
          <IconButton label="前一天" source={images.kqgzleft()} onPress={() => this.step(-1)} />
          <Text style={look.bold}>{dateText('YYYY年MM月DD日', this.state.dateTime)}</Text>
          <IconButton label="后一天" source={images.kqgzright()} onPress={() => this.step(1)} />
          <View style={styles.close}>
            <CloseButton onPress={this.props.callback} />
          </View>
        </View>
        <View style={look.rule} />
        <View style={styles.body}>
          <Heading tag="班组" name={teamName} />
          <Text style={look.note}>{ruleText(rules)}</Text>
          <Heading tag="班次" name={shiftName} />
          <View style={styles.times}>
            <Text style={look.text}>{`上班时间：${periodsText(shiftTimes)}`}</Text>
            <Text style={look.text}>{`休息时间：${periodsText(shiftRestTimes)}`}</Text>
            <Text style={look.text}>{`加班时间：${periodsText(shiftOvertimeTimes)}`}</Text>
          </View>
        </View>
      </>
    )
  }
}

const Heading = ({ tag, name }: { tag: string; name?: string | null }) => (
  <View style={look.row}>
    <Tag text={tag} color={colors.white} background={colors.main} />
    <Text style={[look.bold, look.shrink]}>{name}</Text>
  </View>
)

/**
 * The close button is positioned absolutely, so it takes no room in the row and the date stays
 * centred between its arrows.
 */
const styles = StyleSheet.create({
  card: { width: getW(325), minHeight: getW(200), borderRadius: getW(8) },
  white: { backgroundColor: colors.white },
  head: { ...look.row, height: getW(48), justifyContent: 'center' },
  close: { position: 'absolute', right: getW(4) },
  body: { padding: getW(16), gap: getW(12) },
  times: { ...look.card, backgroundColor: colors.field },
})
