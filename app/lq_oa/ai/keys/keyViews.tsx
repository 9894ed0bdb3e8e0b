import type { ReactNode } from 'react'
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { IndexPicker, type IndexPickerProps } from '../../components/pickers/choiceSheets'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { AIPlatFormName } from '../../core/text/statuses'
import { type AiPersonalKey, maskedKey } from './personalKeys'

const { getW, getF } = screenMetrics

/** The other platforms can only come from the service. */
const offeredPlatforms = ['智能机器人']

export const AiPlatformPicker = (props: IndexPickerProps) => (
  <IndexPicker title="使用平台" items={offeredPlatforms} {...props} onBack={props.close} />
)

interface PlatformBoxProps {
  page: { open(render: (close: () => void) => ReactNode): void }
  index: number
  style?: StyleProp<ViewStyle>
  onPick(index: number): void
}

/** Shows a platform and opens the picker. */
export function PlatformBox({ page, index, style, onPick }: PlatformBoxProps) {
  const pick = () =>
    page.open(close => (
      <AiPlatformPicker
        selectIndex={index}
        close={close}
        callback={picked => {
          close()
          onPick(picked)
        }}
      />
    ))
  return (
    <Tap style={[keyStyles.box, styles.row, style]} onPress={pick}>
      <Text style={[keyStyles.text, styles.wide]}>{AIPlatFormName(index)}</Text>
      <Image source={images.hsjtxx()} style={styles.arrow} resizeMode="contain" />
    </Tap>
  )
}

/** A key in a list, with a control at either end. The label is the same for every platform. */
export const KeyRow = ({ itemDic, left, right }: { itemDic: AiPersonalKey; left?: ReactNode; right?: ReactNode }) => (
  <View role="group" style={[styles.row, styles.key, !!left && styles.withControls]}>
    {left}
    <Text style={[keyStyles.text, keyStyles.platformColumn]}>智能机器人秘钥</Text>
    <Text numberOfLines={1} ellipsizeMode="head" style={[keyStyles.text, styles.wide, styles.mask]}>
      {maskedKey(itemDic)}
    </Text>
    {right}
  </View>
)

export const keyStyles = StyleSheet.create({
  box: {
    height: getW(42),
    paddingHorizontal: getW(12),
    paddingVertical: 0,
    borderRadius: getW(4),
    backgroundColor: colors.field,
  },
  text: { fontSize: getF(14), color: colors.text },
  platformColumn: { width: getW(120) },
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  wide: { flex: 1 },
  arrow: { width: getW(12), height: getW(12) },
  key: {
    minHeight: getW(50),
    paddingHorizontal: getW(15),
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
    backgroundColor: colors.white,
  },
  withControls: { paddingHorizontal: getW(6) },
  mask: { color: colors.soft },
})
