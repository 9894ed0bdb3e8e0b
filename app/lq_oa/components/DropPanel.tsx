/*
 * Lays filter choices over the top part of a page and reports how the user leaves them. It keeps
 * no state: the owner shows it, passes the choices as children, and has to take it away in both
 * handlers.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../core/colors'
import { screenMetrics } from '../core/screenMetrics'
import { Layer } from './Layer'
import { Tap } from './Tap'

const { getW, getF } = screenMetrics

interface DropPanelProps {
  /**
   * Runs for "取消", and is also given to the layer for a press outside and for the back key.
   */
  onAway(): void
  onSure(): void
  children?: ReactNode
}

/** A panel that drops over what lies below a filter bar, with "取消" and "确定" at its lower edge. */
export const DropPanel = ({ onAway, onSure, children }: DropPanelProps) => (
  <Layer edge="top" dim={0.3} ms={400} size={getW(300)} onAway={onAway} onBack={onAway}>
    <View style={styles.panel}>
      <View style={styles.content}>{children}</View>
      <View style={styles.buttons}>
        <Tap style={styles.button} onPress={onAway}>
          <Text style={styles.cancel}>取消</Text>
        </Tap>
        <Tap style={[styles.button, styles.sure]} onPress={onSure}>
          <Text style={styles.sureText}>确定</Text>
        </Tap>
      </View>
    </View>
  </Layer>
)

/**
 * The panel's height must equal the `size` given to the layer. Of the 300 units the buttons take
 * 49, which leaves 251 for the children.
 */
const styles = StyleSheet.create({
  panel: { height: getW(300), backgroundColor: '#fff' },
  content: { flex: 1 },
  buttons: { flexDirection: 'row', height: getW(49), borderTopWidth: 1, borderTopColor: colors.line },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  cancel: { fontSize: getF(14), color: colors.soft },
  sure: { backgroundColor: colors.main },
  sureText: { fontSize: getF(14), color: '#fff' },
})
