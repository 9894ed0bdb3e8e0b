import type { Samples } from './sample.ts'

export const attendanceSamples: Samples = {}
