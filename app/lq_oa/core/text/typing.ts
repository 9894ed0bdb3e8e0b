import { Toast, ToastPosition } from '../toast'
import { checkRate, hasChinese } from './formats'

/** Rules for what may be typed into a field: each gives the text to take, or undefined to keep the old one. */
export type Typing = (next: string) => string | undefined

const allowing =
  (isAllowed: (text: string) => boolean, toast: string, max: number): Typing =>
  next => {
    if (isAllowed(next)) return next.slice(0, max)
    Toast.showJs(toast, ToastPosition.top)
    return undefined
  }

export const digits = (max = Number.POSITIVE_INFINITY, toast = '请输入数字') => allowing(checkRate, toast, max)

/** Passwords have at most 16 characters, none of them Chinese. */
export const password = allowing(text => !hasChinese(text), '禁止输入中文', 16)
