/*
 * Serves the adding, editing and deleting of products, versions and modules, and the list of
 * products. `pathsOf` builds the three paths of a kind from its name and a `Kind`, which supplies
 * the rules that differ: fields, refusals, where names must be unique, and what blocks deletion.
 * Changes go straight into the store's own lists, so other users of the store see them at once.
 */
import type { Company, Person } from './company.ts'
import { type DemandStore, demandStore, now } from './demand/store.ts'
import type { Module, Version } from './demand/types.ts'
import { type Call, ok, type Paths, pageOf, refuse } from './protocol.ts'

/** Products, versions and modules are changed here. The lists that screens choose from are in demand/pool.ts. */

interface Entry {
  id: string
  name: string
}

/** A kind of entry: where it is kept, what a save sets, and why the service would refuse. */
interface Kind<E extends Entry> {
  noun: string
  all: E[]
  /** `old` is the entry that an edit changes. */
  fields(body: Call['body'], me: Person, old?: E): Omit<E, 'id'>
  refusal(entry: E): string | false
  /** Two entries in one place can't share a name. */
  placeOf(entry: E): string
  isInUse(entry: E): boolean
}

/**
 * `name` serves twice: 'Product' gives the path v1/Demand/AddProduct and, in lower case, the
 * argument for a new id.
 */
function pathsOf<E extends Entry>(store: DemandStore, name: string, kind: Kind<E>): Paths {
  const { noun, all, placeOf } = kind
  const find = (id: unknown) => all.find(entry => entry.id === id)

  function keep({ body }: Call, me: Person, old?: E) {
    const entry = { id: old?.id ?? store.newId(name.toLowerCase()), ...kind.fields(body, me, old) } as E
    // Leaves out the entry being edited, which may keep its own name.
    const isTaken = all.some(other => other !== old && other.name === entry.name && placeOf(other) === placeOf(entry))
    // The first reason found is the one reported: an empty name, then the rule of the kind, then a
    // name already taken.
    const refusal = (!entry.name && `${noun}名称不能为空`) || kind.refusal(entry) || (isTaken && `${noun}名称已存在`)
    if (refusal) return refuse(refusal)
    // Changes the object in place, so fields that the form doesn't set survive.
    if (old) Object.assign(old, entry)
    else all.unshift(entry)
    return ok(null, '保存成功')
  }

  return {
    [`v1/Demand/Add${name}`]: (call, me) => keep(call, me),
    [`v1/Demand/Edit${name}`](call, me) {
      const old = find(call.body.id)
      return old ? keep(call, me, old) : refuse(`${noun}不存在`)
    },
    [`v1/Demand/Del${name}`]({ body }) {
      const entry = find(body.id)
      if (!entry) return refuse(`${noun}不存在`)
      if (kind.isInUse(entry)) return refuse(`该${noun}下还有内容，不能删除`)
      // Has to cut from the array itself. A filtered copy would leave the store's list unchanged.
      all.splice(all.indexOf(entry), 1)
      return ok(null, '删除成功')
    },
  }
}

export function cataloguePaths(company: Company): { paths: Paths } {
  const store = demandStore(company)
  const leadIn = ({ userList = [] }: { userList?: { userId: string; userType: number }[] }, userType: number) =>
    userList.find(lead => lead.userType === userType)?.userId ?? ''
  // Counts up through the parents: a top module is 1, its child 2, a grandchild 3. A module below
  // that would be 4 and is refused. The count ends where no parent is found.
  const levelOf = (module?: Module): number => (module ? 1 + levelOf(store.module(module.parentId)) : 0)
  const lacksProduct = ({ productId }: { productId: string }) => !store.product(productId) && '所属产品不存在'

  return {
    paths: {
      'v1/Demand/ProductList': ({ body }) =>
        pageOf(
          store.products.map(({ projectUserId, userId, ...product }) => ({
            ...product,
            projectUserName: store.nameOf(projectUserId),
            projectUserNameIdList: [{ id: projectUserId, name: store.nameOf(projectUserId) }],
            userName: store.nameOf(userId),
            userNameIdList: [{ id: userId, name: store.nameOf(userId) }],
          })),
          body,
        ),
      ...pathsOf(store, 'Product', {
        noun: '产品',
        all: store.products,
        fields: body => ({
          name: body.name,
          describe: body.describe,
          projectUserId: leadIn(body, 1),
          userId: leadIn(body, 2),
        }),
        refusal: ({ projectUserId, userId }) =>
          !(store.nameOf(projectUserId) && store.nameOf(userId)) && '负责人不存在',
        // The same place for all products, so a product name is unique in the whole store.
        placeOf: () => '',
        isInUse: ({ id }) => [...store.plans, ...store.versions, ...store.modules].some(one => one.productId === id),
      }),
      ...pathsOf<Version>(store, 'Version', {
        noun: '版本',
        all: store.versions,
        fields: ({ productId, name, describe }) => ({ productId, name, describe }),
        refusal: lacksProduct,
        // Two products may each have a version of the same name.
        placeOf: ({ productId }) => productId,
        isInUse: ({ id }) => store.plans.some(plan => plan.versionId === id),
      }),
      ...pathsOf(store, 'Module', {
        noun: '模块',
        all: store.modules,
        fields(body, me, old) {
          // An edit keeps the product and parent that the module has, whatever the request says.
          // Modules therefore can't be moved, and no edit can make one its own ancestor, which
          // would keep `levelOf` from ending.
          const { productId, parentId } = old ?? body
          return { productId, parentId, name: body.name, reviser: me.realName, reviseTime: now() }
        },
        refusal: module =>
          lacksProduct(module) ||
          (!!module.parentId && !store.module(module.parentId) && '上级模块不存在') ||
          (levelOf(module) > 3 && '模块最多三级'),
        placeOf: ({ productId, parentId }) => `${productId} ${parentId}`,
        // Child modules and plans both refer to the module by id and would be left pointing at
        // nothing.
        isInUse: ({ id }) =>
          store.modules.some(child => child.parentId === id) || store.plans.some(plan => plan.moduleId === id),
      }),
    },
  }
}
