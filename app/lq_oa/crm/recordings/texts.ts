import { bytesToSize } from '../../core/text/formats'

/** How far an upload has come, from bytes: "3MB/4.88MB 61.44%". */
export function progressText(uploaded: number, fileSize: number) {
  const percentage = fileSize ? (uploaded / fileSize) * 100 : 100
  return `${bytesToSize(uploaded / 1000)}/${bytesToSize(fileSize / 1000)} ${percentage.toFixed(2)}%`
}

/** Seconds as "01:02:05". */
export const getAudioTimeString = (seconds: number) =>
  [seconds / 3600, (seconds % 3600) / 60, seconds % 60].map(part => `${Math.floor(part)}`.padStart(2, '0')).join(':')
