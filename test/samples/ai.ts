import type { Samples } from './sample.ts'

export const aiSamples: Samples = {}
