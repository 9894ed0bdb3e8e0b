import type { Samples } from './sample.ts'

export const equipmentSamples: Samples = {}
