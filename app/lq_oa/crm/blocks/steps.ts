import { CrmProjectStatus as Status } from '../records'

/** One step of a progress line; `isLineLit` is about the line that leads to it. */
export interface ProgressStep {
  label: string
  isLineLit: boolean
  isDotLit: boolean
  isLabelLit: boolean
}

/** The status from which each part of a step is lit; the line and the label follow the dot unless they have their own. */
type Thresholds = [label: string, dot: number, own?: { line?: number; label?: number }]

const stepsAt = (status: number | null | undefined, table: Thresholds[]): ProgressStep[] =>
  table.map(([label, dot, own]) => {
    const hasReached = (threshold = dot) => (status ?? -1) >= threshold
    return { label, isLineLit: hasReached(own?.line), isDotLit: hasReached(), isLabelLit: hasReached(own?.label) }
  })

const firstSteps: Thresholds[] = [
  ['待立项', Status.waiting],
  ['审批中', Status.inApproval],
]

const initiationLabel = (status?: number | null) => (status === Status.initiationRefused ? '立项不通过' : '已立项')

export const clueSteps = (status?: number | null) =>
  stepsAt(status, [...firstSteps, [initiationLabel(status), Status.initiationRefused]])

export const projectSteps = (status?: number | null) =>
  stepsAt(status, [
    ...firstSteps,
    [initiationLabel(status), Status.initiated, { line: Status.initiationRefused, label: Status.initiationRefused }],
    ['签约中', Status.signing],
    [status === Status.signingRefused ? '签约不通过' : '已签约', Status.signed],
    ['履约中', Status.performing],
    [status === Status.cancelled ? '项目取消' : '已完成', Status.completed],
  ])
