const twoDigits = (number: number) => String(Math.floor(number)).padStart(2, '0')

/** 65.4 seconds are "0:01:05". */
export const clockText = (seconds: number) =>
  `${Math.floor(seconds / 3600)}:${twoDigits((seconds % 3600) / 60)}:${twoDigits(seconds % 60)}`

/** All whole minutes, also above an hour. */
export const remainingText = (seconds?: number) =>
  seconds === undefined ? '--分--秒' : `${twoDigits(seconds / 60)}分:${twoDigits(seconds % 60)}秒`

export const rates = [1, 1.25, 1.5, 1.75, 2]

/** A finger moves this far over the video before it seeks. */
export const dragThreshold = 30

/** One second for each point beyond the threshold. */
export const dragSeconds = (distance: number) => Math.round(distance + (distance > 0 ? -dragThreshold : dragThreshold))
