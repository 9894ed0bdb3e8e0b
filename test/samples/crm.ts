import type { Samples } from './sample.ts'

export const crmSamples: Samples = {}
