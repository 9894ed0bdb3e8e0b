import { Component } from 'react'
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native'
import { HeadCutText } from '../../../device/views/HeadCutText'
import { colors } from '../../core/colors'
import { openFile, storedPicture, type UploadedFile } from '../../core/host/files'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { stringUtils } from '../../core/text/stringUtils'
import { Tap } from '../Tap'

const { getW, getF } = screenMetrics

/** How a file's thumbnail is loaded: with the login in the request's header or in the address, or not at all. */
export type Thumb = 'header' | 'token' | 'icon'

interface FileRowsProps {
  files: UploadedFile[]
  thumb?: Thumb
  /** The whole image is squeezed into its place instead of being cropped. */
  stretch?: boolean
  /** The space around a row. */
  rowStyle?: StyleProp<ViewStyle>
  /** Shortens a long name instead of giving it more lines. */
  oneLine?: boolean
  /** Between "预览" and "删除". */
  gap?: number
  /** Offers "删除", which asks nothing: the file only leaves the list. */
  onDelete?(i: number): void
  /** For files that are neither images nor documents: their icon, and what "预览" does. */
  icon?: ImageSourcePropType
  onOpen?(file: UploadedFile, i: number): void
}

const PreviewText = () => <Text style={styles.preview}>预览</Text>

const labelOf = ({ name, sizeStr }: UploadedFile) => `${name ?? ''} (${sizeStr || '0KB'})`

/** Attachments with name, size and preview: `<FileRows files={record.attachFiles.map(uploaded)} />`. */
export const FileRows = ({
  files,
  thumb = 'header',
  stretch,
  rowStyle,
  oneLine,
  gap = 30,
  onDelete,
  icon,
  onOpen = openFile,
}: FileRowsProps) => {
  const NameText = oneLine ? HeadCutText : Text
  return files.map((file, i) => {
    const content = (
      <>
        {icon ? (
          <Image source={icon} style={styles.smallPhoto} resizeMode="contain" />
        ) : (
          <Thumbnail key={file.path} path={file.path ?? ''} thumb={thumb} stretch={stretch} />
        )}
        <View style={styles.middle}>
          <NameText style={styles.name}>{labelOf(file)}</NameText>
          <View style={[styles.actions, { gap: getW(gap) }]}>
            {onDelete ? (
              <>
                <Tap hitSlop={8} onPress={() => onOpen(file, i)}>
                  <PreviewText />
                </Tap>
                <Tap hitSlop={8} shifts onPress={() => onDelete(i)}>
                  <Text style={styles.delete}>删除</Text>
                </Tap>
              </>
            ) : (
              <PreviewText />
            )}
          </View>
        </View>
      </>
    )
    // With only one action, the whole row is its button.
    return onDelete ? (
      <View key={i} style={[styles.row, rowStyle]}>
        {content}
      </View>
    ) : (
      <Tap key={i} style={[styles.row, rowStyle]} onPress={() => onOpen(file, i)}>
        {content}
      </Tap>
    )
  })
}

/** A file that is no image, or fails to load, shows the document icon. */
class Thumbnail extends Component<{ path: string; thumb: Thumb; stretch?: boolean }, { hasFailed: boolean }> {
  override state = { hasFailed: false }
  // Rendering a row again must not reload its image.
  private source = storedPicture(this.props.path, this.props.thumb === 'token')

  override render() {
    const { path, thumb, stretch } = this.props
    const isDocument = typeof stringUtils.isFilePreview(path.slice(path.lastIndexOf('.') + 1)) === 'string'
    const style: StyleProp<ImageStyle> = thumb === 'header' ? styles.photo : styles.smallPhoto
    return thumb === 'icon' || !path || isDocument || this.state.hasFailed ? (
      <Image source={images.wjword()} style={style} resizeMode="contain" />
    ) : (
      <Image
        source={this.source}
        style={style}
        // Android would decode each photo in its full size, which takes 50 MB and more.
        resizeMethod="resize"
        resizeMode={stretch ? 'stretch' : 'cover'}
        onError={() => this.setState({ hasFailed: true })}
      />
    )
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: colors.field },
  photo: { width: getW(40), height: getW(55) },
  smallPhoto: { width: getW(27), height: getW(30) },
  middle: { flex: 1, marginLeft: getW(10) },
  name: { fontSize: getF(12), color: colors.text },
  actions: { flexDirection: 'row', marginTop: getW(6) },
  preview: { fontSize: getF(12), color: colors.main },
  delete: { fontSize: getF(12), color: '#DE3C3C' },
})
