import type { Samples } from './sample.ts'

export const demandSamples: Samples = {}
