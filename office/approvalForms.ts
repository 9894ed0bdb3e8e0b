import dayjs from 'dayjs'
import type { Person } from './company.ts'
import { lookup } from './protocol.ts'

/** One filled control: its kind, its label or the code of a chosen type, and what was filled in. */
type Control = [controlType: number, title: string | number, value: unknown]

export interface Process {
  name: string
  type: string
  /** The process names every approver; otherwise each approver picks the next. */
  isFixed?: boolean
  /** 90: rows of an outside application, 1 to 7: rows of a module. */
  systemType?: number
  /**
   * The form as somebody filled it in; the company has sample applications of the processes that have one. Texts come by
   * `which`: 0 waits for 林晓岚's decision, 1 is her own, 2 one more colleague's.
   */
  filled?(me: Person, which: number): Control[] | object
  /** What the attachment controls hold. */
  files?: string[]
  /** What an approver has added when agreeing. */
  added?: object
}

const day = (ahead: number, time = '') => dayjs().add(ahead, 'day').format('YYYY-MM-DD') + (time && ` ${time}`)
/** Five working days ago, when the gate of the company's time clock failed. */
const pastWorkday = (time: string) => day(-[6, 7, 7, 7, 7, 7, 5][dayjs().day()], time)
/** Days from today until the next Monday. */
const monday = (8 - dayjs().day()) % 7 || 7
/** Starts `after` days after that Monday. Each kind of absence has its own days, so that none overlap. */
const period = (after: number, from = '09:00', to = '18:00', days = 1) => ({
  startDate: day(monday + after, from),
  endDate: day(monday + after + days - 1, to),
})
/** Stands for the address of a file, which depends on where the service runs. */
const file = (name: string) => `{${name}}`
const who = ({ realName, positionName }: Person) => ({ realName, positionName })
const days = (count: number) => count * 450

const fairs = ['北京', '广州', '深圳']

