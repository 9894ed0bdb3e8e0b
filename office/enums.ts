/*
 * Serves enumerations by name: the path takes types joined by "-" and answers with a list for
 * each, empty if the type is unknown.
 */
import { lookup, ok, type Paths } from './protocol.ts'

/**
 * Values count from 1 in argument order, so a name inserted in the middle renumbers those after
 * it.
 */
const named = (...names: string[]) => names.map((name, i) => ({ name, value: i + 1 }))

/** The enumerations that screens read; the others are asked for and stay empty here. */
const enums = lookup<Record<string, { name: string; value: number }[]>>({
  eAskLeaveType: [
    ...named('病假', '事假', '年假', '婚假', '丧假', '产假', '陪产假', '哺乳假'),
    { name: '调休', value: 13 },
  ],
  eLeaveOfficeType: named('主动离职', '辞退', '合同到期', '其他'),
  eBusinessTripType: named('市内外出', '出差'),
  eWorkOvertimeType: named('工作日加班', '周末加班', '节假日加班', '加班申请'),
})

export const enumPaths = () => ({
  open: {
    'v1/utils/enumlist': ({ query }) =>
      ok(Object.fromEntries(query.rest.split('-').map(type => [type, enums[type] ?? []]))),
  } satisfies Paths,
})
