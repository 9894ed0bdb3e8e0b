/*
 * A form for one suggestion, used both to add and to edit. The values start from `itemDic` if
 * there is one, without loading anything, and `submit` checks them and sends them to one address
 * for both cases.
 */
import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { type UploadedFile, uploaded } from '../../core/host/files'
import { fileIdList } from '../../core/text/formats'
import { boxRow } from '../blocks/formRows'
import { chosenOption } from '../chosenOption'

interface Values {
  content: string
  optimizeStatus?: number
  files: UploadedFile[]
}

/**
 * '否' has the value 0, so a plain `!` test, as used for `content`, would reject it as unanswered.
 */
const adoptionOptions = [
  [1, '是'],
  [0, '否'],
] as const

/** Adds a suggestion, or edits the one in `itemDic`. */
export default class Ev_DesignProposal extends FormPage<'Ev_DesignProposal', Values> {
  /**
   * Without an `itemDic` the destructuring falls back to an empty object, and every field gets its
   * blank start.
   */
  override initialValues(): Values {
    const { content, optimizeStatusName, attachFiles } = this.params.itemDic ?? {}
    return {
      content: content ?? '',
      optimizeStatus: chosenOption(adoptionOptions, optimizeStatusName),
      files: attachFiles?.map(uploaded) ?? [],
    }
  }

  private submit = () => {
    const { itemDic, dataDic } = this.params
    const { content, optimizeStatus, files } = this.values
    save(this, {
      url: 'AddUpdateDemandOptimize',
      check: [[!content, '请输入方案建议内容'], ...this.blank('optimizeStatus')],
      // `id` is undefined for a new suggestion and set for an edit. Without files `fileList` is
      // undefined rather than an empty list.
      body: () => ({
        id: itemDic?.id,
        demandPlanId: dataDic?.demandPlanId,
        content,
        optimizeStatus,
        fileList: files.length ? fileIdList(files) : undefined,
      }),
      after: ['toast', 'leave', 'callback'],
    })
  }

  override title() {
    return this.params.itemDic ? '编辑建议' : '新建建议'
  }

  override rows(): Rows<Values> {
    return [
      { as: 'info', label: '需求名称:', value: this.params.dataDic?.planName },
      boxRow('content', '方案建议内容', true),
      { as: 'radio', field: 'optimizeStatus', label: '是否采纳:', options: adoptionOptions, star: true },
      { as: 'files', field: 'files', label: '附件:' },
    ]
  }

  override buttons(): Button[] {
    return [['保存', this.submit]]
  }
}
