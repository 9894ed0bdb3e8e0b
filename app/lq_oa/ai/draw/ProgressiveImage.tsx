import { useState } from 'react'
import { Image, type ImageProps, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

interface ProgressiveImageProps {
  url?: string | null
  /** Its size, 127 x 141 unless given. */
  style?: StyleProp<ViewStyle>
  resizeMode?: ImageProps['resizeMode']
  /** What a tap does. */
  label?: string
  onPress?(): void
}

/** A remote image that shows how far it has loaded and offers "重新加载" when it fails. Nothing without an address. */
export function ProgressiveImage({ url, ...props }: ProgressiveImageProps) {
  return url ? <LoadingImage key={url} url={url} {...props} /> : null
}

function LoadingImage({
  url,
  style,
  resizeMode,
  label = '查看图片',
  onPress,
}: ProgressiveImageProps & { url: string }) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const [progress, setProgress] = useState(0)
  // In a browser an image loads anew whenever it gets other callbacks.
  const [events] = useState<Partial<ImageProps>>(() => ({
    onProgress: ({ nativeEvent: { loaded, total } }) => total > 0 && setProgress(Math.floor((loaded / total) * 100)),
    onLoad: () => setState('loaded'),
    onError: () => setState('failed'),
  }))
  const reloadImg = () => {
    setProgress(0)
    setState('loading')
  }

  if (state === 'failed')
    return (
      <Tap style={[styles.box, style, styles.centred]} onPress={reloadImg}>
        <Text style={styles.note}>重新加载</Text>
      </Tap>
    )
  const content = (
    <>
      <Image source={{ uri: url }} style={StyleSheet.absoluteFill} resizeMode={resizeMode ?? 'cover'} {...events} />
      {state === 'loading' && <Text style={styles.note}>{progress % 100 ? `${progress}%` : '加载中...'}</Text>}
    </>
  )
  const box = [styles.box, style, styles.centred]
  return onPress ? (
    <Tap label={label} style={box} onPress={onPress}>
      {content}
    </Tap>
  ) : (
    <View style={box}>{content}</View>
  )
}

/** The images of a message: one alone is large, up to four stand in two rows. */
export function ImageGrid({ urls, showImg }: { urls: string[]; showImg?(index: number): void }) {
  return (
    <View style={urls.length > 1 ? styles.grid : styles.single}>
      {urls.slice(0, 4).map((url, i) => (
        <ProgressiveImage
          key={i}
          url={url}
          style={urls.length === 1 && styles.large}
          onPress={showImg && (() => showImg(i))}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { width: getW(127), height: getW(141), backgroundColor: colors.field },
  large: { width: getW(250), height: getW(300) },
  centred: { alignItems: 'center', justifyContent: 'center' },
  note: { fontSize: getF(12), color: colors.faint },
  single: { alignItems: 'center', marginVertical: getW(7) },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(6), width: getW(262), marginVertical: getW(7) },
})
