import type { Samples } from './sample.ts'

export const trainingSamples: Samples = {}
