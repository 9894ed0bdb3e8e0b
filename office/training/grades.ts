/*
 * Serves mutual ratings: a list, one rating with its scores, and the sending of scores. The tasks
 * are fixed when the module loads, and `gradePaths` keeps what people send in a map. All three
 * paths ask `scoresOf` whether a task is done, so list, detail and the refusal of a second rating
 * agree.
 */
import dayjs from 'dayjs'
import type { Person } from '../company.ts'
import { ok, type Paths, pageOf, refuse } from '../protocol.ts'
import { inDays, matches } from './common.ts'

const items = [
  { name: '工作质量', score: 40 },
  { name: '团队协作', score: 30 },
  { name: '责任心', score: 30 },
]

const colleagues = [
  { userId: 'u4', userName: '陈思远' },
  { userId: 'u5', userName: '王雨桐' },
]

/** The last day of the nth quarter before this one, when its mutual rating began. */
const quarterEnd = (n: number) =>
  dayjs()
    .startOf('month')
    .subtract((dayjs().month() % 3) + 3 * (n - 1), 'month')
    .subtract(1, 'day')

/** The first two haven't been scored yet. */
const tasks = [
  ['研发部年度互评', 2] as const,
  ['移动办公项目互评', 5] as const,
  ...[1, 2, 3].map(quarterEnd).map(end => {
    // Months count from 0, so an end in March gives floor(2 / 3) = 0, the first quarter.
    const quarter = '一二三四'[Math.floor(end.month() / 3)]
    return [`${end.year()}年第${quarter}季度互评`, dayjs().diff(end, 'day')] as const
  }),
].map(([mutualName, daysAgo], i) => ({
  id: `g${i + 1}`,
  mutualName,
  scoreTypeName: { name: i === 1 ? '项目组互评' : '部门互评' },
  createName: '李建国',
  days: -daysAgo,
  wasScored: i > 1,
}))

/**
 * `scores` follows the order of `items` and must not be empty, since the sum has no starting
 * value.
 */
const scored = (scores: number[]) => ({
  mutualContentJson: JSON.stringify(items.map((item, i) => ({ ...item, score: scores[i] }))),
  totalScore: scores.reduce((sum, score) => sum + score),
})

export function gradePaths(): Paths {
  const sent = new Map<string, object[]>()
  // Tasks scored beforehand look the same to everybody: the first colleague gets 36 + 27 + 26 =
  // 89, the second 35 + 27 + 29 = 91. For the others the key joins person and task, and undefined
  // means that this person hasn't rated yet.
  const scoresOf = ({ id, wasScored }: (typeof tasks)[number], me: Person) =>
    wasScored
      ? colleagues.map((person, i) => ({ ...person, ...scored([36 - i, 27, 26 + i * 3]) }))
      : sent.get(`${me.userId} ${id}`)
  const missing = refuse('评分不存在或已删除')

  return {
    'v1/Mutual/GetMutualScoreList': ({ body }, me) =>
      pageOf(
        tasks
          .filter(task => matches(task.mutualName, body))
          .map(task => {
            // `days` and `wasScored` are taken out so that they don't reach the answer.
            const { days, wasScored, ...row } = task
            return { ...row, createTime: inDays(days), completionStatus: !!scoresOf(task, me) }
          }),
        body,
      ),
    'v1/Mutual/GetMutualScore'({ body }, me) {
      const task = tasks.find(({ id }) => id === body.id)
      if (!task) return missing
      const userList =
        scoresOf(task, me) ?? colleagues.map(person => ({ ...person, mutualContentJson: null, totalScore: 0 }))
      return ok({ mutualName: task.mutualName, mutualContentJson: JSON.stringify(items), userList })
    },
    'v1/Mutual/AddMutualScore'({ body }, me) {
      const task = tasks.find(({ id }) => id === body.id)
      if (!task) return missing
      if (scoresOf(task, me)) return refuse('你已经评过分了')
      // Stored as sent and returned the same way by `GetMutualScore`, so the entries need the
      // shape that the detail path gives.
      sent.set(`${me.userId} ${task.id}`, body.userList)
      return ok(null, '评分成功')
    },
  }
}
