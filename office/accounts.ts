import md5 from 'blueimp-md5'
import type { Company, Person } from './company.ts'
import { ok, type Paths, refuse } from './office.ts'

/** Who can sign in. `npm start` names the first one. */
export const accounts = {
  /** Works in two companies. */
  staff: { phone: '13800000001', password: 'lanque123', name: '林晓岚' },
  personal: { phone: '13800000002', password: 'lanque123', name: '周小满' },
  /** Gets told to choose a better password. */
  weak: { phone: '13800000003', password: '123456', name: '赵一鸣' },
}

/** What the stand-in draws into its picture, and what it would send by SMS. */
export const pictureCode = '3721'
export const smsCode = '123456'

const colleagues = [
  '陈思远 研发部 前端工程师',
  '王雨桐 产品部 产品经理',
  '李建国 行政部 行政主管',
  '孙可欣 测试部 测试工程师',
  '吴承宇 研发部 技术总监',
  '郑文博 市场部 客户经理',
  '何静怡 财务部 会计',
]

export function accountPaths(company: Company): { open: Paths; paths: Paths } {
  const { staff, personal, weak } = accounts
  company.add({
    realName: staff.name,
    mobile: staff.phone,
    password: md5(staff.password),
    email: 'xiaolan@lanque.example',
    deptName: '产品部',
    positionName: '项目经理',
    tenantIds: ['t1', 't2'],
  })
  company.add({ realName: personal.name, mobile: personal.phone, password: md5(personal.password), tenantIds: ['p1'] })
  company.add({
    realName: weak.name,
    mobile: weak.phone,
    password: weak.password,
    passwordLevel: 0,
    deptName: '仓储部',
    positionName: '仓管员',
  })
  colleagues.forEach((line, i) => {
    const [realName, deptName, positionName] = line.split(' ')
    company.add({ realName, deptName, positionName, mobile: `1390000001${i}`, password: md5(staff.password) })
  })

  const signIn = (person: Person) => {
    const tenant = company.tenantOf(person)
    return ok({
      id: person.userId,
      token: company.signIn(person),
      tenantId: tenant?.tenantId ?? '',
      organizationType: tenant?.organizationType ?? 1,
      realName: person.realName,
    })
  }
  const unknown = { status: 2, message: '账号不存在', data: null }
  const sendSms: Paths[string] = ({ body }) =>
    body.imgCode === pictureCode ? ok(null, `验证码已发送：${smsCode}`) : refuse('图形验证码错误')

  return {
    open: {
      'v1/PreLogin': ({ body }) => {
        const person = company.byPhone(body.UserName)
        return person ? ok({ passwordLevel: person.passwordLevel }) : unknown
      },
      'v1/login': ({ body }) => {
        const person = company.byPhone(body.UserName)
        if (!person) return unknown
        return person.password === body.Password ? signIn(person) : refuse('账号或密码错误')
      },
      'v1/LoginBySms': ({ body }) => {
        const person = company.byPhone(body.mobile)
        if (!person) return unknown
        return body.smsCode === smsCode ? signIn(person) : refuse('短信验证码错误')
      },
      'v1/login/CreateTenantByPersonal': ({ body }) => {
        if (body.smsCode !== smsCode) return refuse('短信验证码错误')
        if (company.byPhone(body.mobile)) return refuse('该手机号已注册')
        const realName = `用户${body.mobile.slice(-4)}`
        const tenantId = `p${company.tenants.length}`
        company.tenants.push({ tenantId, tenantName: `${realName}的个人空间`, organizationType: 1 })
        return signIn(company.add({ realName, mobile: body.mobile, password: body.password, tenantIds: [tenantId] }))
      },
      'v1/login/FindForgotPasswordSmsImageCode': () => ({
        type: 'image/svg+xml',
        raw: `<svg xmlns="http://www.w3.org/2000/svg" width="133" height="60"><rect width="133" height="60" fill="#eef4fd"/><path d="M0 40Q40 5 70 30T133 18" stroke="#9cc2f7" fill="none" stroke-width="2"/><text x="20" y="42" font-size="34" font-family="monospace" letter-spacing="6" fill="#4692f6">${pictureCode}</text></svg>`,
      }),
      'v1/login/SendSms': sendSms,
      'v1/login/FindForgotPasswordSendSms': sendSms,
      'v1/Version/GetAppVersion': () =>
        ok({ versionNumber: 1, describe: '', isMandatoryUpdate: false, downloadAddress: '' }),
    },
    paths: {
      'v1/user/info': (_call, me) => {
        const { password, passwordLevel, tenantIds, ...user } = me
        const tenant = company.tenantOf(me)
        return ok({ ...user, companyName: tenant?.tenantName, tenantId: tenant?.tenantId, partJobs: [] })
      },
      'v1/login/AccountTenantStatus': (_call, me) =>
        ok({
          enterpriseTenant: company.tenants.some(
            ({ tenantId, organizationType }) => organizationType !== 1 && me.tenantIds.includes(tenantId),
          ),
        }),
      'v1/login/loginout': ({ headers }) => {
        company.signOut(headers.authorization)
        return ok()
      },
    },
  }
}
