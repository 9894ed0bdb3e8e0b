import type { Samples } from './sample.ts'

export const bugSamples: Samples = {}
