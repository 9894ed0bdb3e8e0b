import { push } from '../../core/navigation/navigation'
import type { Id } from '../../core/types'
import type { BugAction } from '../shared/codes'
import type { DemandBug } from '../shared/records'

/** Opens the screen of an action. The id comes by itself, since a bug's detail may not carry it. */
export function openAction(action: BugAction, id: Id | undefined, bug: DemandBug) {
  const params = { id, title: bug.title, bugNo: bug.bugNo, isFormRn: 1 }
  switch (action) {
    case '指派':
      return push('Ev_assignBug', params)
    case '解决':
      return push('Ev_solveBug', { ...params, productId: bug.productId, itemDic: bug })
    case '关闭':
      return push('Ev_closeBug', params)
    case '激活':
      return push('Ev_activateBug', params)
    case '编辑':
    case '复制':
      return push('Ev_bugDetail', { id, isCopy: action === '复制', isFormRn: 1 })
  }
}
