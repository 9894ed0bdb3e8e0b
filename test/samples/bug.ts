import type { Samples } from './sample.ts'

const activeBug = { params: { id: 'bug4', bugNo: 'BUG1004', title: '上传附件后提交审批闪退', productId: 'product1' } }
const closedBug = { params: { id: 'bug1', bugNo: 'BUG1001', title: '审批列表下拉刷新后出现重复数据' } }

export const bugSamples: Samples = {
  Ev_bugManagement: {},
  Ev_submitBug: { requests: 'none' },
  Ev_bugDetail: activeBug,
  Ev_lookBug: activeBug,
  Ev_bugLifeTime: closedBug,
  Ev_operatingRecord: closedBug,
  Ev_repeatSteps: { requests: 'none' },
  Ev_demandSource: activeBug,
  Ev_bugSourceChange: activeBug,
  Ev_assignBug: { requests: 'none', ...activeBug },
  Ev_solveBug: { requests: 'none', ...activeBug },
  Ev_closeBug: { requests: 'none', params: { id: 'bug2', bugNo: 'BUG1002', title: '审批详情的时间显示为英文' } },
  Ev_activateBug: { requests: 'none', ...closedBug },
  Ev_productManagement: {},
  Ev_productMainListPage: {},
  Ev_productPoolMainListPage: {},
  Ev_addProduct: {
    requests: 'none',
    params: request => ({ isEdit: true, itemDic: request('v1/Demand/ProductList').list[0] }),
  },
  Ev_productVersionList: { params: { id: 'product1', productName: '岚雀OA' } },
  Ev_addVersion: {
    requests: 'none',
    params: request => ({
      productId: 'product1',
      productName: '岚雀OA',
      versionList: request('v1/Demand/AllVersionList', { id: 'product1' }),
    }),
  },
  Ev_ModuleMainList: { params: { id: 'product1' } },
  Ev_addModule: { requests: 'none', params: { productId: 'product1' } },
  Ev_productModuleList: { params: { id: 'product1' } },
}
