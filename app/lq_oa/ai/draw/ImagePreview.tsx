import { type ReactNode, useState } from 'react'
import { Image, type ImageProps, StyleSheet, Text, View } from 'react-native'
import { Layer } from '../../components/dialogs/Layer'
import { LoadingView } from '../../components/page/LoadingView'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import type { AiMessage } from '../core/records'
import { imagesIn } from './drawings'
import { ProgressiveImage } from './ProgressiveImage'
import { saveImage } from './saveImage'

const { getW, getF } = screenMetrics

interface ImagePreviewProps {
  /** Of the record; it goes into the name of a saved file. */
  id: string | number
  urls: string[]
  /** The image that shows first. */
  index?: number
  caption?: string
  resizeMode?: ImageProps['resizeMode']
  onClose(): void
  /** Stands below the thumbnails. */
  children?: ReactNode
}

/** Up to four drawings on a card over the page: one large, to be zoomed or saved to the album. */
export function ImagePreview({ id, urls, index = 0, caption, resizeMode, onClose, children }: ImagePreviewProps) {
  const [slot, setSlot] = useState(index)
  const [isDownloading, setIsDownloading] = useState(false)
  const url = urls[slot]
  const downLoadImg = () => {
    if (!url || isDownloading) return
    setIsDownloading(true)
    void saveImage(url, id, () => setIsDownloading(false))
  }
  return (
    <Layer edge="centre" dim={0.5} contentStyle={styles.fitting} onAway={onClose} onBack={onClose}>
      <View style={styles.card}>
        <View style={styles.head}>
          <Text style={styles.title}>图片预览</Text>
          <Tap label="关闭" style={styles.close} onPress={onClose}>
            <Image source={images.kqgb()} style={styles.icon} />
          </Tap>
        </View>
        <View style={styles.large}>
          <ProgressiveImage
            url={url}
            style={styles.image}
            resizeMode={resizeMode}
            label="查看大图"
            onPress={() => push('ImageShow', { images: [{ url }] })}
          />
          <Tap label="保存图片" style={styles.download} onPress={downLoadImg}>
            <Image source={images.xiazaidraw()} style={styles.downloadIcon} />
          </Tap>
          {!!caption && (
            <Text numberOfLines={3} style={styles.caption}>
              {caption}
            </Text>
          )}
        </View>
        <View style={styles.thumbnails}>
          {[0, 1, 2, 3].map(i => (
            <Tap
              key={i}
              label={`第${i + 1}张`}
              aria-selected={i === slot}
              style={[styles.slot, i === slot && styles.selected]}
              onPress={() => setSlot(i)}
            >
              {!!urls[i] && <Image source={{ uri: urls[i] }} style={styles.thumbnail} />}
            </Tap>
          ))}
        </View>
        {children}
        {isDownloading && <LoadingView />}
      </View>
    </Layer>
  )
}

interface AiImagePreviewProps {
  itemDic: AiMessage
  index: number
  showDialog(): void
}

/** The preview of a drawing answer. */
export const AiImagePreview = ({ itemDic, index, showDialog }: AiImagePreviewProps) => (
  <ImagePreview
    id={itemDic.id}
    urls={imagesIn(itemDic.content)}
    index={index}
    resizeMode="stretch"
    onClose={showDialog}
  />
)

const centred = { alignItems: 'center', justifyContent: 'center' } as const

const styles = StyleSheet.create({
  // On a short screen the large image gives way, so that the buttons stay in reach.
  fitting: { maxHeight: '98%' },
  card: {
    flexShrink: 1,
    width: getW(351),
    padding: getW(15),
    paddingTop: 0,
    borderRadius: getW(8),
    backgroundColor: colors.white,
  },
  head: { ...centred, height: getW(44) },
  title: { fontSize: getF(16), fontWeight: 'bold', color: colors.title },
  close: { ...centred, position: 'absolute', right: -getW(12), width: getW(44), height: getW(44) },
  icon: { width: getW(16), height: getW(16) },
  large: { flexShrink: 1, width: getW(321), height: getW(355) },
  image: { flex: 1, width: '100%', height: 'auto' },
  download: {
    ...centred,
    position: 'absolute',
    top: getW(10),
    right: getW(10),
    width: getW(34),
    height: getW(34),
    borderRadius: getW(17),
    backgroundColor: colors.black,
  },
  downloadIcon: { width: getW(34), height: getW(34) },
  caption: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: getW(8),
    lineHeight: getF(getW(22)),
    fontSize: getF(12),
    color: colors.white,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  thumbnails: { flexDirection: 'row', gap: getW(9.5), height: getW(80), marginTop: getW(10) },
  slot: { width: getW(73), borderWidth: 2, borderColor: colors.white },
  selected: { borderColor: colors.main },
  thumbnail: { flex: 1 },
})
