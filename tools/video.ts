// Makes the video that the office stand-in's trainings play: one minute of a clock over a growing bar.
// The browser encodes the frames. Its own recorder would take a real minute and write no index to seek by, so the few
// WebM elements around the frames are written here.
import { writeFile } from 'node:fs/promises'
import { chromium } from '@playwright/test'
import { launchOptions } from './browser/browser.ts'

const film = { width: 480, height: 270, seconds: 60, perSecond: 4, secondsPerCluster: 5 }

/** Runs in the browser. Each cluster of frames starts with a key frame. */
async function encodeFrames({ width, height, seconds, perSecond, secondsPerCluster }: typeof film) {
  const frames: number[][] = []
  const encoder = new VideoEncoder({
    output(chunk) {
      const bytes = new Uint8Array(chunk.byteLength)
      chunk.copyTo(bytes)
      frames.push([...bytes])
    },
    error: reportError,
  })
  encoder.configure({ codec: 'vp8', width, height, bitrate: 16_000, framerate: perSecond })
  const canvas = new OffscreenCanvas(width, height)
  const pen = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
  for (let i = 0; i < seconds * perSecond; i++) {
    const time = i / perSecond
    pen.fillStyle = '#1d3f72'
    pen.fillRect(0, 0, width, height)
    pen.fillStyle = '#4692f6'
    pen.fillRect(0, 176, (width * time) / seconds, 16)
    Object.assign(pen, { fillStyle: '#fff', font: '72px sans-serif', textAlign: 'center' })
    pen.fillText(`0:${String(Math.floor(time)).padStart(2, '0')}`, width / 2, 140)
    const frame = new VideoFrame(canvas, { timestamp: time * 1e6 })
    encoder.encode(frame, { keyFrame: time % secondsPerCluster === 0 })
    frame.close()
  }
  await encoder.flush()
  return frames
}

const uint = (value: number, length = 4) => Buffer.from(value.toString(16).padStart(2 * length, '0'), 'hex')

/** Sizes and numbers always take four bytes, so an element's length doesn't depend on the positions in it. */
function element(id: string, ...parts: (Buffer | number | string)[]) {
  const content = Buffer.concat(parts.map(part => (typeof part === 'number' ? uint(part) : Buffer.from(part))))
  return Buffer.concat([Buffer.from(id, 'hex'), uint(0x10000000 + content.length), content])
}

function webm(frames: number[][]) {
  const { width, height, seconds, perSecond, secondsPerCluster } = film
  const duration = Buffer.alloc(4)
  duration.writeFloatBE(seconds * 1000)
  const info = element('1549a966', element('2ad7b1', 1e6), element('4489', duration))
  const size = element('e0', element('b0', width), element('ba', height))
  const track = element('ae', element('d7', 1), element('73c5', 1), element('83', 1), element('86', 'V_VP8'), size)
  const tracks = element('1654ae6b', track)

  const starts = Array.from({ length: seconds / secondsPerCluster }, (_, i) => i * secondsPerCluster)
  const block = (frame: number[], i: number) =>
    element('a3', uint(0x81, 1), uint((i * 1000) / perSecond, 2), uint(i ? 0 : 0x80, 1), Buffer.from(frame))
  const clusters = starts.map(start => {
    const own = frames.slice(start * perSecond, (start + secondsPerCluster) * perSecond)
    return element('1f43b675', element('e7', start * 1000), ...own.map(block))
  })
  const cues = (offset: number) => {
    const points = starts.map((start, i) => {
      const position = offset + Buffer.concat(clusters.slice(0, i)).length
      return element('bb', element('b3', start * 1000), element('b7', element('f7', 1), element('f1', position)))
    })
    return element('1c53bb6b', ...points)
  }
  const segment = element('18538067', info, tracks, cues(info.length + tracks.length + cues(0).length), ...clusters)
  return Buffer.concat([element('1a45dfa3', element('4282', 'webm'), element('4287', 2), element('4285', 2)), segment])
}

const browser = await chromium.launch(await launchOptions())
try {
  const page = await browser.newPage()
  // tsx wraps named functions in this helper, also those that are sent to the page.
  await page.addInitScript('globalThis.__name = fn => fn')
  // Only a secure origin has an encoder.
  await page.route('**/*', route => route.fulfill({ contentType: 'text/html', body: '' }))
  await page.goto('http://localhost/')
  const frames = await page.evaluate(encodeFrames, film)
  if (frames.length !== film.seconds * film.perSecond) throw new Error('The encoder has dropped frames')
  await writeFile(new URL('../office/training/training.webm', import.meta.url), webm(frames))
} finally {
  await browser.close()
}
