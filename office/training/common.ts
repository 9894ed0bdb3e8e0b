import dayjs from 'dayjs'

/** A time of day so many days from today, or before it when negative. */
export const inDays = (days: number, time = '10:30:00') => dayjs().add(days, 'day').format(`YYYY-MM-DD ${time}`)

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

export const matches = (text: string, { keyWord = '' }: { keyWord?: string }) => text.includes(keyWord)
