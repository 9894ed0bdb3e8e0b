import { expect, test } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { type App, openScreen, type Start } from '../../../../test/app'
import { held } from '../../../../test/applicationForm'
import { drag } from '../../../../test/drag'
import { requestAs } from '../../../../test/samples/sample'
import { GlobalCache } from '../../core/globalCache'
import type { QuestionItem } from './questions'

const list = 'v1/Training/GetMeQuestionnaireList'
const detail = 'v1/Training/GetMeQuestionnaire'
const add = 'v1/Training/AddMeQuestionnaire'

const next = () => drag('questions', -20)
const previous = () => drag('questions', 20)
const sentValues = (app: App) =>
  app.sent(add).map(body => JSON.parse(body.controlValue).map(({ value }: { value: unknown }) => value))
const drafts = () => Object.keys(localStorage).filter(key => key.includes('questionnaireDraft'))
const checked = () =>
  [...document.querySelectorAll('[aria-checked=true]')]
    .filter(option => !option.closest('[aria-hidden=true]'))
    .map(option => option.textContent)
const verdict = () =>
  [...document.querySelectorAll('div')].findLast(
    div => div.textContent?.startsWith('正确答案：') && !div.closest('[aria-hidden=true]'),
  )?.textContent

async function open(questionnaireId: string, status = 0, start?: Start) {
  const app = await openScreen('QuestionSurveyDetailPage', { questionnaireId, status, reviser: '李建国' }, start)
  await app.sees('单选题')
  return app
}

/** Leaves the exam `q1` without a save and opens it again, until it shows this. */
async function reopen(app: App, words = '单选题') {
  await app.press('返回')
  await app.press('确定退出')
  await app.until(() => !app.stack().length, 'the page to close')
  app.push('QuestionSurveyDetailPage', { questionnaireId: 'q1', status: 0 })
  await app.sees(words)
}

async function toAnswerCard() {
  for (let page = 0; page < 3; page++) await next()
}

test('each tab asks with its own code and keeps its own keyword', async () => {
  const app = await openScreen('QuestionSurveyPage')
  await app.sees('信息安全知识考试')
  const page = { pageIndex: 0, pageSize: 10, sortOrder: 1 }
  expect(app.sent(list)).toEqual([2, 3, 1].map(isComplete => ({ ...page, isComplete })))
  await app.search('食堂')
  await app.isGone('信息安全知识考试')
  await app.press('已完成')
  await app.sees('得分：50')
  await app.sees('未出成绩')
  await app.press('待完成')
  await app.until(() => app.sent(list).length === 6, 'the reloads')
  expect(app.sent(list).slice(4)).toEqual([
    { ...page, isComplete: 1 },
    { ...page, isComplete: 2, keyWord: '食堂' },
  ])
  await app.press('食堂满意度调查')
  expect(await app.isOn('QuestionSurveyDetailPage')).toEqual({ questionnaireId: 'q2', reviser: '李建国', status: 0 })
})

test('an exam is answered and handed in, and leaves its list', async () => {
  const app = await openScreen('QuestionSurveyPage')
  await app.press('信息安全知识考试')
  await app.press('按要求回复')
  await next()
  await app.press('开启短信验证')
  await app.press('定期更换密码')
  await next()
  expect(app.shows('答题卡')).toBe(false)
  await app.type('请输入你的回答', '锁屏')
  await next()
  await app.press('交卷并查看结果')
  await app.sees('提交成功')
  await app.isOn('QuestionSurveyPage')
  await app.isGone('信息安全知识考试')
  expect(app.sent(add)).toMatchObject([{ id: 'q1', title: '信息安全知识考试', isComplete: 1 }])
  expect(sentValues(app)).toEqual([[0, [2, 0], '锁屏']])
  await app.until(() => !drafts().length, 'the draft to go')
})

test('open questions are asked about, and a required one stops the hand-in but not a save', async () => {
  const app = await open('q1')
  await toAnswerCard()
  await app.press('交卷并查看结果')
  await app.sees('确定要交卷吗?')
  expect(app.texts()).toContain(' 3 ')
  await app.press('确定')
  await app.sees('有必答的题未作答，不允许交卷')
  await app.press('暂存')
  await app.sees('暂存成功')
  expect(app.sent(add).map(({ isComplete }) => isComplete)).toEqual([3])
})

