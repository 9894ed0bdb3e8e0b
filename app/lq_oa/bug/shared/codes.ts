import { images } from '../../core/images'

/** What the numbers of a bug mean. The list, the forms and the overview all read them here. */

export const BugStatus = { active: 1, resolved: 2, closed: 3 } as const

export type BugAction = '指派' | '编辑' | '解决' | '关闭' | '复制' | '删除' | '激活'

interface StatusLook {
  /** The word of the list's status bar, and that of the overview. */
  name: string
  word: string
  color: string
  icon: typeof images.bug_activate_icon
  /** What a list row offers, and what the overview's menu does. */
  buttons: BugAction[]
  menu: BugAction[]
}

export const bugStatuses: Record<number, StatusLook> = {
  [BugStatus.active]: {
    name: '激活',
    word: '激活',
    color: '#F48433',
    icon: images.bug_activate_icon,
    buttons: ['解决', '指派'],
    menu: ['指派', '编辑', '解决', '复制', '删除'],
  },
  [BugStatus.resolved]: {
    name: '已解决',
    word: '解决',
    color: '#3FC668',
    icon: images.bug_solve_icon,
    buttons: ['关闭', '指派'],
    menu: ['指派', '编辑', '关闭', '复制', '删除', '激活'],
  },
  [BugStatus.closed]: {
    name: '已关闭',
    word: '关闭',
    color: '#333333',
    icon: images.bug_close_icon,
    buttons: ['激活'],
    menu: ['指派', '编辑', '复制', '删除', '激活'],
  },
}

/** An unknown status looks like an active one and offers what a closed one does. */
export function statusLook(status?: number): StatusLook {
  const { buttons, menu } = bugStatuses[BugStatus.closed]
  return bugStatuses[Number(status)] ?? { ...bugStatuses[BugStatus.active], buttons, menu }
}

/** Words by their codes; the choosers list them in this order. */
export type Codes = Record<number, string>

export const BugType: Codes = {
  1: '代码错误',
  2: '界面优化',
  3: '设计缺陷',
  4: '配置相关',
  5: '安装部署',
  6: '安全相关',
  7: '性能问题',
  8: '标准规范',
  9: '测试脚本',
  99: '其他',
}

export const BugTestStage: Codes = { 1: '内部测试', 2: '上线验收', 3: '上线后运行' }

export const BugResolveScheme: Codes = {
  1: '设计如此',
  2: '重复bug',
  3: '外部原因',
  4: '已解决',
  5: '无法重现',
  6: '延期处理',
  7: '不予解决',
}

/** Severity and priority share one scale. */
export const bugLevels: Codes = { 1: '1', 2: '2', 3: '3' }

/** An unknown code reads like the first one. 0, like no code at all, means that nobody has chosen any. */
const textOf = (codes: Codes, code?: number) => (Number(code) ? (codes[Number(code)] ?? codes[1]) : undefined)

export const bugTypeText = (code?: number) => textOf(BugType, code)

/** A saved bug words the third stage differently from the choosers. */
export const testStageText = (code?: number) => (Number(code) === 3 ? '上线后可运行' : textOf(BugTestStage, code))

const levelColors: Codes = { 1: '#F41F1F', 2: '#FF8E09', 3: '#56C04B' }

export const severityColor = (level?: number) => levelColors[Number(level)] ?? levelColors[2]
export const bugPriorityColor = (priority?: number) => levelColors[Number(priority)] ?? levelColors[1]
