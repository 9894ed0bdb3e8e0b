/*
 * Fills a new store with sample clues, projects, customers, summaries and a teamwork. Projects go
 * in first, through addProject, which also creates the customers of those at status 3 or above.
 * Then the sample applications are replayed through follow, which finds their projects by the ids
 * given in applied. The later steps rely on ids that the first one produced, such as customer2 and
 * project1, so the order of the records matters.
 */
import dayjs from 'dayjs'
import { sampleFile } from '../files.ts'
import { melody } from './melody.ts'
import type { CrmStore } from './store.ts'

/**
 * Takes the day from the current date but the time from the argument, so times within a day stay
 * fixed between runs.
 */
const daysAgo = (days: number, time = '10:30:00') => `${dayjs().subtract(days, 'day').format('YYYY-MM-DD')} ${time}`

/** Id, status, company, industry, business, contact and post, project name, demand. Those in the pool have no owner. */
const records = [
  'done2 9 云帆跨境电商有限公司 电子商务 家居用品出口 韩雪 运营总监 云帆海外仓系统 海外仓库存与订单同步，客户预算取消。',
  'done1 8 南粤冷链物流有限公司 物流 冷链仓储与配送 梁志强 信息部经理 南粤司机考勤 三百名司机的外勤打卡与里程统计。',
  'running1 7 南粤冷链物流有限公司 物流 冷链仓储与配送 梁志强 信息部经理 南粤车辆定位二期 为八十辆冷藏车加装定位终端，接入温度告警。',
  'signed1 6 明德教育集团 教育 民办中小学 许文静 行政校长 明德校园办公平台 五个校区的请假、用印和报修审批。',
  'project3 4 海纳水产有限公司 批发 冷冻水产 陈海生 副总经理 海纳冷库监控 六座冷库的温度告警与巡检。',
  'project2 4 明德教育集团 教育 民办中小学 许文静 行政校长 明德校园访客系统 访客预约、核验和离校提醒。',
  'project1 3 华南精密仪器有限公司 制造业 实验室仪器 邓海燕 采购经理 华南精密售后工单 售后工程师的派单、回访与备件领用。',
  'clue3 1 翠湖茶业有限公司 零售 茶叶连锁门店 沈茗 运营经理 翠湖茶业门店巡检 二十家门店的巡检和整改跟踪。',
  'clue2 1 青禾机械制造厂 制造业 农机零部件 高建军 生产副总 青禾智慧工厂一期 产线数据采集与看板，工期四个月。',
  'clue1 0 绿洲物业服务有限公司 物业管理 住宅与写字楼物业 冯丽 人事经理 - 十二个小区的保安排班与巡检打卡，希望下季度上线。',
  'pool2 0 百味餐饮连锁 餐饮 粤式快餐 罗永康 营运总监 - 四十家门店的排班和跨店支援。',
  'pool1 0 星河建筑设计院 建筑设计 公共建筑设计 唐一凡 办公室主任 - 图纸会签和用印审批改到手机上办理。',
]

/**
 * Chosen by the length of the company's name: ten characters give 10 % 3 = 1, the second address.
 * Records of the same company therefore share one.
 */
const addresses = [
  '广东 广州市 天河区 科韵路16号',
  '广东 深圳市 南山区 科技园南路8号 B座12层',
  '广东 佛山市 顺德区 工业大道21号',
]

/** The sample applications for approval that belong to some of the records. */
const applied: Record<string, object> = {
  clue2: { applyId: 'my-project' },
  clue3: { applyId: 'project' },
  project2: { signApplyId: 'my-signing' },
  project3: { signApplyId: 'signing' },
}

export function seed(store: CrmStore) {
  const { company } = store
  // A name that nobody has falls back to the first person, so the result is defined as long as the
  // company has people.
  const person = (name: string) => company.people.find(({ realName }) => realName === name) ?? company.people[0]

  // addProject puts new records at the front, so the array runs from oldest to newest. The first
  // is dated 100 days back, the twelfth 100 - 8 * 11 = 12.
  for (const [i, record] of records.entries()) {
    // Splits at single spaces, so no part of a record may contain one; a dash holds the place of a
    // missing title.
    const [projectId, status, customName, industry, business, contactName, post, title, content] = record.split(' ')
    store.addProject({
      projectId,
      status: Number(status),
      customName,
      industry,
      business,
      address: addresses[customName.length % addresses.length],
      contacts: [{ contactName, post, phone: `1370020${1130 + (contactName.charCodeAt(0) % 800)}` }],
      title: title === '-' ? '' : title,
      content,
      owner: projectId.startsWith('pool') ? undefined : person(projectId.endsWith('3') ? '郑文博' : '林晓岚'),
      fileList: ['clue1', 'project1'].includes(projectId) ? [sampleFile(company, '客户需求清单.png')] : [],
      createTime: daysAgo(100 - 8 * i),
      ...applied[projectId],
    })
  }
  // The store's listeners hear only events that come after they are attached, so applications that
  // exist already are followed by hand.
  for (const application of store.applications.all) store.follow(application)
  // Customer numbers follow the order of the records: the second distinct company at status 3 or
  // above became customer2.
  store
    .customer('customer2')
    ?.contacts.push(...store.withIds([{ contactName: '苏婷', post: '财务', phone: '13700208866' }]))

  // push returns the new length, which is the file's id, because ids count from 1 while the array
  // counts from 0. Forty seconds make 44 + 40 * 8000 = 320044 bytes.
  const recording = String(
    company.files.push({ name: '现场洽谈.wav', type: 'audio/wav', bytes: melody(40), isOpen: false }),
  )
  // The projectId has to equal a record's id above, as shown joins the two by comparing them.
  store.summaries.push(
    {
      summaryId: store.newId('summary'),
      projectId: 'project1',
      followType: 2,
      followTime: daysAgo(3, '14:00:00'),
      content: '到厂演示了派单流程，客户要求增加备件扫码出库，下周提供报价。',
      fileList: [sampleFile(company, '会议白板.png')],
      recordings: [recording],
    },
    {
      summaryId: store.newId('summary'),
      projectId: 'clue1',
      followType: 1,
      followTime: daysAgo(1),
      content: '电话了解了排班规则，约好周五上门。',
      fileList: [],
      recordings: [],
    },
  )
  store.teamworks.push({
    teamworkId: store.newId('teamwork'),
    projectId: 'project1',
    person: person('郑文博'),
    content: '负责商务谈判和合同条款。',
    percentage: 12.5,
    createTime: daysAgo(5),
  })
  return store
}
