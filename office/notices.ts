import dayjs from 'dayjs'
import type { Company } from './company.ts'
import { addressOf, sampleFile } from './files.ts'
import { ok, type Paths, pageOf, refuse } from './protocol.ts'

const categories = [
  { id: 'c1', categoryName: '行政通知' },
  { id: 'c2', categoryName: '人事任免' },
  { id: 'c3', categoryName: '培训活动' },
]

const texts = [
  ['国庆节放假安排', 0, '10 月 1 日至 7 日放假，8 日正常上班。请各部门提前安排好值班人员，离开前关闭电源和门窗。'],
  ['关于调整上下班时间的通知', 0, '自下月起，上班时间调整为 9:00，下班时间调整为 18:00，午休一个半小时。'],
  ['吴承宇任研发部技术总监', 1, '经公司研究决定，任命吴承宇为研发部技术总监，全面负责研发部工作，任命自即日起生效。'],
  ['新员工入职培训报名', 2, '本期培训为期两天，内容包括公司制度、办公系统的使用和信息安全，请在周五前报名。'],
  [
    '消防演习通知：请全体员工于本周三下午三点到一楼广场集合并服从现场疏导人员的安排',
    0,
    '演习期间电梯停用，请从楼梯有序离开。',
  ],
  ['年度体检预约开始', 0, '体检在市第一医院进行，请通过部门文员预约日期，当天空腹前往。'],
] as const

const page = (text: string) =>
  `<p style="font-size: 16px">各位同事：</p><p style="font-size: 16px">${text}</p><table border="1" cellpadding="6" style="border-collapse:collapse"><tr><th>部门</th><th>联系人</th></tr><tr><td>行政部</td><td>李建国</td></tr></table><p style="text-align:right">行政部</p>`

export function noticePaths(company: Company): { paths: Paths } {
  // The newest ones first, pinned ones before them.
  const notices = Array.from({ length: 26 }, (_, i) => {
    const [noticeTitle, category, text] = texts[i % texts.length]
    return {
      noticeId: `n${i + 1}`,
      noticeTitle,
      isTop: i < 2,
      reviseTime: dayjs()
        .subtract(i * 4 + 1, 'day')
        .format('YYYY-MM-DD 10:30'),
      reviserName: '李建国',
      category: categories[category],
      content: page(text),
      files: i % 3 ? [] : ['值班安排.png', '通知全文.docx'],
    }
  })
  const shown = ({ category, content, files, ...notice }: (typeof notices)[number]) => ({
    ...notice,
    categoryName: category.categoryName,
  })
  return {
    paths: {
      'v1/Notices/GetCategoryNameList': () => ok(categories),
      'v1/Notices/GetNoticeList': ({ body }) =>
        pageOf(notices.filter(({ category }) => !body.categoryId || category.id === body.categoryId).map(shown), body),
      'v1/Notices/GetNotice'({ body, base = '' }) {
        const notice = notices.find(({ noticeId }) => noticeId === body.noticeId)
        if (!notice) return refuse('公告不存在或已删除')
        const attachFiles = notice.files.map(name => {
          const [fileName, extName] = name.split('.')
          return { fileName, extName, filePath: addressOf(base, sampleFile(company, name), name), size: 36 }
        })
        return ok({ ...shown(notice), content: notice.content, attachFiles })
      },
    },
  }
}
