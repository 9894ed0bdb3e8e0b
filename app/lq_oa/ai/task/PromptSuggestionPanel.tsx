import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { radColor } from '../../core/text/statuses'
import type { AiTaskPrompt } from '../core/records'

const { getW, getF } = screenMetrics

interface PromptSuggestionPanelProps {
  propsList: AiTaskPrompt[]
  onChoose(prompt: string): void
  onClose(): void
}

/** Requests to start with, on a backdrop over the messages. It is no dialog: the input below stays usable. */
export function PromptSuggestionPanel({ propsList, onChoose, onClose }: PromptSuggestionPanelProps) {
  const renderChip = ({ prompt = '' }: AiTaskPrompt, i: number) => {
    const { color1, color2 } = radColor(i + 1)
    return (
      <Tap key={i} style={[styles.chip, { backgroundColor: color2 }]} onPress={() => onChoose(prompt)}>
        <View style={[styles.circle, { backgroundColor: color1 }]}>
          <Text style={styles.number}>{i + 1}</Text>
        </View>
        <Text numberOfLines={1} style={styles.prompt}>
          {prompt}
        </Text>
      </Tap>
    )
  }
  return (
    <View style={[StyleSheet.absoluteFill, styles.overlay]}>
      <Tap label="关闭提示" style={StyleSheet.absoluteFill} shifts onPress={onClose} />
      {propsList.length > 0 && (
        <View style={styles.panel}>
          <View style={styles.head}>
            <Image source={images.zssrkts()} style={styles.icon} />
            <Text style={styles.note}>请参考以下方式，直接说出</Text>
          </View>
          <ScrollView style={styles.list} contentContainerStyle={styles.chips} keyboardShouldPersistTaps="handled">
            {propsList.map(renderChip)}
          </ScrollView>
          <Text style={styles.note}>其他任务，请输入提示...</Text>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  overlay: { alignItems: 'center', justifyContent: 'flex-end', backgroundColor: 'rgba(0,0,0,0.3)' },
  panel: {
    flexShrink: 1,
    width: getW(254),
    gap: getW(10),
    marginBottom: getW(1),
    padding: getW(12),
    borderRadius: getW(5),
    backgroundColor: colors.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: getW(5) },
  icon: { width: getW(14), height: getW(14) },
  note: { fontSize: getF(12), color: colors.faint },
  list: { maxHeight: getW(400) },
  chips: { gap: getW(8) },
  chip: { flexDirection: 'row', alignItems: 'center', gap: getW(8), padding: getW(8), borderRadius: getW(17) },
  circle: { width: getW(18), height: getW(18), alignItems: 'center', justifyContent: 'center', borderRadius: getW(9) },
  number: { fontSize: getF(11), fontWeight: 'bold', color: colors.white },
  prompt: { flex: 1, fontSize: getF(13), fontWeight: 'bold', color: colors.text },
})
