/*
 * Answers two searches of the address book, one for colleagues and one for contacts in other
 * companies. Colleagues are read from the company at each request, while the outside contacts are
 * built once from the lines above and don't change.
 */
import type { Company } from './company.ts'
import { type Paths, pageOf } from './protocol.ts'

/** People of other companies whom this one works with. */
const outside = [
  '周志强 广东省 采购部 采购经理 深圳明锐电子有限公司',
  '黄丽华 广东省 财务部 财务主管 广州远航物流有限公司',
  '徐静 浙江省 市场部 市场总监 杭州云栖软件有限公司',
  '马东升 江苏省 生产部 厂长 苏州精工机械厂',
  '罗敏 四川省 客服部 客服主管 成都天府通讯有限公司',
  '梁家辉 广东省 技术部 工程师 深圳明锐电子有限公司',
  '宋雅琴 北京市 法务部 律师 北京正言律师事务所',
  '唐子墨 上海市 设计部 设计总监 上海知白设计有限公司',
  '韩雪梅 山东省 仓储部 仓储经理 青岛海联仓储有限公司',
  '冯国栋 湖北省 售后部 售后经理 武汉长江电器有限公司',
  '邓晓燕 湖南省 人事部 招聘主管 长沙星城人力有限公司',
  '曹建军 福建省 销售部 大区经理 厦门鹭岛贸易有限公司',
]

export function contactPaths(company: Company): { paths: Paths } {
  // The parts of a line are split at spaces and read by position, so none of them may contain a
  // space.
  const contacts = outside.map((line, i) => {
    const [userName, provinceName, deptName, positionName, enterprise] = line.split(' ')
    const mobile = `1370000${String(2001 + i)}`
    return {
      userName,
      provinceName,
      deptName,
      positionName,
      mobile,
      email: `contact${i + 1}@partner.example`,
      enterprise,
    }
  })
  // Colleagues are those who have the caller's current company anywhere among theirs. A missing
  // keyword finds everybody, since each text includes the empty one.
  return {
    paths: {
      'v1/AddressBook/GetUsersAddressBooks': ({ query }, me) =>
        pageOf(
          company.people
            .filter(
              ({ tenantIds, realName }) =>
                tenantIds.includes(me.tenantIds[0]) && realName.includes(query.keyWord ?? ''),
            )
            .map(({ realName, mobile, deptName, positionName, email }) => {
              // A `Person` has no province, so all colleagues get the same one.
              return { realName, mobile, provinceName: '浙江省', deptName, positionName, email }
            }),
          { pageIndex: Number(query.pageIndex), pageSize: Number(query.pageSize) },
        ),
      'v1/AddressBook/GetAddressBookList': ({ body }) =>
        pageOf(
          contacts.filter(({ userName, enterprise }) => (userName + enterprise).includes(body.keyWord ?? '')),
          body,
        ),
    },
  }
}
