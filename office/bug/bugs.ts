/*
 * Keeps the bugs in memory and carries out their changes of state. Adding, resolving and closing
 * all end in `change`, which sets the fields and puts an entry at the top of the history, so
 * neither happens without the other. It doesn't check whether a step is allowed; callers do that
 * first. A new list starts with sample bugs, which pass through the same methods with times in the
 * past.
 */
import dayjs from 'dayjs'
import type { Person } from '../company.ts'
import { type DemandStore, now } from '../demand/store.ts'
import { sampleFile } from '../files.ts'

/**
 * The numbers start at 1 without gaps, and office/bug.ts relies on that when it picks a status
 * name by position.
 */
export const BugStatus = { active: 1, resolved: 2, closed: 3 } as const

/** What the bug form sends. */
export interface BugFields {
  title: string
  productId: string
  versionId?: string
  moduleId?: string
  parentDemandId?: string
  testPlanId?: string
  devPlanId?: string
  userId?: string
  testStage: number
  bugType?: number
  bugLevel: number
  priority?: number
  system?: string
  browser?: string
  endTime?: string
  content?: string
  remark?: string
  fileList: string[]
}

/**
 * Types don't exist at run time, so the names are listed again for saving an edit. A field added
 * to `BugFields` has to be added here too; the compiler doesn't notice one that is left out.
 */
export const bugFields: (keyof BugFields)[] = [
  'title',
  'productId',
  'versionId',
  'moduleId',
  'parentDemandId',
  'testPlanId',
  'devPlanId',
  'userId',
  'testStage',
  'bugType',
  'bugLevel',
  'priority',
  'system',
  'browser',
  'endTime',
  'content',
  'remark',
  'fileList',
]

export interface Bug extends BugFields {
  id: string
  bugNo: string
  bugStatus: number
  creator: string
  createTime: string
  resolveUserName?: string
  resolveTime?: string
  resolveScheme?: number
  closeUserName?: string
  closeTime?: string
  /** Newest first. */
  recordList: { userName: string; operateTypeName: { name: string }; createTime: string; instructions: string }[]
}

/** The company's bugs, newest first, and what moves them on. */
export function newBugs(store: DemandStore) {
  // Goes up and never down, so the id of a deleted bug isn't given out again.
  let count = 0
  const bugs = {
    all: [] as Bug[],

    change(bug: Bug, me: Person, fields: Partial<Bug>, name: string, instructions: string, createTime = now()) {
      // Copies undefined values as well, which is how `close` empties the assignee.
      Object.assign(bug, fields)
      bug.recordList.unshift({ userName: me.realName, operateTypeName: { name }, createTime, instructions })
    },

    add(fields: BugFields, me: Person, createTime = now()) {
      count += 1
      // The first bug becomes bug1 with the number BUG1001.
      const own = { id: `bug${count}`, bugNo: `BUG${1000 + count}`, creator: me.userId, createTime }
      // The order matters: `own` and the status come after the form's fields, so a request can't
      // choose its id, creator or status. Priority comes before them and is just a default.
      const bug: Bug = { priority: 0, ...fields, ...own, bugStatus: BugStatus.active, recordList: [] }
      bugs.all.unshift(bug)
      // No fields to set; this writes the first entry of the history.
      bugs.change(bug, me, {}, '创建', `<p>创建了“${bug.title}”</p>`, createTime)
      return bug
    },

    resolve(bug: Bug, me: Person, fields: Partial<Bug>, remark: string, time = now()) {
      // A resolve time from the form wins over the present one, while the history entry still gets
      // `time`.
      const resolution = { ...fields, resolveUserName: me.realName, resolveTime: fields.resolveTime || time }
      bugs.change(bug, me, { ...resolution, bugStatus: BugStatus.resolved }, '解决', remark || '解决了bug', time)
    },

    close(bug: Bug, me: Person, remark: string, time = now()) {
      const closing = { bugStatus: BugStatus.closed, userId: undefined, closeUserName: me.realName, closeTime: time }
      bugs.change(bug, me, closing, '关闭', remark || '关闭了bug', time)
    },
  }
  seed(bugs, store)
  return bugs
}

type Bugs = {
  add(fields: BugFields, me: Person, createTime: string): Bug
  resolve(bug: Bug, me: Person, fields: Partial<Bug>, remark: string, time: string): void
  close(bug: Bug, me: Person, remark: string, time: string): void
}

const ago = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD 10:15:00')

function seed(bugs: Bugs, { company }: DemandStore) {
  // Takes the first, fourth and seventh person, so the company needs at least seven people before
  // its bugs are created.
  const [lin, developer, tester] = [0, 3, 6].map(i => company.people[i])
  const report = (title: string, me: Person, days: number, more: Partial<BugFields>) =>
    bugs.add({ title, productId: 'product1', testStage: 1, bugLevel: 3, fileList: [], ...more }, me, ago(days))
  const ofRedesign = {
    versionId: 'version1',
    moduleId: 'module1',
    parentDemandId: 'demand5',
    testPlanId: 'test3',
    devPlanId: 'develop3',
    userId: developer.userId,
  }

  // Reported from the oldest to the newest, 4 days ago down to 1, because `add` puts each bug on
  // top.
  const closed = report('审批列表下拉刷新后出现重复数据', tester, 4, { ...ofRedesign, bugLevel: 2, priority: 2 })
  bugs.resolve(closed, developer, { resolveScheme: 4 }, '刷新时页码没有归零，已修复', ago(3))
  bugs.close(closed, tester, '回归通过', ago(2))
  const resolved = report('审批详情的时间显示为英文', lin, 3, { ...ofRedesign, bugType: 2, priority: 3 })
  bugs.resolve(resolved, developer, { resolveScheme: 4, userId: lin.userId }, '已改用中文日期格式', ago(2))
  report('门户订单导出的Excel缺少表头', lin, 2, { productId: 'product2', versionId: 'version3', testStage: 3 })
  report('上传附件后提交审批闪退', tester, 1, {
    ...ofRedesign,
    moduleId: 'module4',
    bugLevel: 1,
    priority: 1,
    bugType: 1,
    system: 'Android',
    browser: 'Chrome',
    endTime: dayjs().add(2, 'day').format('YYYY-MM-DD'),
    content: '<p>1. 发起请假申请；</p><p>2. 上传两张照片后点击<b>提交</b>，应用退出。</p>',
    remark: '<p>只在照片大于10MB时出现。</p>',
    fileList: [sampleFile(company, '闪退截图.png')],
  })
}