/** Every kind of form that the app knows, by the id of its process. Sample applications have that in their ids. */
const table = {
  purchase: {
    name: '办公用品采购',
    type: '行政',
    filled: (_me, which) => [
      [1, '采购事项', ['人体工学椅 2 把', '便携投影仪 1 台', '双屏支架 4 个'][which]],
      [
        2,
        '采购说明',
        [
          '研发部下周有两位新同事入职，现有座椅不够。\n希望与现有型号一致，方便统一保修。',
          '到客户现场演示时使用，现有的一台已经报修。\n请选能直接连接手机的型号。',
          '前端组的显示器需要并排摆放。',
        ][which],
      ],
      [3, '预算金额', ['1680', '1899', '760'][which]],
      [4, '紧急程度', '一般'],
      [5, '附带资料', '报价单，合同'],
      [6, '付款方式', ''],
      [7, '期望到货', day(5, '10:00')],
      [8, '试用期间', period(0, '09:00', '18:00', 12)],
      [9, '报价附件', ''],
    ],
    files: ['报价单.png', '采购合同（含售后条款及三年保修说明）盖章扫描件.pdf'],
  },
  leave: {
    name: '请假申请',
    type: '人事',
    isFixed: true,
    filled: (_me, which) => [
      [
        10,
        3,
        {
          ...period(0, '09:00', '18:00', 2),
          hour: days(2),
          leaveTimes: {
            totalTime: days(7),
            usedTime: 1080,
            remainingTime: days(7) - 1080,
            expireTime: `${day(monday).slice(0, 4)}-12-31`,
          },
        },
      ],
      [
        2,
        '请假事由',
        [
          '回老家参加家人的婚礼，手头工作已交接给同组同事。',
          '陪父母体检，评审会改到周三。',
          '搬家，两天内可以电话联系。',
        ][which],
      ],
    ],
  },
  out: {
    name: '外出申请',
    type: '人事',
    isFixed: true,
    filled: (_me, which) => [
      [11, 1, { ...period(2, '13:30', '16:00'), hour: 150 }],
      [1, '外出地点', ['良渚检测中心', '滨江区客户现场'][which]],
    ],
  },
  overtime: {
    name: '加班申请',
    type: '人事',
    isFixed: true,
    filled: () => [[12, 2, { ...period(5, '09:00', '17:30'), hour: 480 }]],
  },
  rest: {
    name: '调休申请',
    type: '人事',
    isFixed: true,
    filled: () => [
      [
        13,
        1,
        {
          ...period(3, '13:30'),
          hour: 270,
          daysOffSet: 4,
          overTimes: { totalTime: 960, usedTime: 300, remainingTime: 660 },
        },
      ],
    ],
  },
  punch: {
    name: '补卡申请',
    type: '考勤',
    isFixed: true,
    filled: ({ userId }) => [
      [14, '补卡', { userId, timeList: ['09:00', '18:00'].map(pastWorkday), remark: '门禁故障，当天没能打卡。' }],
    ],
  },
  cancel: {
    name: '销假申请',
    type: '考勤',
    isFixed: true,
    filled: () => [[15, '销假', { type: 2, ...period(1, '13:30') }]],
  },
  regular: {
    name: '转正申请',
    type: '人事',
    isFixed: true,
    filled: me => [
      [
        21,
        '转正',
        { ...who(me), startDate: me.joinTime, endDate: dayjs(me.joinTime).add(90, 'day').format('YYYY-MM-DD') },
      ],
    ],
  },
  resign: {
    name: '离职申请',
    type: '人事',
    isFixed: true,
    filled: (me, which) => [
      [
        22,
        '1',
        {
          ...who(me),
          startDate: me.joinTime,
          endDate: day(30),
          remark: ['因家庭原因需要回原籍发展，感谢公司的培养。', '家人调往外地工作，需要一起搬家。'][which],
        },
      ],
    ],
  },
  expense: {
    name: '费用报销',
    type: '财务',
    filled: (me, which) => [
      [
        32,
        '费用报销',
        {
          ...who(me),
          moneyList: [
            { purpose: ['客户来访工作餐', '评审会场地'][which], money: ['268.5', '600'][which] },
            { purpose: ['打车（机场往返）', '打印评审材料'][which], money: ['174', '45.8'][which] },
          ],
        },
      ],
    ],
    files: ['发票.png'],
  },
  travel: {
    name: '差旅报销',
    type: '财务',
    // A fair on the last weekend but one.
    filled: (me, which) => [
      [
        33,
        '差旅报销',
        {
          ...who(me),
          startDate: day(monday - 16, '09:00'),
          endDate: day(monday - 15, '18:00'),
          purpose: `${fairs[which]}展会布展与客户拜访`,
          totalNumberDays: 2,
          moneyList: [
            {
              date: day(monday - 16),
              place: `杭州 - ${fairs[which]}`,
              numberDays: '1',
              airfare: '420',
              transport: '0',
              trafficCity: '35.5',
              accommodation: '300',
              business: '100',
              saving: '0',
              other: '0',
            },
            {
              date: day(monday - 15),
              place: `${fairs[which]} - 杭州`,
              numberDays: '1',
              airfare: '0',
              transport: '793',
              trafficCity: '28',
              accommodation: '0',
              business: '50',
              saving: '40',
              other: '12.06',
            },
          ],
        },
      ],
    ],
  },
  car: {
    name: '用车申请',
    type: '行政',
    isFixed: true,
    filled: (me, which) => [
      [
        43,
        '用车',
        {
          startTime: day(monday + 4 - which, '08:30'),
          endTime: day(monday + 4 - which, '17:30'),
          origin: '公司总部',
          destination: ['萧山工厂', '良渚仓库', '临平客户现场'][which],
          takeNumber: '3',
          passenger: `${me.realName}、孙可欣、郑文博`,
          reason: ['到工厂验收首批样机', '给新仓库送巡检仪', '安装门禁设备'][which],
        },
      ],
    ],
    added: {
      plateNumber: '浙A·K7718',
      carId: 'car2',
      driverId: 'u5',
      driverMobile: '13900000011',
      driverName: '王雨桐',
    },
  },
  project: {
    name: '项目立项',
    type: '项目',
    filled: (_me, which) => [
      [
        70,
        '立项材料',
        {
          title: ['翠湖茶业门店巡检', '青禾智慧工厂一期'][which],
          content: ['二十家门店的巡检和整改跟踪。', '产线数据采集与看板，工期四个月。'][which],
          customName: ['翠湖茶业有限公司', '青禾机械制造厂'][which],
          fileList: [],
        },
      ],
    ],
  },
  demand: {
    name: '需求申请',
    type: '产品',
    isFixed: true,
    filled: (_me, which) => [
      [
        60,
        '需求附件',
        {
          title: ['考勤月报支持按部门导出', '审批记录支持批量导出', '公告阅读情况支持导出'][which],
          content: '在列表页增加“导出”，表头与附件中的模板一致。',
          background: [
            '财务每月手工合并十几张表，容易出错。',
            '季度审计时需要逐条截图。',
            '行政部要统计哪些部门还没有看过公告。',
          ][which],
          expectTime: day(20, '18:00'),
          fileList: [{ id: '1', name: '导出模板.png', path: file('导出模板.png'), size: 86, sizeStr: '83.98KB' }],
        },
      ],
    ],
    added: {
      ApprovalDesc: '先支持 Excel，PDF 放到下一版。',
      userIdList: ['u4', 'u7'],
      planTime: day(15),
      demandUserList: [{ title: '陈思远' }, { title: '孙可欣' }],
    },
  },
  signing: {
    name: '合同签约',
    type: '项目',
    filled: (_me, which) => [
      [
        71,
        '合同附件',
        {
          title: ['海纳冷库监控合同', '明德校园访客系统合同'][which],
          content: ['合同总额 22 万元，验收后付清。', '合同总额 68 万元，分三期付款。'][which],
          customName: ['海纳水产有限公司', '明德教育集团'][which],
          fileList: [{ id: '1', name: '合同终稿.pdf', path: file('合同终稿.pdf'), size: 1240, sizeStr: '1.18MB' }],
        },
      ],
    ],
  },
  golive: { name: '上线验收', type: '项目', isFixed: true },
  clue: {
    name: '客户线索转移',
    type: '客户',
    systemType: 1,
    filled: (_me, which) => ({
      contentList: [
        { key: '客户名称', value: ['江畔酒店管理公司', '华南精密仪器有限公司'][which] },
        { key: '转移原因', value: '负责区域调整' },
        { key: '备注', value: '' },
      ],
      fileList: { key: '相关图片', value: [{ fileName: '门店照片.png', filePath: file('门店照片.png') }] },
    }),
  },
  outside: {
    name: '供应商准入',
    type: '外部应用',
    systemType: 90,
    filled: (_me, which) => [
      { Key: '供应商', Value: ['杭州**蓝图**包装有限公司', '绍兴**锦绣**纸品有限公司'][which] },
      {
        Key: '审核说明',
        Value:
          '### 资质情况\n\n1. 营业执照**有效**\n2. 近三年无 ~~重大~~ 处罚\n\n> 由采购部现场核验\n\n| 项目 | 得分 |\n| --- | --- |\n| 质量 | 92 |\n| 交期 | 88 |\n\n有疑问请联系[采购部](mailto:purchase@lanque.example)，编号 `GYS-2031`。',
      },
      { Key: '补充说明', Value: '' },
    ],
  },
} satisfies Record<string, Process>

export type ProcessId = keyof typeof table
export const processes: Record<ProcessId, Process> = lookup(table)
