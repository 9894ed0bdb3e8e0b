import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { DateTimePickerSheet } from '../../components/pickers/datePickers'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText } from '../../core/text/formats'
import { Icon } from './controls'
import { look } from './look'

const { getW } = screenMetrics

const units = {
  month: { mode: 'YYYY-MM', timeFormat: 'YYYY年MM月' },
  day: { mode: 'YYYY-MM-DD', timeFormat: 'YYYY年MM月DD日' },
}

export const dateBarHeight = getW(44)

export interface DateBarProps {
  date?: string | null
  unit: keyof typeof units
  /** Without it the bar only shows the date. */
  onPick?(date: string): void
}

/** The user's avatar with the month or day that a screen shows; a press lets the user choose another. */
export function DateBar({ date, unit, onPick }: DateBarProps) {
  const [showDialog, setShowDialog] = useState(false)
  const content = (
    <>
      <UserAvatar />
      <Text style={[look.bold, look.fill]}>{dateText(units[unit].timeFormat, date)}</Text>
    </>
  )
  if (!onPick) return <View style={styles.bar}>{content}</View>
  return (
    <>
      <Tap style={styles.bar} onPress={() => setShowDialog(true)}>
        {content}
        <Icon source={images.kqsjxz()} size={18} />
      </Tap>
      {showDialog && (
        <DateTimePickerSheet
          {...units[unit]}
          cancle={() => setShowDialog(false)}
          callback={picked => {
            setShowDialog(false)
            onPick(picked)
          }}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  bar: { ...look.row, gap: getW(8), height: dateBarHeight, paddingRight: getW(14), backgroundColor: colors.white },
})
