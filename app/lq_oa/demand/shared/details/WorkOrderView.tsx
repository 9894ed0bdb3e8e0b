import type { ReactNode } from 'react'
import { dayText, isAddPlan } from '../../../core/text/formats'
import type { DemandPlan, WorkOrder } from '../records'
import { DetailSection, DetailView, Fact, HtmlRow } from './detailParts'

interface WorkOrderViewProps {
  order: WorkOrder
  /** The names of those in charge, by their labels. */
  leads: Record<string, string | undefined>
  noteLabel: string
  plansTitle: string
  renderPlan(plan: DemandPlan, i: number): ReactNode
  /** Called by "新增", which shows only to those who may work on the order. */
  onAdd(): void
}

/** A demand order or task order with its assignment and its plans. */
export const WorkOrderView = ({ order, leads, noteLabel, plansTitle, renderPlan, onAdd }: WorkOrderViewProps) => (
  <DetailView
    title={order.title}
    files={order.attachFiles}
    texts={
      <>
        <HtmlRow label="需求内容:" title="需求内容" html={order.content} />
        <HtmlRow label="需求背景:" title="需求背景" html={order.background} />
      </>
    }
  >
    <DetailSection title="指派信息">
      {Object.entries(leads).map(([label, names]) => (
        <Fact key={label} label={label} value={names} />
      ))}
      <Fact label="计划完成时间：" value={dayText(order.planTime)} />
      <Fact label={noteLabel} value={order.approvalDesc} />
    </DetailSection>
    <DetailSection title={plansTitle} link={isAddPlan(order) && { text: '新增', onPress: onAdd }} />
    {order.demandPlanDetails?.map(renderPlan)}
  </DetailView>
)
