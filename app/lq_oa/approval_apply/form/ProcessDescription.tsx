import { Image, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { onTap } from '../../../device/system/taps'
import { Layer } from '../../components/dialogs/Layer'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

/** The description of a process, below a pointer at "流程说明". A tap anywhere closes it. */
export const ProcessDescription = ({ text, onClose }: { text?: string; onClose(): void }) => (
  <Layer edge="top" dim={0.2} onAway={onClose} onBack={onClose}>
    <ScrollView>
      <Pressable style={styles.frame} onPress={onTap(onClose)}>
        <Image source={images.ap_approvaling_trigon()} style={styles.pointer} />
        <View style={styles.panel}>
          <Text style={styles.heading}>流程说明:</Text>
          <Text style={styles.text}>{text}</Text>
        </View>
      </Pressable>
    </ScrollView>
  </Layer>
)

const styles = StyleSheet.create({
  frame: { padding: getW(12), paddingTop: getW(36) },
  pointer: { alignSelf: 'flex-end', width: getW(14), height: getW(7), marginRight: getW(22), marginBottom: -1 },
  panel: { gap: getW(6), padding: getW(14), borderRadius: getW(6), backgroundColor: colors.white },
  heading: { fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  text: { fontSize: getF(13), lineHeight: getF(20), color: colors.soft },
})
