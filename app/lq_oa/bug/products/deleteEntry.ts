import type { BasePage } from '../../components/page/BasePage'
import { type Saver, save } from '../../core/api/save'
import type { Url } from '../../core/api/urls'
import type { Id } from '../../core/types'

/** Asks, deletes a product, version or module, and reloads the list that showed it. */
export function deleteEntry(page: Saver & Pick<BasePage, 'reload'>, url: Url, id?: Id) {
  page.confirm({ text: '是否确认删除' }, () =>
    save(page, {
      url,
      check: [[!id, '删除的id不存在']],
      body: () => ({ id }),
      after: ['toast', () => page.reload()],
    }),
  )
}
