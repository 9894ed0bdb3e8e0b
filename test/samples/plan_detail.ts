import type { Samples } from './sample.ts'

export const planDetailSamples: Samples = {
  Ev_EditDemandContent: { params: { id: 'test1', planStage: 4, productId: 'product1' } },
}
