import { getNameLastStr } from '../../core/text/formats'
import { withoutTags } from '../../core/text/html'
import { RecordTimeline } from '../../demand/shared/details/RecordTimeline'
import type { DemandBug } from '../shared/records'
import { BugPage } from './BugPage'

/** What happened to a bug, in the service's order. */
export default class Ev_operatingRecord extends BugPage<'Ev_operatingRecord'> {
  override hasOverlay = false

  override renderHeader() {
    return this.bar('记录')
  }

  override renderRecord({ recordList }: DemandBug) {
    const entries = recordList?.map(({ userName, operateTypeName, createTime, instructions }) => ({
      who: getNameLastStr(userName),
      kind: operateTypeName?.name,
      time: createTime,
      text: withoutTags(instructions),
    }))
    return <RecordTimeline entries={entries} lines={3} />
  }
}
