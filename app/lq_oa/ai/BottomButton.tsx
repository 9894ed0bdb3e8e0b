/*
 * Draws a full-width white bar whose padding surrounds a gradient button, and passes a press on to
 * the caller. `onPress` is called without arguments, so the press event of `Tap` stays inside.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Gradient } from '../../device/views/Gradient'
import { Tap } from '../components/Tap'
import { colors } from '../core/colors'
import { screenMetrics } from '../core/screenMetrics'

const { getW, getF, addIpxBottomHeight } = screenMetrics

/** A bar at the lower edge of a screen with one wide, pill-shaped button. */
export const BottomButton = ({ text, onPress }: { text: string; onPress(): void }) => (
  <View style={styles.bar}>
    <Tap onPress={() => onPress()}>
      <Gradient colors={['#51A1F6', '#1F86F2']} style={styles.button}>
        <Text style={styles.text}>{text}</Text>
      </Gradient>
    </Tap>
  </View>
)

/**
 * The sizes are computed once, when the module loads. The radius of 22 is half the height of 44,
 * which makes both ends half circles.
 */
const styles = StyleSheet.create({
  bar: { padding: getW(18), paddingBottom: getW(18) + addIpxBottomHeight(), backgroundColor: colors.white },
  button: { height: getW(44), borderRadius: getW(22), alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: getF(16), color: colors.white },
})
