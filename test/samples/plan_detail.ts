import type { Samples } from './sample.ts'

export const planDetailSamples: Samples = {}
