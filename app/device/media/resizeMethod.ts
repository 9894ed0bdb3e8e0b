import { Image, type ImageProps, Platform } from 'react-native'

/**
 * Android shrinks an image until its longer side has 2048 pixels, which makes a long screenshot unreadable. This gives such
 * an image the method that leaves it as it is. A larger one could use up the memory, and before Android 9 an image may be
 * too high for the graphics chip and stay blank.
 */
export async function resizeMethodFor(uri: string): Promise<ImageProps['resizeMethod']> {
  if (Platform.OS !== 'android' || Platform.Version < 28) return 'auto'
  // This loads the image without decoding it. If it fails, the view tries again and reports it.
  const { width, height } = await Image.getSize(uri).catch(() => ({ width: 0, height: 0 }))
  return height > width * 3 && width * height <= 20_000_000 ? 'none' : 'auto'
}
