/*
 * Reads codes from a live video where the browser has a detector, and takes typed text in any
 * case. One effect owns the camera: it opens the stream, looks for a code, and plans the next look
 * after each one until `stop` ends it all. If the camera can't be started, the video goes and the
 * text field stays.
 */
import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import type { CodeCameraProps } from './CodeCamera'

/** Some browsers lack it, and TypeScript's DOM types don't have it. */
interface Detector {
  detect(picture: HTMLVideoElement): Promise<{ rawValue: string }[]>
}
declare const BarcodeDetector: (new (options: { formats: string[] }) => Detector) | undefined

/** The computer's camera where the browser can read codes, and a field for whoever has only the code's text. */
export function CodeCamera({ onRead }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null)
  const latest = useRef(onRead)
  latest.current = onRead
  // `typeof` is needed, since naming a global that doesn't exist throws. For the same reason the
  // effect tests `canRead` before it names the detector.
  const [canRead, setCanRead] = useState(typeof BarcodeDetector !== 'undefined' && !!navigator.mediaDevices)

  useEffect(() => {
    if (!canRead || !BarcodeDetector) return
    const detector = new BarcodeDetector({ formats: ['qr_code', 'upc_e', 'ean_13'] })
    let timer: ReturnType<typeof setTimeout>
    let stream: MediaStream | undefined
    let isOn = true
    const read = async () => {
      // The width is 0 until the first image arrives; that round finds no code and just plans the
      // next.
      const [code] = video.current?.videoWidth ? await detector.detect(video.current) : []
      if (isOn && code) latest.current(code.rawValue)
      // Planned after the detection has ended, so two never overlap. `isOn` is tested again
      // because the camera may have been stopped meanwhile.
      if (isOn) timer = setTimeout(read, 200)
    }
    const start = async () => {
      stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
      // The permission may come after unmounting. The cleanup had no stream to stop then, so the
      // new one is stopped here.
      if (!isOn || !video.current) return stop()
      video.current.srcObject = stream
      await read()
    }
    const stop = () => {
      isOn = false
      clearTimeout(timer)
      for (const track of stream?.getTracks() ?? []) track.stop()
    }
    // There is no camera, or no permission for it.
    start().catch(() => isOn && setCanRead(false))
    return stop
  }, [canRead])

  return (
    <>
      {canRead && (
        <video ref={video} autoPlay muted playsInline style={{ flex: 2, minHeight: 0, objectFit: 'cover' }} />
      )}
      <TypedCode onRead={onRead} />
    </>
  )
}

function TypedCode({ onRead }: CodeCameraProps) {
  const [text, setText] = useState('')
  // Blank text is not reported, and spaces around a code are cut off.
  const done = () => text.trim() && onRead(text.trim())
  return (
    <View style={styles.row}>
      <TextInput
        style={styles.field}
        placeholder="请输入码的内容"
        value={text}
        onChangeText={setText}
        onSubmitEditing={done}
      />
      <Pressable role="button" style={styles.button} onPress={done}>
        <Text>确定</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  field: { padding: 10, fontSize: 16, backgroundColor: '#fff' },
  button: { padding: 12, backgroundColor: '#fff' },
})
