import type { ReactNode } from 'react'
import { Image, Keyboard, StyleSheet, Text, View } from 'react-native'
import { Layer } from '../../components/dialogs/Layer'
import { type Action, Actions } from '../../components/page/Actions'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

interface ScoreDialogProps {
  /** How many tasks get the score. */
  count: number
  /** The rows of the score. */
  children: ReactNode
  onCancel(): void
  onConfirm(): void
}

export function ScoreDialog({ count, children, onCancel, onConfirm }: ScoreDialogProps) {
  const buttons: Action[] = [
    { text: '取消', look: 'grey', run: onCancel },
    { text: '确定', look: 'blue', run: onConfirm },
  ]
  return (
    // The number pad of iOS has no key that closes it.
    <Layer edge="centre" dim={0.2} contentStyle={styles.card} onAway={Keyboard.dismiss} onBack={onCancel}>
      <Text style={styles.title}>{count > 1 ? '批量编辑' : '编辑'}</Text>
      {count > 1 && (
        <View style={styles.notice}>
          <Image source={images.jg()} style={styles.warning} resizeMode="contain" />
          <Text style={styles.noticeText}>
            {'当前共选中 '}
            <Text style={styles.count}>{count}</Text>
            {' 个任务，批量操作代码审核：'}
          </Text>
        </View>
      )}
      {children}
      <Actions as="bar" items={buttons} />
    </Layer>
  )
}

const styles = StyleSheet.create({
  // Above the middle, so that the keyboard leaves the buttons free.
  card: {
    width: getW(345),
    marginBottom: getW(160),
    borderRadius: getW(8),
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  title: { padding: getW(14), textAlign: 'center', fontSize: getF(16), fontWeight: 'bold', color: colors.text },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getW(6),
    marginHorizontal: getW(12),
    padding: getW(8),
    borderRadius: getW(4),
    backgroundColor: '#FFF7E8',
  },
  warning: { width: getW(14), height: getW(14) },
  noticeText: { flex: 1, fontSize: getF(12), color: colors.soft },
  count: { fontWeight: 'bold', color: colors.text },
})
