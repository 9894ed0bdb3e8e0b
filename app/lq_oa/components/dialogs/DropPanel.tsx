import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'
import { Layer } from './Layer'

const { getW, getF } = screenMetrics

/** A panel that opens below a filter bar, over the list, with `PanelButtons` at its lower edge. */
export const DropPanel = ({ onAway, children }: { onAway(): void; children: ReactNode }) => (
  <Layer edge="top" dim={0.3} ms={400} size={getW(300)} onAway={onAway} onBack={onAway}>
    <View style={styles.panel}>{children}</View>
  </Layer>
)

export const PanelButtons = ({ onAway, onSure }: { onAway(): void; onSure(): void }) => (
  <View style={styles.buttons}>
    <Tap style={styles.button} onPress={onAway}>
      <Text style={styles.cancel}>取消</Text>
    </Tap>
    <Tap style={[styles.button, styles.sure]} onPress={onSure}>
      <Text style={styles.sureText}>确定</Text>
    </Tap>
  </View>
)

const styles = StyleSheet.create({
  panel: { height: getW(300), flexShrink: 1, paddingBottom: getW(49), backgroundColor: colors.white },
  buttons: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    height: getW(49),
    borderTopWidth: 1,
    borderTopColor: colors.line,
    backgroundColor: colors.white,
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  cancel: { fontSize: getF(14), color: colors.soft },
  sure: { backgroundColor: colors.main },
  sureText: { fontSize: getF(14), color: colors.white },
})
