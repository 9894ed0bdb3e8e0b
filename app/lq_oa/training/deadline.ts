import dayjs from '../core/text/dayjs'

/** To the second, in local time. A deadline that is missing or can't be read counts as passed. */
export const isPast = (deadline?: string | null) => !dayjs().isBefore(dayjs(deadline ?? null), 'second')

export const dueText = (deadline?: string | null) => `请于${deadline ?? ''}完成培训考核`
