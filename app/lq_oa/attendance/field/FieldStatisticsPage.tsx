import { ScrollView, Text, View } from 'react-native'
import { EmptyView } from '../../components/page/EmptyView'
import { Tap } from '../../components/Tap'
import type { Ask } from '../../core/api/ask'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import dayjs from '../../core/text/dayjs'
import { dateText, dayText } from '../../core/text/formats'
import { Icon } from '../parts/controls'
import { DatedPage } from '../parts/DatedPage'
import { look } from '../parts/look'
import { FieldTotals } from './fieldParts'

interface FieldDayStatistics {
  checkTime?: string | null
  earliestTime?: string | null
  latestTime?: string | null
  recordCount?: number | null
  totalTime?: number | string | null
}

type FieldMonth = { list?: FieldDayStatistics[] | null }

/** The days of a month on which the user reported positions. */
export default class FieldStatisticsPage extends DatedPage<'FieldStatisticsPage', FieldMonth> {
  override source(): Ask<FieldMonth | null> {
    const month = dayjs(this.date)
    return {
      url: 'statisticlist',
      body: { startTime: month.format('YYYY-MM-01'), endTime: month.endOf('month').format('YYYY-MM-DD') },
      onNetworkError: '网络异常',
    }
  }

  override renderHeader() {
    return this.bar('外勤统计', { white: true })
  }

  override renderData() {
    if (this.data === undefined) return null
    if (!this.data?.list?.length) return <EmptyView style={look.fill} />
    return (
      <ScrollView contentContainerStyle={look.cards}>
        {this.data.list.map((day, i) => (
          <DayCard key={i} {...day} />
        ))}
      </ScrollView>
    )
  }
}

const DayCard = ({ checkTime, earliestTime, latestTime, recordCount, totalTime }: FieldDayStatistics) => (
  <Tap style={look.card} onPress={() => push('FieldTrajectoryPage', { date: dayText(checkTime) })}>
    <View style={look.row}>
      <Text style={look.bold}>{dateText('MM月DD日', checkTime)}</Text>
      <View style={look.fill} />
      <Text style={[look.note, look.shrink]}>
        {`最早：${dateText('HH:mm:ss', earliestTime)}  最晚：${dateText('HH:mm:ss', latestTime)}`}
      </Text>
      <Icon source={images.rightjt()} size={10} />
    </View>
    <FieldTotals count={recordCount} totalTime={totalTime} />
  </Tap>
)
