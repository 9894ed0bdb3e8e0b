import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { type Button, FormPage } from '../../app/lq_oa/components/form/FormPage'
import type { Row } from '../../app/lq_oa/components/form/FormRows'
import type { BasePage } from '../../app/lq_oa/components/page/BasePage'
import { save } from '../../app/lq_oa/core/api/save'
import type { UploadedFile } from '../../app/lq_oa/core/host/files'
import { fileIdList } from '../../app/lq_oa/core/text/formats'
import { digits } from '../../app/lq_oa/core/text/typing'
import type { BlockSample } from '../Blocks'

const texts = {
  customName: '',
  content: '',
  industry: '',
  detail: '',
  business: '',
  contactName: '',
  post: '',
  phone: '',
}
const clue = { ...texts, region: ['广东省', '广州市', '天河区'], files: [] as UploadedFile[] }
type Clue = typeof clue

const text = (field: keyof typeof texts, label: string): Row<Clue> => ({ field, label, as: 'text', lines: true })

/** A form made of the shared blocks. */
class AddCluePage extends FormPage<never, Clue> {
  override initialValues(): Clue {
    return clue
  }
  override white = true
  override title() {
    return '添加线索'
  }
  override rows(): Row<Clue>[][] {
    return [
      [
        text('customName', '企业名称'),
        text('content', '意向需求'),
        text('industry', '所在行业'),
        { field: 'region', label: '所在区域', as: 'region' },
        text('detail', '详细地址'),
        text('business', '主营业务'),
      ],
      [
        text('contactName', '联系人名'),
        text('post', '联系职务'),
        { field: 'phone', label: '联系电话', as: 'text', keyboard: 'numeric', take: digits(11, '请输入数字类型') },
      ],
      [{ field: 'files', label: '附件:', as: 'files' }],
    ]
  }
  override buttons(): Button[] {
    return [
      [
        '提交',
        () =>
          save(this, {
            url: 'ClueSave',
            check: this.blank(...(Object.keys(texts) as (keyof typeof texts)[])),
            after: ['toast', 'leave', ['refresh_clue_list', {}]],
            body: () => {
              const { region, detail, contactName, post, phone, files, ...rest } = this.values
              return {
                ...rest,
                address: [...region, detail.trim()].join(' '),
                contacts: [{ contactName, post, phone }],
                fileList: fileIdList(files),
              }
            },
          }),
      ],
    ]
  }
}

const products = { list: ['门禁系统', '考勤系统', '审批系统'].map((name, id) => ({ id, name })) }
const plan = {
  id: 'XQ-2024-031',
  product: products.list[0],
  stage: undefined,
  start: '2024-05-06',
  end: '2024-05-10',
  finished: '',
  meeting: '',
  leads: [],
  note: '',
  from: '',
  until: '',
  status: 1,
  share: '12',
  reason: '',
  files: [],
  photos: [{ id: '1', name: '现场照片.docx', path: '/none/现场照片.docx', sizeStr: '1.2MB' }],
  describe: '<p>外勤人员在<b>没有信号</b>的地方也要能打卡，恢复后补传。</p>',
}
type Plan = { [K in keyof typeof plan]: unknown }

class EveryRow extends FormPage<never, Plan> {
  override initialValues(): Plan {
    return plan
  }
  override title() {
    return '各种表单行'
  }
  override right(): [string, () => void] {
    return ['保存', () => this.showToast(JSON.stringify(this.values))]
  }
  override rows(): Row<Plan>[] {
    return [
      { as: 'info', label: '需求名称', value: '外勤打卡支持离线补传', section: true },
      { as: 'gap' },
      { as: 'heading', label: '基本信息' },
      { field: 'id', label: '编号:', as: 'fixed' },
      {
        field: 'product',
        label: '所属产品:',
        star: true,
        as: 'choice',
        from: products,
        by: 'search',
        addVersion: {},
        resets: ['stage'],
      },
      { field: 'stage', label: '阶段:', as: 'choice', from: { list: ['设计', '开发', '测试'] } },
      { field: 'start', to: 'end', label: '计划时间', as: 'period', captions: ['计划开始', '计划结束'], follow: true },
      { field: 'from', to: 'until', label: '验收时间:', as: 'range' },
      {
        field: 'status',
        label: '项目状态',
        as: 'radio',
        options: [
          [1, '履约中'],
          [2, '已完成'],
          [3, '项目取消'],
        ],
      },
      { field: 'share', label: '业绩让利', as: 'text', unit: '%', keyboard: 'numeric' },
      { field: 'finished', label: '完成日期:', as: 'date', disabled: true },
      { field: 'meeting', label: '洽谈时间:', as: 'date', mode: 'datetime', sheet: true },
      { field: 'leads', label: '负责人:', star: true, placeholder: '请选择人员', as: 'people', many: true },
      {
        field: 'note',
        label: '备注:',
        as: 'text',
        lines: 'box',
        placeholder: '请输入备注',
        maxLength: 200,
        counter: true,
      },
      { field: 'reason', label: '变更原因', star: true, as: 'text', section: true },
      { field: 'files', label: '附件:', as: 'files', placeholder: '0' },
      { field: 'photos', label: '附件', as: 'files', section: true, photos: true },
      { field: 'describe', label: '需求描述:', as: 'html' },
    ]
  }
  override buttons(): Button[] {
    return [
      ['取消', () => this.leave(), 'grey'],
      ['确定', () => this.showToast(this.blank('stage', 'leads').find(([isBad]) => isBad)?.[1] ?? '填好了')],
    ]
  }
}

const over = (form: ReactNode) => (page: BasePage) =>
  page.open(() => <View style={StyleSheet.absoluteFill}>{form}</View>)

export default [
  { name: '表单各行', render: () => <EveryRow /> },
  { name: '表单页', open: over(<AddCluePage />) },
] satisfies BlockSample[]
