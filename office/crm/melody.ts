const rate = 8000
const headerSize = 44
const notes = [262, 294, 330, 392, 440, 392, 330, 294]

/** A WAV file of soft tones, 8 bits in one channel, in the place of a recorded talk. */
export function melody(seconds: number): Uint8Array {
  const length = seconds * rate
  const bytes = new Uint8Array(headerSize + length)
  bytes.set(new TextEncoder().encode('RIFF....WAVEfmt ....................data'))
  const header = new DataView(bytes.buffer)
  // Two 16-bit fields share a word: format and channels, then block size and bits.
  const words = { 4: bytes.length - 8, 16: 16, 20: 0x1_0001, 24: rate, 28: rate, 32: 0x8_0001, 40: length }
  for (const [offset, value] of Object.entries(words)) header.setUint32(Number(offset), value, true)
  for (let i = 0; i < length; i++) {
    const beat = (2 * i) / rate
    const pitch = notes[Math.floor(beat) % notes.length]
    bytes[headerSize + i] = 128 + 30 * (1 - (beat % 1)) * Math.sin((2 * Math.PI * pitch * i) / rate)
  }
  return bytes
}
