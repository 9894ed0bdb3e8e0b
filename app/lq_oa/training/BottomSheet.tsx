import type { ReactNode } from 'react'
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Layer } from '../components/dialogs/Layer'
import { Tap } from '../components/Tap'
import { colors } from '../core/colors'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'

const { getW, getSmallDP, addIpxBottomHeight } = screenMetrics

interface BottomSheetProps {
  /** Stands left of the close icon. */
  head: ReactNode
  style?: StyleProp<ViewStyle>
  onClose(): void
  /** The system's back action, where it doesn't just close the sheet. */
  onBack?(): void
  children: ReactNode
}

/** A white panel along the bottom edge, over the whole screen. */
export const BottomSheet = ({ head, style, onClose, onBack = onClose, children }: BottomSheetProps) => (
  <Layer edge="bottom" dim={0.2} modal onAway={onClose} onBack={onBack} contentStyle={[styles.sheet, style]}>
    <View style={styles.head}>
      {head}
      <Tap label="关闭" style={styles.close} onPress={onClose}>
        <Image source={images.message_close_icon()} style={styles.icon} />
      </Tap>
    </View>
    {children}
  </Layer>
)

const styles = StyleSheet.create({
  sheet: {
    maxHeight: '88%',
    paddingBottom: addIpxBottomHeight(),
    borderTopLeftRadius: getW(12),
    borderTopRightRadius: getW(12),
    backgroundColor: colors.white,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(48),
    paddingLeft: getW(15),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  close: { width: getW(48), height: getW(48), marginLeft: 'auto', alignItems: 'center', justifyContent: 'center' },
  icon: { width: getW(18), height: getW(18) },
})
