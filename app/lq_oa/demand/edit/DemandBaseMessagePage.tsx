import { FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { assignManStr } from '../../core/text/formats'
import { planTypeOf } from '../shared/forms/planValues'

/** The basic fields of a plan, read-only. */
export default class DemandBaseMessagePage extends FormPage<'DemandBaseMessagePage', object> {
  override initialValues() {
    return {}
  }

  override title() {
    return '基本信息'
  }

  override rows(): Rows<object> {
    const plan = this.params.dataDic ?? { id: '' }
    const facts = {
      需求类型: planTypeOf(plan),
      所属产品: plan.productName,
      所属模块: plan.moduleName,
      优先级: plan.priority || '',
      负责人: plan.userName,
      开发人员: assignManStr(plan.developUserNameIdList),
      所属版本: plan.versionName,
    }
    return Object.entries(facts).map(([label, value]) => ({ as: 'info', label, value }))
  }
}
