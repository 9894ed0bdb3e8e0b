/*
 * Draws the tracking entries of a plan as a timeline. They come from the params, so the screen
 * sends no request and shows the plan as it was when the opener handed it over.
 */
import { BasePage } from '../../components/page/BasePage'
import { images } from '../../core/images'
import { wrapStr } from '../../core/text/formats'
import { RecordTimeline } from '../../demand/shared/details/RecordTimeline'

/** The tracking record of the plan that the opener has loaded. */
export default class Ev_record extends BasePage<'Ev_record'> {
  override renderHeader() {
    return this.bar('记录')
  }

  override renderContent() {
    // Without a plan or a record, `entries` stays undefined and goes to the timeline like that.
    const entries = this.params.dataDic?.record?.map(({ userName, typeName, createTime, instructions }) => ({
      who: userName,
      kind: typeName?.name,
      time: createTime,
      text: wrapStr(instructions),
    }))
    return <RecordTimeline entries={entries} marker={images.jlty()} isDotted />
  }
}
