import type { Samples } from './sample.ts'

export const approvalApplySamples: Samples = {}
