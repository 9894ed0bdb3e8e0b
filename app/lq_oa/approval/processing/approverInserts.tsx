import { FieldRow } from '../../components/form/FieldRow'
import type { Row } from '../../components/form/FormRows'
import { SameTimeDemandView } from '../../components/form/SameTimeDemandView'
import type { ApprovalApplication, ApprovalFormControl } from '../../core/approvalForm'
import { choices } from '../../core/host/pick'
import { today } from '../../core/text/formats'
import { listIn } from '../../core/text/json'
import { ControlType } from '../shared/controls'
import type { Decision } from './decision'
import { PlanDateField } from './PlanDateField'

type Inserts = (decision: Decision, put: (part: Partial<Decision>) => void) => Row<Decision>[]

/** The plate numbers come up on a sheet; they are requested before the row is pressed. */
const CarListSheet = { from: choices.car, by: 'sheet', early: true } as const

const CarSelectField: Row<Decision> = {
  field: 'car',
  as: 'choice',
  label: '选择车辆:',
  placeholder: '请选择车辆',
  ...CarListSheet,
}

/** The car, its driver, and the number that comes with the driver. */
const VehicleDispatchPanel = (mobile?: string): Row<Decision>[] => [
  CarSelectField,
  { field: 'driver', as: 'people', label: '选择司机', placeholder: '请选择人员', channel: 'handle_driver_man' },
  {
    field: 'driver',
    as: 'own',
    label: '司机号码',
    render: () => <FieldRow label="司机号码" value={mobile} placeholder="选择司机自动填充" />,
  },
]

const VehicleDispatchInsert: Inserts = ({ driver }) => VehicleDispatchPanel(driver[0]?.mobile)

const DemandAssignInsert: Inserts = ({ assignees, endDate }, put) => [
  {
    field: 'assignees',
    as: 'people',
    label: '指派给:',
    bold: true,
    star: true,
    placeholder: '请选择人员',
    many: true,
    channel: 'assignMan',
  },
  {
    field: 'endDate',
    as: 'own',
    label: '计划完成时间:',
    render: () => (
      <>
        <PlanDateField
          dataDic={{ value: endDate, controlValue: { title: '计划完成时间:', isMust: true } }}
          titleStyle={{ fontWeight: 'bold' }}
          callback={day => put({ endDate: day })}
        />
        {assignees.length > 0 && (
          <SameTimeDemandView
            hasPriorityColors
            startTime={today()}
            endTime={endDate}
            userIds={assignees.map(({ id }) => id)}
          />
        )}
      </>
    ),
  },
  { field: 'suggest', as: 'text', label: '意见说明', bold: true, placeholder: '请输入意见说明', lines: 'box' },
]

/** The extra rows for an approver who agrees, by the `controlType` of the form's controls. */
const inserts: Record<number, Inserts> = {
  [ControlType.vehicle]: VehicleDispatchInsert,
  [ControlType.demand]: DemandAssignInsert,
}

/** The extra rows for one application, in the order of its form; controls of the same type add theirs once. */
export const insetApprovalHandleComponent = (
  { formsContent }: ApprovalApplication,
  ...decision: Parameters<Inserts>
): Row<Decision>[] => {
  const kinds = new Set(listIn<ApprovalFormControl>(formsContent).map(({ controlType }) => Number(controlType)))
  return [...kinds].flatMap(kind => inserts[kind]?.(...decision) ?? [])
}
