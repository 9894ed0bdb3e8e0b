import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { pageOf } from '../../../../office/protocol'
import { type App, openScreen } from '../../../../test/app'

const list = 'v1/Mutual/GetMutualScoreList'
const add = 'v1/Mutual/AddMutualScore'

/** Types for the nth person, and gives what the input then shows. */
function enter(person: number, item: string, value: string) {
  const input = screen.getAllByLabelText<HTMLInputElement>(item)[person]
  fireEvent.change(input, { target: { value } })
  return input.value
}

async function submit(app: App) {
  await app.press('提交')
  await app.sees('是否确认提交')
  await app.press('确定')
}

test('a task to score is found behind full pages of scored ones', async () => {
  const tasks = Array.from({ length: 23 }, (_, i) => ({
    id: `g${i}`,
    mutualName: `互评${i}`,
    completionStatus: i < 22,
  }))
  const app = await openScreen('GradeListManagement', {}, { answers: { [list]: ({ body }) => pageOf(tasks, body) } })
  await app.sees('互评22')
  expect(app.sent(list)).toEqual([0, 1, 2].map(pageIndex => ({ pageIndex, pageSize: 10 })))
})

test('only typed scores are sent, and the task moves to the scored ones', async () => {
  const app = await openScreen('GradeListManagement')
  await app.within('研发部年度互评').press('评分')
  await app.sees('王雨桐')
  expect(enter(0, '工作质量', '45')).toBe('40')
  await app.sees('输入分数不能大于分值！')
  expect(enter(0, '工作质量', '4.')).toBe('40')
  enter(0, '责任心', '25')
  await submit(app)
  await app.sees('有未输入分数或大于分值数')
  expect(app.sent(add)).toEqual([])

  enter(1, '团队协作', '20')
  await app.press('收起')
  await app.sees('总分: 65')
  await submit(app)
  await app.isOn('GradeListManagement')
  const [{ id, userList }] = app.sent(add)
  expect(id).toBe('g1')
  expect(userList).toMatchObject([
    { userId: 'u4', totalScore: 65 },
    { userId: 'u5', totalScore: 20 },
  ])
  expect(JSON.parse(userList[0].mutualContentJson)).toEqual([
    { name: '工作质量', score: 40 },
    { name: '团队协作', score: 0 },
    { name: '责任心', score: 25 },
  ])

  await app.isGone('研发部年度互评')
  await app.press('已评')
  await app.within('研发部年度互评').press('详情')
  await app.sees('总分: 65')
  expect(['提交', '请输入分数'].filter(app.shows)).toEqual([])
})

test('a lost submission says so and keeps the scores', async () => {
  const answers = { [add]: () => Promise.reject(new Error('offline')) }
  const app = await openScreen('GradeAnnualDetail', { id: 'g1' }, { answers })
  await app.sees('王雨桐')
  enter(0, '责任心', '7')
  enter(1, '责任心', '8')
  await submit(app)
  await app.sees('网络异常')
  expect(['总分: 7', '总分: 8'].every(app.shows)).toBe(true)
})
