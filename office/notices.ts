/*
 * Serves the company's notices: their categories, a list that can be narrowed to one category, and
 * the full text of a single notice with its attachments. The notices are built once, when
 * noticePaths is called, and are dated back from that moment. The list and the single notice both
 * go through noticesFor, so nobody can open a notice that their list would not show.
 */
import dayjs from 'dayjs'
import { type Company, isAtLanque, type Person } from './company.ts'
import { addressOf, sampleFile } from './files.ts'
import { ok, type Paths, pageOf, refuse } from './protocol.ts'

/**
 * The texts below refer to a category by its position here, from 0, while requests use its id. A
 * new category therefore belongs at the end.
 */
const categories = [
  { id: 'c1', categoryName: '行政通知' },
  { id: 'c2', categoryName: '人事任免' },
  { id: 'c3', categoryName: '培训活动' },
]

/** None names a season or a date: the notices are dated back from today. */
const texts = [
  ['节假日值班安排', 0, '法定节假日期间实行轮流值班。请各部门提前安排好值班人员，离开前关闭电源和门窗。'],
  ['关于调整上下班时间的通知', 0, '自下月起，上班时间调整为 9:00，下班时间调整为 18:00，午休一个半小时。'],
  ['吴承宇任研发部技术总监', 1, '经公司研究决定，任命吴承宇为研发部技术总监，全面负责研发部工作，任命自即日起生效。'],
  ['新员工入职培训报名', 2, '本期培训为期两天，内容包括公司制度、办公系统的使用和信息安全，请在周五前报名。'],
  [
    '消防演习通知：请全体员工于本周三下午三点到一楼广场集合并服从现场疏导人员的安排',
    0,
    '演习期间电梯停用，请从楼梯有序离开。',
  ],
  ['年度体检预约开始', 0, '体检在市第一医院进行，请通过部门文员预约日期，当天空腹前往。'],
  ['办公区无线网络升级', 0, '本周六凌晨升级无线网络，期间可能短暂断网。'],
  ['差旅报销标准调整', 0, '一线城市住宿标准调整为每晚 500 元，自下月起执行。'],
  ['王雨桐兼任用户研究组组长', 1, '王雨桐即日起兼任用户研究组组长，原有职责不变。'],
  ['信息安全专题讲座', 2, '讲座在三楼大会议室举行，请各部门至少派两人参加。'],
  ['地下车库车位登记', 0, '需要固定车位的同事请向行政部登记车牌号。'],
  ['会议室预约规则更新', 0, '预约后十五分钟内无人使用的会议室将自动释放。'],
  ['项目管理经验分享会', 2, '产品部将分享需求排期和风险管理的做法，欢迎参加。'],
  ['员工食堂增设晚餐', 0, '工作日 18:00 至 19:30 供应晚餐，凭工牌就餐。'],
  ['郑文博任华南区客户负责人', 1, '郑文博即日起负责华南区客户的开发与维护。'],
  ['固定资产盘点安排', 0, '请核对名下的电脑和显示器，如有出入请联系行政部。'],
  ['急救知识培训招募', 2, '培训内容包括心肺复苏和除颤仪的使用，限二十人。'],
  ['访客登记流程调整', 0, '访客须由接待人提前登记，并在前台领取访客证。'],
  ['办公用品领用时间调整', 0, '办公用品改为每周二、周四下午领用。'],
  ['通勤班车新增东线', 0, '东线班车 8:10 从地铁站发车，18:20 从公司返回。'],
  ['何静怡兼任费用审核专员', 1, '各部门的报销单据即日起由何静怡统一审核。'],
  ['羽毛球俱乐部招新', 2, '俱乐部每周四晚活动，场地和用球由公司提供。'],
  ['快递收发点迁至一楼', 0, '收发点已迁至一楼大厅东侧，请及时取件。'],
  ['更换新版工牌', 0, '请携带旧工牌到行政部换领，门禁权限保持不变。'],
  ['商务写作课程开放', 2, '课程共四讲，可在文档中心查阅讲义。'],
  ['打印机改为刷卡取件', 0, '提交打印后，可在任意一台打印机上刷工牌取件。'],
] as const

/**
 * The text is put in as it stands, so it has to be valid as HTML. The greeting, the contact table
 * and the signature are the same for each notice.
 */
const page = (text: string) =>
  `<p style="font-size: 16px">各位同事：</p><p style="font-size: 16px">${text}</p><table border="1" cellpadding="6" style="border-collapse:collapse"><tr><th>部门</th><th>联系人</th></tr><tr><td>行政部</td><td>李建国</td></tr></table><p style="text-align:right">行政部</p>`

export function noticePaths(company: Company): { paths: Paths } {
  // The newest ones first, pinned ones before them.
  const notices = texts.map(([noticeTitle, category, text], i) => {
    // The position in texts decides the id, the date and the pinning. The first notice is 1 day
    // old, the second 5 and the last of the 26 is 101. The two pinned ones are also the newest, so
    // no sorting is needed.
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
      files: i === 0 ? ['值班安排.png', '通知全文.docx'] : [],
    }
  })
  // The form for the list: it leaves out the content and the files, and gives the category by its
  // name alone.
  const shown = ({ category, content, files, ...notice }: (typeof notices)[number]) => ({
    ...notice,
    categoryName: category.categoryName,
  })
  // People for whom isAtLanque is false get an empty list, and with it a refusal for any single
  // notice.
  const noticesFor = (me: Person) => (isAtLanque(me) ? notices : [])
  return {
    paths: {
      'v1/Notices/GetCategoryNameList': () => ok(categories),
      'v1/Notices/GetNoticeList': ({ body }, me) =>
        pageOf(
          noticesFor(me)
            .filter(({ category }) => !body.categoryId || category.id === body.categoryId)
            .map(shown),
          body,
        ),
      'v1/Notices/GetNotice'({ body, base = '' }, me) {
        const notice = noticesFor(me).find(({ noticeId }) => noticeId === body.noticeId)
        if (!notice) return refuse('公告不存在或已删除')
        const attachFiles = notice.files.map(name => {
          // Works for names with a single dot: 值班安排.png gives 值班安排 and png. With a second dot, the
          // rest would be lost.
          const [fileName, extName] = name.split('.')
          // sampleFile adds a file on first use and finds it by name later, so opening the notice
          // again gives the same id and stores no second copy.
          return { fileName, extName, filePath: addressOf(base, sampleFile(company, name), name), size: 36 }
        })
        // The content must be added again, because shown has removed it.
        return ok({ ...shown(notice), content: notice.content, attachFiles })
      },
    },
  }
}
