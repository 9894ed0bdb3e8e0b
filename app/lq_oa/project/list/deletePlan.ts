import { type Saver, save } from '../../core/api/save'
import type { Id } from '../../core/types'

/** Deletes a plan after a confirmation, and reloads the lists. */
export function deletePlan(page: Saver, id?: Id) {
  page.confirm({ text: '是否确认删除', modal: true }, () =>
    save(page, {
      url: 'DelPlan',
      check: [[!id, '删除的工单id不存在']],
      body: () => ({ id }),
      after: ['toast', ['refresh_demandMain_list', {}]],
    }),
  )
}
