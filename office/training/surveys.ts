/*
 * Serves exams and surveys: a list by state, the sheet to fill in, and its saving. Each question
 * carries its right answer in `value`, which also decides its type. `sheetOf` gives a person's
 * current answers, and the list, the score, the open count and the saving all rely on it. A sheet
 * goes from unfinished to temporary, as often as wanted, and then to finished, after which it
 * can't be saved again.
 */
import { type Company, isAtLanque, type Person } from '../company.ts'
import { ok, type Paths, pageOf, refuse } from '../protocol.ts'
import { inDays, matches, now } from './common.ts'

type Value = string | number | number[]

/** A text for an answer makes a free-text question, a number a single choice, a list a multiple choice. */
const question = (title: string, answer: Value, options = '', isMust = 0) => ({
  controlType: typeof answer === 'string' ? 2 : typeof answer === 'number' ? 4 : 5,
  controlValue: { title, optionsStr: options.replaceAll(' ', '\n'), hintText: '请输入你的回答', isMust },
  value: answer,
})

/**
 * In an exam these values are the right answers, as positions counted from 0: 1 is the second
 * choice, and [0, 2] the first and third.
 */
const security = [
  question('收到要求提供账号密码的邮件，应当怎么做？', 1, '按要求回复 报告信息安全员 转发给同事', 1),
  question('下列哪些做法能保护账号？', [0, 2], '定期更换密码 把密码贴在屏幕上 开启短信验证 与同事共用账号'),
  question('离开工位时应当做什么？', '锁定电脑屏幕，收好涉密文件。'),
]
/**
 * In a survey the value only sets the type of question; nothing is scored against it.
 */
const canteen = [
  question('你每周在食堂吃几次午餐？', 0, '每天 三到四次 一到两次 从不', 1),
  question('你希望增加哪些菜品？', [], '面食 轻食 川湘菜 水果'),
  question('其他建议', ''),
]
const courses = [
  question('上季度的培训对工作有帮助吗？', 0, '很有帮助 有一些 没有', 1),
  question('你希望增加哪些课程？', [], '写作 数据分析 项目管理 急救'),
  question('其他建议', ''),
]
const workplace = [
  question('你对工位的采光和通风满意吗？', 0, '满意 一般 不满意', 1),
  question('哪些地方需要改进？', [], '会议室 茶水间 停车场 电梯'),
  question('其他建议', ''),
]
const outing = [
  question('你希望团建持续多久？', 0, '一天 两天', 1),
  question('你想参加哪些活动？', [], '烧烤 爬山 漂流 骑行'),
  question('其他建议', ''),
]
/**
 * The right answer alternates: 0 for the first question, 1 for the second.
 */
const rules = Array.from({ length: 40 }, (_, i) =>
  question(`《员工手册》第${i + 1}条是否适用于试用期员工？`, i % 2, '适用 不适用'),
)

/**
 * Compared by identity later, so every exam must use this very object and not an equal one.
 */
const [exam, survey] = [
  { value: 2, name: '考试试卷' },
  { value: 1, name: '调查问卷' },
]

const questionnaires = (
  [
    ['信息安全知识考试', exam, 7, security],
    ['食堂满意度调查', survey, 3, canteen],
    ['员工手册四十题', exam, 14, rules],
    ['上季度培训效果调查', survey, -2, courses],
    ['办公环境调查', survey, 10, workplace],
    ['新员工安全考试', exam, -20, security],
    ['团建意向调查', survey, -30, outing],
  ] as const
).map(([title, questionnaireType, days, questions], i) => ({
  id: `q${i + 1}`,
  title,
  questionnaireType,
  days,
  questions,
}))

const State = { finished: 1, unfinished: 2, temporary: 3 }

/**
 * `values` follows the order of the questions, with undefined for one left open.
 */
interface Sheet {
  isComplete: number
  values: (Value | undefined)[]
}

/** What everybody has answered before. */
const earlier: Record<string, Sheet> = {
  q5: { isComplete: State.temporary, values: [1] },
  q6: { isComplete: State.finished, values: [0, [2, 0], '锁屏'] },
  q7: { isComplete: State.finished, values: [0, [1], '最好安排在周五'] },
}

