import { choices } from '../../core/host/pick'
import { fileIdList } from '../../core/text/formats'
import { photosRow, wheelOf } from '../form/commonRows'
import { BugResolveScheme } from '../shared/codes'
import { type ActionSettings, type ActionValues, assigneeRow, BugActionForm } from './BugActionForm'

export default class Ev_solveBug extends BugActionForm<'Ev_solveBug'> {
  settings: ActionSettings = {
    word: '解决',
    url: 'ResolveDemandBug',
    rows: [
      {
        as: 'choice',
        field: 'scheme',
        label: '请选择方案:',
        placeholder: '请选择方案',
        star: true,
        from: wheelOf(BugResolveScheme),
      },
      {
        as: 'choice',
        field: 'version',
        label: '请选择版本:',
        placeholder: '请选择版本',
        star: true,
        from: choices.version,
        by: 'search',
        title: '',
        overlay: false,
      },
      { as: 'date', field: 'resolveTime', label: '解决日期', placeholder: '请选择解决时间', mode: 'datetime' },
      assigneeRow,
      photosRow,
    ],
    check: ({ scheme, version, assignee }) => [
      [!scheme, '请选择方案'],
      [!version, '请选择版本'],
      [!assignee.length, '请选择指派人'],
    ],
    body: ({ scheme, version, resolveTime = '', assignee, files }) => ({
      resolveScheme: scheme?.id,
      resolveVersion: version?.id,
      resolveTime,
      userId: assignee[0].id,
      fileList: fileIdList(files),
    }),
  }

  /** A resolved bug goes back to its reporter, unless the user names somebody else. */
  override initialValues(): ActionValues {
    const { productId, itemDic } = this.params
    const assignee = itemDic?.creator ? [{ id: itemDic.creator, name: itemDic.createUserName ?? '' }] : []
    return { ...super.initialValues(), product: { id: productId }, assignee }
  }
}
