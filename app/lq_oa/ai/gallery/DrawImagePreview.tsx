import { StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { aiColors } from '../conversation/aiColors'
import type { AiImageRecord } from '../core/records'
import { ImagePreview } from '../draw/ImagePreview'

const { getW, getF } = screenMetrics

interface DrawImagePreviewProps {
  itemDic: AiImageRecord
  delete(id: string): void
  continu(record: AiImageRecord): void
  showDialog(): void
}

/** The preview of one card of the gallery. */
export const DrawImagePreview = ({ itemDic, delete: remove, continu, showDialog }: DrawImagePreviewProps) => (
  <ImagePreview id={itemDic.id} urls={itemDic.imageList ?? []} caption={itemDic.content} onClose={showDialog}>
    <View style={styles.buttons}>
      <Tap style={[styles.button, styles.outlined]} onPress={() => remove(itemDic.id)}>
        <Text style={styles.text}>删除</Text>
      </Tap>
      <Tap style={[styles.button, styles.blue]} onPress={() => continu(itemDic)}>
        <Text style={[styles.text, styles.white]}>继续创作</Text>
      </Tap>
    </View>
  </ImagePreview>
)

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: getW(12), marginTop: getW(10) },
  button: { flex: 1, height: getW(38), borderRadius: getW(5), alignItems: 'center', justifyContent: 'center' },
  outlined: { borderWidth: 1, borderColor: aiColors.border },
  blue: { backgroundColor: colors.main },
  text: { fontSize: getF(14), color: colors.text },
  white: { color: colors.white },
})