export function surveyPaths(company: Company): Paths {
  const sheets = new Map<string, Sheet>()
  const questionnairesFor = (me: Person) => (isAtLanque(me) ? questionnaires : [])
  // A person's own sheet hides the shared earlier one, so saving q5 changes it for that person
  // alone. `earlier` itself is never written.
  const sheetOf = (id: string, me: Person) =>
    sheets.get(`${me.userId} ${id}`) ?? earlier[id] ?? { isComplete: State.unfinished, values: [] }
  const find = (wanted: string) => questionnaires.find(({ id }) => id === wanted)
  const missing = refuse('问卷不存在或已删除')

  /** Only the choices of an exam are scored. */
  function scoreOf({ id, questions, questionnaireType }: (typeof questionnaires)[number], me: Person) {
    // Wrapping and flattening treats a single choice like a list, and makes a copy, so sorting
    // leaves the stored answer alone. [2, 0] and [0, 2] both become "0,2".
    const sorted = (value?: Value) => String([value].flat().sort())
    const { values } = sheetOf(id, me)
    // Returning an empty list drops a free-text question from the total. For q6 the first choice
    // is wrong (0 for 1) and the second right, so one of two gives 50.
    const results = questions.flatMap(({ controlType, value }, i) =>
      controlType === 2 ? [] : sorted(value) === sorted(values[i]),
    )
    return questionnaireType === exam ? Math.round((100 * results.filter(Boolean).length) / results.length) : 0
  }

  // A temporary sheet no longer counts as open, though it isn't handed in.
  company.questionnaireCount = me =>
    questionnairesFor(me).filter(({ id }) => sheetOf(id, me).isComplete === State.unfinished).length

  return {
    'v1/Training/GetMeQuestionnaireList': ({ body }, me) =>
      pageOf(
        questionnairesFor(me)
          .filter(({ id, title }) => sheetOf(id, me).isComplete === body.isComplete && matches(title, body))
          .map(one => ({
            id: `sheet-${one.id}`,
            questionnaireId: one.id,
            title: one.title,
            questionnaireType: one.questionnaireType,
            score: body.isComplete === State.finished ? scoreOf(one, me) : 0,
            endTime: inDays(one.days, '18:00:00'),
            reviser: '李建国',
          })),
        body,
      ),
    'v1/Training/GetMeQuestionnaire'({ body }, me) {
      const one = find(body.id)
      if (!one) return missing
      const { isComplete, values } = sheetOf(one.id, me)
      // The right answers go out only for a finished exam. In `controlValue` the person's own
      // value, or an empty text, overwrites the right one; without that, the questions would give
      // the solution away.
      const hasAnswers = isComplete === State.finished && one.questionnaireType === exam
      return ok({
        title: one.title,
        desc: '请在截止时间前独立完成。向左滑动进入下一题，最后一题之后可以暂存或交卷。',
        endTime: inDays(one.days, '18:00:00'),
        reviseTime: inDays(one.days - 15),
        controlValue: JSON.stringify(one.questions.map((item, sort) => ({ ...item, sort, value: values[sort] ?? '' }))),
        answerValue: JSON.stringify(hasAnswers ? one.questions : []),
      })
    },
    'v1/Training/AddMeQuestionnaire'({ body }, me) {
      const one = find(body.id)
      if (!one) return missing
      // Only a finished sheet is locked, so a temporary one can be saved again until the deadline.
      if (sheetOf(one.id, me).isComplete === State.finished) return refuse('问卷已提交，不能重复提交')
      if (inDays(one.days, '18:00:00') <= now()) return refuse('问卷已截止')
      // Takes back the list that `GetMeQuestionnaire` sent out and keeps only the values. They are
      // matched by position, so the questions must come back in the same order.
      const values = JSON.parse(body.controlValue).map(({ value }: { value?: Value }) => value)
      // The client chooses the state: 3 keeps the sheet open for changes, 1 closes it.
      sheets.set(`${me.userId} ${one.id}`, { isComplete: body.isComplete, values })
      return ok(null, '提交成功')
    },
  }
}
