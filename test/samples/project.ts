import type { Samples } from './sample.ts'

export const projectSamples: Samples = {}
