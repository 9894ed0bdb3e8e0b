import { SameTimeApprovalBanner } from '../overlap/SameTimeApprovalBanner'
import { kindOf } from './controls'
import { ApprovalFormHeader, ApproverSection, RemindWaySection } from './sections'
import type { ApprovalProcessForm, BlockProps } from './types'

/** The blocks of a form from top to bottom. Each writes into its own record of `form`. */
export const insetNewApprovalComponent = (
  form: ApprovalProcessForm,
  callback: BlockProps['callback'],
  TimeTrackDic?: BlockProps['TimeTrackDic'],
) => [
  <ApprovalFormHeader key="header" dataDic={form} callback={callback} />,
  ...form.formsSet.map((control, i) => {
    const { Block } = kindOf(control.controlType)
    return <Block key={i} dataDic={control} callback={callback} TimeTrackDic={TimeTrackDic} />
  }),
  <ApproverSection key="approvers" dataDic={form} />,
  <SameTimeApprovalBanner key="overlap" dataDic={form.formsSet} />,
  <RemindWaySection key="reminders" dataDic={form} />,
]