test('forty answers outlive leaving and a failed hand-in, and belong to their user', async () => {
  let isOffline = true
  const app = await open('q3', 0, {
    answers: { [add]: () => (isOffline ? Promise.reject(new Error('offline')) : undefined) },
  })
  async function reopen() {
    await app.until(() => !app.stack().length, 'the page to close')
    app.push('QuestionSurveyDetailPage', { questionnaireId: 'q3', status: 0 })
    await app.sees('第1条')
  }
  for (let i = 1; i <= 40; i++) {
    await app.sees(`第${i}条`)
    await app.press('不适用')
    await next()
  }
  await app.press('交卷并查看结果')
  await app.sees('网络异常')
  await app.press('返回')
  await app.sees('确定退出？')
  await app.press('确定退出')
  await app.until(() => drafts().length === 1, 'the stored draft')

  const { userInfo } = GlobalCache
  Object.assign(GlobalCache, { userInfo: { ...userInfo, userId: 'u9' } })
  await reopen()
  expect(checked()).toEqual([])
  await app.back()
  GlobalCache.userInfo = userInfo

  isOffline = false
  await reopen()
  expect(checked()).toEqual(['B不适用'])
  for (let i = 0; i < 40; i++) await next()
  await app.press('交卷并查看结果')
  await app.sees('提交成功')
  expect(sentValues(app)[1]).toEqual(Array(40).fill(1))
})

test('an answer left on this phone yields to one that was given on another since, and to no other', async () => {
  let isOffline = false
  const app = await open('q1', 0, {
    answers: {
      [add](call) {
        if (!isOffline) return undefined
        // Stored, but the response is lost.
        app.office.answer(call)
        throw new Error('offline')
      },
    },
  })
  await app.press('按要求回复')
  await next()
  await app.press('定期更换密码')

  const request = requestAs('staff', app.office)
  const { controlValue } = request(detail, { id: 'q1' })
  const [first, ...others] = JSON.parse(controlValue)
  request(add, { id: 'q1', isComplete: 3, controlValue: JSON.stringify([{ ...first, value: 2 }, ...others]) })
  await reopen(app)
  expect(checked()).toEqual(['C转发给同事'])
  await next()
  expect(checked()).toEqual(['A定期更换密码'])

  isOffline = true
  await next()
  await next()
  await app.press('暂存')
  await app.sees('网络异常')
  await previous()
  await app.press('开启短信验证')
  await reopen(app)
  await next()
  expect(checked()).toEqual(['A定期更换密码', 'C开启短信验证'])
})

/** The exam `q1`, open on the phone while its user can go on with it on another device. */
async function openTwice() {
  const answers: Start['answers'] = {}
  const app = await open('q1', 0, { answers })
  const request = requestAs('staff', app.office)
  const items = () => JSON.parse(request(detail, { id: 'q1' }).controlValue)
  return {
    app,
    answers,
    storedValues: () => items().map(({ value }: { value: unknown }) => value),
    saveElsewhere(...values: unknown[]) {
      const controlValue = JSON.stringify(items().map((item: object, i: number) => ({ ...item, value: values[i] })))
      request(add, { id: 'q1', isComplete: 3, controlValue })
    },
    comeBack({ isOffline = false } = {}) {
      if (isOffline) answers[detail] = () => new Error('offline')
      else delete answers[detail]
      document.dispatchEvent(new Event('visibilitychange'))
      return app.answered()
    },
    connect: () => delete answers[detail],
  }
}

test('who goes on with an open exam on another device and comes back loses neither those answers nor newer ones', async () => {
  const { app, storedValues, saveElsewhere, comeBack, connect } = await openTwice()
  await app.press('按要求回复')
  saveElsewhere(2, [0], '锁屏')
  await comeBack()
  expect(checked()).toEqual(['C转发给同事'])
  await app.press('按要求回复')
  await reopen(app)
  expect(checked()).toEqual(['A按要求回复'])

  saveElsewhere(1, [0, 2], '锁屏，收好文件')
  await comeBack({ isOffline: true })
  await app.press('转发给同事')
  await comeBack()
  await comeBack()
  await reopen(app)
  expect(checked()).toEqual(['C转发给同事'])

  saveElsewhere(1, [1, 2], '锁屏')
  await comeBack({ isOffline: true })
  connect()
  await toAnswerCard()
  await app.answered()
  await app.press('暂存')
  await app.sees('暂存成功')
  expect(storedValues()).toEqual([2, [1, 2], '锁屏'])
})

