import { createRef } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText, getWeekDate, today } from '../../core/text/formats'
import { Icon } from '../parts/controls'
import { look } from '../parts/look'
import type { CalendarDayMark } from './punching'

const { getW, getF } = screenMetrics

const weekdays = ['一', '二', '三', '四', '五', '六', '日']

interface Props {
  /** The selected day, whose month is shown. */
  currentDate: string
  markDate?: Record<string, CalendarDayMark>
  onDayPress(day: string): void
  /** A day of a neighbouring month was pressed. */
  loadNext(day: string): void
}

/** One month, as a strip of weeks to swipe through or as a whole grid. */
export class WeekMonthCalendar extends BasePage<never, { monthCalendar: boolean }, Props> {
  override state = { monthCalendar: false }
  private pager = createRef<ScrollViewInstance>()

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_weekDay', () => this.showSelectedWeek(true), 300)
  }

  private showSelectedWeek(animated: boolean) {
    const { currentDate } = this.props
    const index = getWeekDate(currentDate).findIndex(week => week.includes(currentDate))
    this.pager.current?.scrollTo({ x: index * screenMetrics.swidth, animated })
  }

  override render() {
    const { currentDate } = this.props
    const { monthCalendar } = this.state
    const weekList = getWeekDate(currentDate).map(week => (
      <View key={week[0]} style={[styles.week, { width: screenMetrics.swidth }]}>
        {week.map(day => (
          <CalendarDayCell key={day} day={day} {...this.props} />
        ))}
      </View>
    ))
    return (
      <View style={styles.calendar}>
        <View style={styles.week}>
          {weekdays.map(name => (
            <Text key={name} style={styles.weekday}>
              {name}
            </Text>
          ))}
        </View>
        {monthCalendar ? (
          weekList
        ) : (
          <ScrollView
            key={currentDate.slice(0, 7)}
            ref={this.pager}
            horizontal
            pagingEnabled
            showsHorizontalScrollIndicator={false}
            onContentSizeChange={width => width > 0 && this.showSelectedWeek(false)}
          >
            {weekList}
          </ScrollView>
        )}
        <Tap
          label={monthCalendar ? '收起日历' : '展开日历'}
          style={styles.toggle}
          shifts
          onPress={() => this.setState({ monthCalendar: !monthCalendar })}
        >
          <Icon source={monthCalendar ? images.rilishouqi() : images.rilixiala()} size={26} />
        </Tap>
      </View>
    )
  }
}

function CalendarDayCell({ day, currentDate, markDate, onDayPress, loadNext }: Props & { day: string }) {
  const isInMonth = day.slice(0, 7) === currentDate.slice(0, 7)
  const isSelected = day === currentDate
  const mark = markDate?.[day]
  return (
    <Tap
      label={dateText('M月D日', day) + (mark ? `，${mark.label}` : '')}
      aria-selected={isSelected}
      style={styles.cell}
      onPress={() => (isInMonth ? onDayPress(day) : loadNext(day))}
    >
      <View style={[styles.disc, day === today() && styles.today, isSelected && styles.selected]}>
        <Text style={[look.bold, !isInMonth && styles.grey, isSelected && styles.white]}>{dateText('D', day)}</Text>
      </View>
      {mark && <Dot mark={mark} />}
    </Tap>
  )
}

export const Dot = ({ mark }: { mark: CalendarDayMark }) => (
  <View style={[styles.dot, { backgroundColor: mark.dotColor }]} />
)

const styles = StyleSheet.create({
  calendar: { backgroundColor: colors.white },
  week: { flexDirection: 'row' },
  weekday: { flex: 1, paddingVertical: getW(6), textAlign: 'center', fontSize: getF(12), color: colors.faint },
  cell: { flex: 1, height: getW(40), alignItems: 'center', gap: getW(2) },
  disc: { width: getW(30), height: getW(30), borderRadius: getW(15), alignItems: 'center', justifyContent: 'center' },
  today: { backgroundColor: '#DCEAFE' },
  selected: { backgroundColor: colors.main },
  grey: { color: '#bababa' },
  white: { color: colors.white },
  dot: { width: getW(5), height: getW(5), borderRadius: getW(3) },
  toggle: { height: 30, alignItems: 'center', justifyContent: 'center' },
})
