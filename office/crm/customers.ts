/*
 * Answers the customer requests: search, details with projects, saving, and adding a project. Each
 * handler gets the store first and refuses an unknown customer before it changes anything.
 */
import { ok, pageOf, refuse, replaced } from '../protocol.ts'
import { type CrmPaths, companyFields, initiated, isAnyBlank } from './store.ts'

const missing = refuse('客户不存在')

export const customerPaths: CrmPaths = {
  'v1/Crm/CustomerPage': ({ customers }, { body }) =>
    pageOf(
      customers.filter(({ customName }) => customName.includes((body.customName ?? '').trim())),
      body,
    ),
  'v1/Crm/CustomerInfo'(store, { body }) {
    const customer = store.customer(body.id)
    const projects = store.projects
      .filter(({ customId }) => customId === body.id)
      .map(({ projectId, title, createTime }) => ({ projectId, title, createTime }))
    return customer ? ok({ ...customer, projects }) : missing
  },
  'v1/Crm/CustomerSave'(store, { body }) {
    const customer = store.customer(body.customId)
    if (!customer) return missing
    // The customer itself is left out, so saving it under an unchanged name works.
    if (store.customers.some(other => other !== customer && other.customName === body.customName))
      return refuse('已有同名客户')
    Object.assign(customer, replaced(body, ...companyFields), { contacts: store.withIds(body.contacts) })
    // Projects carry a copy of the customer's name, which has to follow a renaming.
    for (const project of store.projects)
      if (project.customId === customer.customId) project.customName = body.customName
    return ok(null, '保存成功')
  },
  /** A project of a known customer needs no initiation. */
  'v1/Crm/ProjectSave'(store, { body }, me) {
    const customer = store.customer(body.customId)
    if (!customer) return missing
    if (isAnyBlank(body.title, body.content) || !store.hasFiles(body.fileList)) return refuse('项目内容不完整')
    // Later parts win: the request overrides the customer's fields, and owner and status come
    // last, so the request can't set them.
    store.addProject({ ...customer, ...body, owner: me, status: initiated })
    return ok(null, '保存成功')
  },
}
