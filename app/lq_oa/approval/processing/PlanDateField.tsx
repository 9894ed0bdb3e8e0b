import type { ComponentProps } from 'react'
import { FormDateField } from '../../components/form/FormFields'
import { DateTimeRangeDialog } from '../../components/pickers/datePickers'

/** A day from a dialog that also offers the time, which is dropped; `mutil` asks for a start and an end. */
export const PlanDateField = (props: Omit<ComponentProps<typeof FormDateField>, 'mode' | 'Dialog'>) => (
  <FormDateField {...props} mode="date" Dialog={DateTimeRangeDialog} />
)
