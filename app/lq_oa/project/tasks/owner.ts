import type { Row } from '../../components/form/FormRows'
import { GlobalCache } from '../../core/globalCache'
import { assignManIdStr } from '../../core/text/formats'
import type { PickedUser } from '../../core/types'

/** A task's person in charge: the value, the row and the body of the forms. */

export interface Owned {
  /** Nobody after an empty pick; several only for a new plan under a task order. */
  owners: PickedUser[]
}

export function signedInOwner(): Owned {
  const { userId: id, realName } = GlobalCache.userInfo ?? {}
  return { owners: id ? [{ id, name: realName ?? '' }] : [] }
}

export const ownerRow = <V extends Owned>(star = false): Row<V> => ({
  as: 'people',
  field: 'owners',
  label: '负责人',
  placeholder: '请选择负责人',
  star,
})

export const ownerId = ({ owners }: Owned) => assignManIdStr(owners.map(({ id }) => id))
