import { StyleSheet, Text } from 'react-native'
import { Layer } from '../../../components/dialogs/Layer'
import type { Action } from '../../../components/page/Actions'
import { Tap } from '../../../components/Tap'
import { colors } from '../../../core/colors'
import { screenMetrics } from '../../../core/screenMetrics'

const { getW, getF, addIpxBottomHeight } = screenMetrics

/** What an administrator can do with one document. */
export const AdminSheet = ({ actions, onClose }: { actions: Action[]; onClose(): void }) => (
  <Layer edge="bottom" dim={0.4} modal onAway={onClose} onBack={onClose} contentStyle={styles.sheet}>
    {[...actions, { text: '取消', run: onClose }].map(({ text, run }) => (
      <Tap key={text} style={[styles.entry, run === onClose && styles.cancel]} onPress={() => run()}>
        <Text style={styles.text}>{text}</Text>
      </Tap>
    ))}
  </Layer>
)

const styles = StyleSheet.create({
  sheet: { paddingBottom: addIpxBottomHeight(), backgroundColor: colors.white },
  entry: { alignItems: 'center', borderTopWidth: 1, borderTopColor: colors.background },
  cancel: { borderTopWidth: getW(8) },
  text: { paddingVertical: getW(15), fontSize: getF(16), color: colors.text },
})
