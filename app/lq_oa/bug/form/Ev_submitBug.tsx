import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { type BugValues, bodyOf, bugRows } from './bugForm'

const starred = ['product', 'title', 'testStage']

/** Reports a new bug. It starts empty, wherever it is opened from. */
export default class Ev_submitBug extends FormPage<'Ev_submitBug', BugValues> {
  override initialValues(): BugValues {
    return { title: '', content: '', remark: '', assignee: [], files: [], severity: { id: 3, name: '3' } }
  }

  private completeSubmitBug = () => {
    const { product, testStage, title } = this.values
    save(this, {
      url: 'AddUpdateDemandBug',
      check: [
        [!product, '请选择所属产品'],
        [!testStage, '请选择测试阶段'],
        [!title, '请输入bug标题'],
      ],
      body: () => bodyOf(this.values),
      after: ['toast', 'callback', ['refresh_bugMain_list'], 'leave'],
    })
  }

  override title() {
    return '提bug'
  }

  override rows(): Rows<BugValues> {
    return bugRows.map(row => ({ ...row, star: starred.includes(row.field) }))
  }

  override buttons(): Button[] {
    return [['保存', this.completeSubmitBug]]
  }
}
