/*
 * Serves training notices with their deadlines, the record of who completed them, and the video
 * file. Deadlines are stored as days from today and turned into dates at each request, so a notice
 * never gets closer to its end. Completions and read counts live in the closure of
 * `trainingNoticePaths`, which also hands `company` a counter of open trainings that uses the same
 * completions as the list.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { type Company, isAtLanque, type Person } from '../company.ts'
import { addressOf, sampleFile } from '../files.ts'
import { ok, type Paths, pageOf, refuse } from '../protocol.ts'
import { inDays, matches, now } from './common.ts'

const videoPath = 'videos/training.webm'

/** Title, summary, days until the deadline, minutes of reading time, and whether it has a video. */
const trainings = (
  [
    ['消防安全培训', '认识灭火器和疏散路线，学会在火情初起时正确处置。', 5, 1, true],
    ['办公系统使用入门', '十分钟了解考勤、审批和文档中心的用法。', 12, 0, true],
    ['保密制度学习', '哪些资料属于公司秘密，以及如何保管和传递。', 20, 1, false],
    ['差旅报销须知', '出差前的申请、票据的要求和报销的时限。', -3, 2, true],
    ['新员工入职引导', '公司的历史、组织和常用联系人。', -40, 5, true],
  ] as const
).map(([trainingTitle, describe, days, duration, hasVideo], i) => ({
  trainingId: `tr${i + 1}`,
  trainingTitle,
  describe,
  days,
  duration,
  hasVideo,
}))

export function trainingNoticePaths(company: Company): Paths {
  // Holds "userId trainingId", so completing a training counts for one person only.
  const completed = new Set<string>()
  const readCounts = new Map<string, number>()
  // tr5 is done for everybody from the start.
  const isDone = (id: string, me: Person) => id === 'tr5' || completed.has(`${me.userId} ${id}`)
  const find = (id: string) => trainings.find(({ trainingId }) => trainingId === id)
  const missing = refuse('培训不存在或已删除')
  const rowOf = ({ trainingId, trainingTitle, describe, days }: (typeof trainings)[number]) => ({
    trainingId,
    trainingTitle,
    describe,
    isTop: trainingId === 'tr1',
    reviserName: '李建国',
    reviseTime: inDays(days - 25),
    trainingTime: inDays(days, '18:00:00'),
  })

  const trainingsFor = (me: Person) => (isAtLanque(me) ? trainings : [])
  // Set while the table is built; until then `company` lacks this count. Trainings past their
  // deadline still count as open.
  company.trainingCount = me => trainingsFor(me).filter(({ trainingId }) => !isDone(trainingId, me)).length

  return {
    'v1/Training/GetMeTrainingList': ({ body }, me) =>
      pageOf(
        trainingsFor(me)
          .filter(one => isDone(one.trainingId, me) === !!body.isComplete && matches(one.trainingTitle, body))
          .map(rowOf),
        body,
      ),
    'v1/Training/GetTraining'({ body, base = '' }) {
      const training = find(body.trainingId)
      if (!training) return missing
      // Shared by all readers and starting from 36, so the first opening answers 37.
      const readCount = (readCounts.get(body.trainingId) ?? 36) + 1
      readCounts.set(body.trainingId, readCount)
      const names = training.trainingId === 'tr1' ? ['疏散路线图.png', '消防安全手册.pdf'] : []
      return ok({
        ...rowOf(training),
        readCount,
        duration: training.duration,
        content: `<p>${training.describe}学完后请点击页面底部的按钮提交。</p>`,
        videoUrl: training.hasVideo ? [base + videoPath] : [],
        attachFiles: names.map(name => {
          // Works for names with exactly one dot; a second one would cut the extension short.
          const [fileName, extName] = name.split('.')
          return { fileName, extName, filePath: addressOf(base, sampleFile(company, name), name), size: 20480 }
        }),
      })
    },
    'v1/Training/CompleteTraining'({ body }, me) {
      const training = find(body.trainingId)
      if (!training) return missing
      // Both are texts of the same format, so comparing them as text compares the times. The
      // moment of the deadline itself is already too late.
      if (rowOf(training).trainingTime <= now()) return refuse('培训已截止')
      completed.add(`${me.userId} ${body.trainingId}`)
      return ok(null, '培训已完成')
    },
    // Made by `npm run video`.
    [videoPath]: () => ({ type: 'video/webm', raw: readFileSync(join(import.meta.dirname, 'training.webm')) }),
  }
}
