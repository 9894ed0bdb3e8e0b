import type { Samples } from './sample.ts'

export const equipmentSamples: Samples = {
  IntelligentEngineeringPage: {},
  CollectingEquipmentListPage: {},
  CollectingEquipmentPage: {},
  CollectingEquipmentManagePage: { requests: 'none', as: 'manager' },
  ViewingTrajectoriesPage: {
    params: request => ({ itemDic: request('v1/device', { imei: '860000000000001' }) }),
  },
}
