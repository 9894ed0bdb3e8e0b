import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { CutText } from '../../components/text/CutText'
import type { ApprovalFile } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { stringUtils } from '../../core/text/stringUtils'

const { getW, getF } = screenMetrics

interface FileLineProps {
  text: string
  /** Cuts a long text at its end; otherwise its end, with suffix and size, stays in view. */
  cutsEnd?: boolean
  onPress(): void
}

/** One file on one line, with "查看". */
export const FileLine = ({ text, cutsEnd, onPress }: FileLineProps) => (
  <View style={styles.line}>
    <Image source={images.ap_approvaling_file_icon()} style={styles.icon} resizeMode="contain" />
    <CutText atHead={!cutsEnd} style={styles.name}>
      {text}
    </CutText>
    <Tap hitSlop={8} onPress={onPress}>
      <Text style={styles.look}>查看</Text>
    </Tap>
  </View>
)

/** A file of an approval. Some records name its fields as the response of an upload does. */
export type AnyFile = ApprovalFile & { name?: string; path?: string }

/** Files of an application with their sizes, each to be looked at: `<FileLines files={remark.fileList} />`. */
export const FileLines = ({ files }: { files: AnyFile[] }) =>
  files.map((file, i) => (
    <FileLine
      key={i}
      text={`${file.fileName ?? file.name ?? ''} (${stringUtils.bytesToSize((Number(file.size) || 0) * 1000)})`}
      onPress={() => stringUtils._preview(file, file.filePath ?? file.path ?? '', undefined, true)}
    />
  ))

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', marginTop: getW(8) },
  icon: { width: getW(14), height: getW(14), marginRight: getW(5) },
  name: { flex: 1, fontSize: getF(13), color: colors.text },
  look: { marginLeft: getW(12), fontSize: getF(13), color: colors.main },
})
