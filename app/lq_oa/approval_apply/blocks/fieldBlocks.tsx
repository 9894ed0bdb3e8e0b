import { Component } from 'react'
import { FormAttachmentField } from '../../components/form/FormAttachmentField'
import { FormDateField, FormMultiSelectField, FormSelectField, FormTextInput } from '../../components/form/FormFields'
import { GlobalCache } from '../../core/globalCache'
import { type ApprovalFormControl, type BlockProps, FormAction } from '../form/types'
import { type Field, Fields, LabelValueRow, TypeField } from './fields'

/** The blocks that are one field, or a column of fields, and compute nothing. */

export const TextBlock = ({ dataDic }: BlockProps) => <FormTextInput dataDic={dataDic} />
export const ChoiceBlock = ({ dataDic }: BlockProps) => <FormSelectField dataDic={dataDic} />
export const MultiChoiceBlock = ({ dataDic }: BlockProps) => <FormMultiSelectField dataDic={dataDic} />
export const DateBlock = ({ dataDic }: BlockProps) => <FormDateField dataDic={dataDic} />
export const DateRangeBlock = ({ dataDic }: BlockProps) => <FormDateField dataDic={dataDic} mutil />
export const AttachmentBlock = ({ dataDic }: BlockProps) => <FormAttachmentField dataDic={dataDic} />

/** Renders nothing for a control that the app can't fill in, and reports it to the form. */
export class UnsupportedControl extends Component<BlockProps> {
  override componentDidMount() {
    this.props.callback(FormAction.unsupported)
  }

  override render() {
    return null
  }
}

type Row = Field<ApprovalFormControl> | 'attachments'

const column =
  (...rows: Row[]) =>
  ({ dataDic }: BlockProps) =>
    rows.map((row, i) =>
      row === 'attachments' ? (
        <FormAttachmentField key={i} dataDic={dataDic} />
      ) : (
        <Fields key={i} record={dataDic} fields={[row]} />
      ),
    )

export const VehicleUseBlock = column(
  { field: 'startDate', label: '开始用车时间', as: 'datetime' },
  { field: 'endDate', label: '结束用车时间', as: 'datetime' },
  { field: 'Departure', label: '出发地', placeholder: '请输入出发地' },
  { field: 'destination', label: '目的地', placeholder: '请输入目的地' },
  { field: 'passengersNumber', label: '乘车人数', as: 'number', placeholder: '请输入乘车人数' },
  { field: 'passenger', label: '乘车人', placeholder: '请输入乘车人' },
  { field: 'reason', label: '用车事由', placeholder: '请输入用车事由' },
)

export const DemandApplyBlock = column(
  { field: 'demandTitle', label: '申请标题', optional: true, placeholder: '请输入标题' },
  { field: 'demandCotent', label: '需求内容', optional: true, placeholder: '请输入需求内容' },
  { field: 'demandBackground', label: '需求背景', optional: true, placeholder: '请输入需求背景' },
  'attachments',
  { field: 'endDate', label: '期望交付时间', as: 'date' },
)

export const ProjectInitiationBlock = column(
  { field: 'projectTitle', label: '项目名称', placeholder: '请输入' },
  { field: 'customerName', label: '客户名称', placeholder: '请输入' },
  { field: 'projectContent', label: '项目内容', placeholder: '请输入' },
  'attachments',
)

export const ContractSigningBlock = column(
  { field: 'signTitle', label: '签约名称', placeholder: '请输入' },
  { field: 'customerName', label: '客户名称', placeholder: '请输入' },
  { field: 'signContent', label: '签约内容', placeholder: '请输入' },
  'attachments',
)

/** Who applies, since when and in which position, around the day that is applied for. */
function PersonnelRows({ dataDic, label }: { dataDic: ApprovalFormControl; label: string }) {
  const { realName, joinTime, positionName } = GlobalCache.userInfo ?? {}
  return (
    <>
      <LabelValueRow title="实际申请人" text={realName} />
      <LabelValueRow title="入职日期" text={joinTime} />
      <Fields record={dataDic} fields={[{ field: 'endDate', label, as: 'datetime' }]} />
      <LabelValueRow title="职位" text={positionName} />
    </>
  )
}

export const RegularisationBlock = ({ dataDic }: BlockProps) => <PersonnelRows dataDic={dataDic} label="转正日期" />

export const ResignationBlock = ({ dataDic }: BlockProps) => (
  <>
    <PersonnelRows dataDic={dataDic} label="离职日期" />
    <TypeField dataDic={dataDic} dictionary="eLeaveOfficeType" />
    <Fields record={dataDic} fields={[{ field: 'reason', label: '离职原因' }]} />
  </>
)
