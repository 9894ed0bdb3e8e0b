import type { Row } from '../../components/form/FormRows'

/** The rows that the forms of a plan's records share. */

/** A day that must be chosen. */
export const dayRow = <V>(field: keyof V & string, label: string): Row<V> => ({
  as: 'date',
  field,
  label,
  star: true,
  placeholder: '请选择时间',
})

/** A box for a longer text, under its name. */
export const boxRow = <V>(field: keyof V & string, name: string, star = false): Row<V> => ({
  as: 'text',
  lines: 'box',
  field,
  label: `${name}:`,
  star,
  placeholder: `请输入${name}`,
})
