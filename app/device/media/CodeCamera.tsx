import { createRef } from 'react'
import { StyleSheet } from 'react-native'
import { Camera, type CameraApi, CameraType } from 'react-native-camera-kit'

export interface CodeCameraProps {
  /** The text of a code; the same one comes again as long as it is in the image. */
  onRead(text: string): void
}

// The library assigns to its props object, which React leaves writable only when a ref is passed.
const camera = createRef<CameraApi>()

/** The live image of the back camera, in which QR, UPC-E and EAN-13 codes are read. */
export const CodeCamera = ({ onRead }: CodeCameraProps) => (
  <Camera
    ref={camera}
    style={styles.fill}
    cameraType={CameraType.Back}
    flashMode="off"
    scanBarcode
    allowedBarcodeTypes={['qr', 'upc-e', 'ean-13']}
    // Undefined for a code that holds no text.
    onReadCode={({ nativeEvent }) => nativeEvent.codeStringValue && onRead(nativeEvent.codeStringValue)}
  />
)

const styles = StyleSheet.create({ fill: { flex: 1 } })