test('an exam that was answered on another device can be handed in, also after a return without a network', async () => {
  const { app, storedValues, saveElsewhere, comeBack, connect } = await openTwice()
  saveElsewhere(0, [0], '锁屏')
  await comeBack({ isOffline: true })
  connect()
  await toAnswerCard()
  await app.answered()
  await app.press('交卷并查看结果')
  await app.sees('提交成功')
  expect(storedValues()).toEqual([0, [0], '锁屏'])
})

test('a save is sent at once, also while the answers of another device are awaited', async () => {
  const { app, answers } = await openTwice()
  await app.press('按要求回复')
  answers[detail] = held<undefined>().respond
  document.dispatchEvent(new Event('visibilitychange'))
  await toAnswerCard()
  await app.press('暂存')
  await app.sees('暂存成功')
  expect(sentValues(app)).toEqual([[0, '', '']])
})

test('a response without questions after a return costs no answer', async () => {
  const { app, answers, connect } = await openTwice()
  await app.press('按要求回复')
  answers[detail] = () => ok(null)
  document.dispatchEvent(new Event('visibilitychange'))
  await app.answered()
  connect()
  await reopen(app)
  expect(checked()).toEqual(['A按要求回复'])
})

test('a lost save, or a text typed and deleted, is no newer answer than that of another device', async () => {
  const { app, answers, storedValues, saveElsewhere, comeBack, connect } = await openTwice()
  await app.press('按要求回复')
  saveElsewhere(2, [0], '锁屏')
  answers[add] = () => new Error('offline')
  await comeBack({ isOffline: true })
  await next()
  await next()
  await app.type('请输入你的回答', '锁')
  await app.type('请输入你的回答', '')
  await next()
  await app.press('暂存')
  await app.sees('网络异常')
  delete answers[add]
  connect()
  await next()
  await app.answered()
  await app.press('暂存')
  await app.sees('暂存成功')
  expect(storedValues()).toEqual([2, [0], '锁屏'])
})

test('the answers of another device also count when they come after the answer card has opened', async () => {
  const { app, answers, storedValues, saveElsewhere } = await openTwice()
  await app.press('按要求回复')
  saveElsewhere('', [0], '锁屏')
  const { waiting, respond } = held<undefined>()
  answers[detail] = respond
  document.dispatchEvent(new Event('visibilitychange'))
  await toAnswerCard()
  await app.sees('第3题未答')
  await app.until(() => waiting.length > 0, 'the request of the return')
  waiting[0](undefined)
  await app.sees('第3题已答')
  await app.press('暂存')
  await app.sees('暂存成功')
  expect(storedValues()).toEqual([0, [0], '锁屏'])
})

test.each<[change: string, (items: QuestionItem[]) => QuestionItem[]]>([
  ['rewords', items => items.map(item => ({ ...item, controlValue: { ...item.controlValue, title: '新的题目' } }))],
  ['drops', items => items.slice(0, 1)],
])('a text that is being typed stays when the author %s its question, also until that is back', async (_, change) => {
  const { app, answers, connect } = await openTwice()
  await next()
  await next()
  await app.type('请输入你的回答', '锁定电脑屏幕')
  const questionnaire = requestAs('staff', app.office)(detail, { id: 'q1' })
  const controlValue = JSON.stringify(change(JSON.parse(questionnaire.controlValue)))
  answers[detail] = () => ok({ ...questionnaire, controlValue })
  document.dispatchEvent(new Event('visibilitychange'))
  await app.answered()
  expect(app.value('请输入你的回答')).toBe('锁定电脑屏幕')
  connect()
  await reopen(app)
  await next()
  await next()
  expect(app.value('请输入你的回答')).toBe('锁定电脑屏幕')
})

