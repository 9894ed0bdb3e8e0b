import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { openFile, uploaded } from '../../core/host/files'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'
import { CutText } from '../text/CutText'

const { getW, getF } = screenMetrics

/** An attachment whose name and suffix come apart. */
export interface NamedFile {
  fileName?: string
  extName?: string
  filePath: string
  size?: number
}

/** The attachments below an article, each with "打开": `<OpenableFiles files={notice.attachFiles} />`. */
export function OpenableFiles({ files }: { files?: NamedFile[] | null }) {
  if (!files?.length) return null
  return (
    <View style={styles.files}>
      <Text style={styles.title}>附件</Text>
      {files.map((file, i) => (
        <View key={i} style={styles.file}>
          <View style={styles.fill}>
            <CutText atHead style={styles.name}>
              {[file.fileName, file.extName].filter(Boolean).join('.')}
            </CutText>
          </View>
          <Tap style={styles.open} onPress={() => openFile(uploaded(file))}>
            <Text style={styles.openText}>打开</Text>
          </Tap>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  files: { paddingHorizontal: getW(12), paddingBottom: getW(24) },
  title: { marginBottom: getW(6), fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  file: { flexDirection: 'row', alignItems: 'center', gap: getW(12), paddingVertical: getW(5) },
  fill: { flex: 1 },
  name: { fontSize: getF(13), color: colors.soft },
  open: {
    height: getW(30),
    paddingHorizontal: getW(12),
    borderRadius: getW(4),
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  openText: { fontSize: getF(12), color: colors.white },
})
