import { type FormView, hours, lines, named, period } from './formRows'

/** How each typed form is read, by its `controlType`. */
export const typedForms: Record<number, FormView> = {
  11: {
    rows: [
      ['外出类型', named('eBusinessTripType')],
      ['外出时长', hours('hour')],
      ['起止时间', period],
    ],
  },
  14: {
    rows: [
      ['打卡记录', lines('timeList')],
      ['申请原因', 'remark'],
    ],
  },
  70: {
    blank: '无',
    rows: [
      ['项目名称', 'title'],
      ['项目内容', 'content'],
      ['客户名称', 'customName'],
    ],
    files: '附件',
  },
}