test('an answer outlives a save that is sent while its question is missing', async () => {
  const { app, answers, connect } = await openTwice()
  await app.press('按要求回复')
  const questionnaire = requestAs('staff', app.office)(detail, { id: 'q1' })
  const controlValue = JSON.stringify(JSON.parse(questionnaire.controlValue).slice(1))
  answers[detail] = () => ok({ ...questionnaire, controlValue })
  await reopen(app, '多选题')
  await next()
  await next()
  await app.press('暂存')
  await app.until(() => !app.stack().length, 'the page to close')
  connect()
  app.push('QuestionSurveyDetailPage', { questionnaireId: 'q1', status: 0 })
  await app.sees('单选题')
  expect(checked()).toEqual(['A按要求回复'])
})

test('an answer that is given in the reopened exam while a save is under way outlives its response', async () => {
  const { app, answers } = await openTwice()
  const { waiting, respond } = held<undefined>()
  answers[add] = respond
  await app.press('按要求回复')
  await toAnswerCard()
  await app.press('暂存')
  await app.until(() => waiting.length > 0, 'the save')
  await app.back()
  await app.until(() => !app.stack().length, 'the page to close')
  app.push('QuestionSurveyDetailPage', { questionnaireId: 'q1', status: 0 })
  await app.press('转发给同事')
  waiting[0](undefined)
  await app.sees('暂存成功')
  await reopen(app)
  expect(checked()).toEqual(['C转发给同事'])
})

test('an exam that opens once without questions, and once without a network, loses no answer', async () => {
  const { app, answers, comeBack } = await openTwice()
  await app.press('按要求回复')
  answers[detail] = () => ok({ title: '没有题目的考试', controlValue: null })
  await reopen(app, '没有题目的考试')
  await comeBack()
  answers[detail] = () => new Error('offline')
  await reopen(app, '点我重试')
  await comeBack()
  // Going back can request the answers of another device, too.
  await app.press('返回')
  await app.answered()
  await app.press('继续答题')
  await reopen(app)
  expect(checked()).toEqual(['A按要求回复'])
})

test('a refused save keeps the page with its answers', async () => {
  const app = await open('q5', 3, { answers: { [add]: () => refuse('问卷已撤回') } })
  expect(checked()).toEqual(['B一般'])
  await toAnswerCard()
  await app.press('交卷并查看结果')
  await app.press('确定')
  await app.sees('问卷已撤回')
  await previous()
  await previous()
  expect(checked()).toEqual(['B一般'])
  await previous()
  await app.sees('题就完成问卷啦！')
  await app.press('继续答题')
  // Only an unfinished questionnaire asks on the way out.
  await app.press('返回')
  await app.until(() => !app.stack().length, 'the page to close')
})

test('after the deadline nothing is sent', async () => {
  const app = await open('q4')
  await toAnswerCard()
  await app.press('暂存')
  await app.sees('提交时间已截止')
  expect(app.shows('答题卡')).toBe(false)
  expect(app.sent(add)).toEqual([])
})

test('a review shows the correct answers, judges without regard to order, and changes nothing', async () => {
  const app = await open('q6', 1, { os: 'ios' })
  await app.press('转发给同事')
  expect(checked()).toEqual(['A按要求回复'])
  expect(verdict()).toBe('正确答案：B(很遗憾，你答错了。你的答案:A)')
  await previous()
  await next()
  expect(verdict()).toBe('正确答案： A C(恭喜你，你答对了.)')
  await next()
  await app.sees('锁定电脑屏幕，收好涉密文件。')
  expect(document.querySelector('textarea')?.readOnly).toBe(true)
  await next()
  await app.press('问卷说明')
  await app.sees('李建国')
  expect(['答题卡', '继续答题'].filter(app.shows)).toEqual([])
})

test('a questionnaire that cannot be read says so, and can be left', async () => {
  const answers = { [detail]: () => ok({ title: '坏问卷', controlValue: '[{' }) }
  const app = await openScreen('QuestionSurveyDetailPage', { questionnaireId: 'q1', status: 0 }, { answers })
  await app.sees('问卷数据异常')
  await app.press('返回')
  await app.press('确定退出')
  await app.until(() => !app.stack().length, 'the page to close')
})
