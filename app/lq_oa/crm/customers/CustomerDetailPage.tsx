import { Actions } from '../../components/page/Actions'
import type { AppEvent } from '../../core/events'
import { push } from '../../core/navigation/navigation'
import { CrmDetail } from '../blocks/CrmDetail'
import { CompanyCard, ContactCard, CountedCard, LinkRow } from '../blocks/cards'
import type { CrmCustomer } from '../records'

export default class CustomerDetailPage extends CrmDetail<'CustomerDetailPage', CrmCustomer> {
  override title = '客户详情'
  override url = 'CustomerInfo' as const
  override reloadOn: AppEvent[] = ['refresh_customer_detail']

  override edit(dataDic: CrmCustomer) {
    push('EditCustomerPage', { dataDic })
  }

  override renderCards(customer: CrmCustomer) {
    const run = this.whenCurrent(() => push('AddProjectPage', { itemDic: customer }))
    return (
      <>
        <CompanyCard company={customer} />
        <ContactCard company={customer} />
        <CountedCard
          label="负责项目"
          list={customer.projects}
          unit="单"
          button={<Actions as="row" items={[{ text: '新建项目', run }]} />}
        >
          {customer.projects?.map(({ projectId: id, title, createTime }, i) => (
            <LinkRow
              key={`${id}.${i}`}
              text={title}
              time={createTime}
              onPress={() => push('ProjectDetailPage', { id })}
            />
          ))}
        </CountedCard>
      </>
    )
  }
}
