import md5 from 'blueimp-md5'
import dayjs from 'dayjs'
import type { Company, Person } from './company.ts'
import { ok, type Paths, refuse } from './protocol.ts'

/** Who can sign in. `npm start` names the first one. */
export const accounts = {
  /** Works in two companies. */
  staff: { phone: '13800000001', password: 'lanque123', name: '林晓岚' },
  personal: { phone: '13800000002', password: 'lanque123', name: '周小满' },
  /** Has a weak password and is asked to change it. */
  weak: { phone: '13800000003', password: '123456', name: '赵一鸣' },
  /** Decides after 林晓岚, and on what she applies for. */
  lead: { phone: '13900000014', password: 'lanque123', name: '吴承宇' },
  /** Decides after 吴承宇 in fixed flows, and hands out the company's devices. */
  manager: { phone: '13900000012', password: 'lanque123', name: '李建国' },
}

/** The code in the captcha image, and the one that would come by SMS. */
export const pictureCode = '3721'
export const smsCode = '123456'

/** Opens the protected documents. */
export const documentPassword = '888888'

/** The code of a free device, for the scanner. */
export const freeDeviceCode = '860000000000013'

const colleagues = [
  '陈思远 研发部 前端工程师',
  '王雨桐 产品部 产品经理',
  '李建国 行政部 公司管理员',
  '孙可欣 测试部 测试工程师',
  '吴承宇 研发部 技术总监',
  '郑文博 市场部 客户经理',
  '何静怡 财务部 会计',
  '沈佳宁 仓储部 仓管员',
  '许强 工程部 安装工程师',
  '高雅文 工程部 巡检员',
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
    // The tester is still on probation.
    const joinTime =
      positionName === '测试工程师' ? dayjs().subtract(80, 'day').format('YYYY-MM-DD') : `2022-0${1 + (i % 9)}-15`
    company.add({
      realName,
      deptName,
      positionName,
      joinTime,
      mobile: `1390000001${i}`,
      password: md5(staff.password),
    })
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

  const tenantsOf = (person: Person) => company.tenants.filter(({ tenantId }) => person.tenantIds.includes(tenantId))

  /** Some screens send the password as typed, others its digest. */
  const isPasswordOf = (person: Person, given: string) =>
    [person.password, md5(person.password)].includes(given) || person.password === md5(given)

  const setPassword = (person: Person, password: string, message: string) => {
    Object.assign(person, { password, passwordLevel: 1 })
    company.signOutAll(person)
    return ok(null, message)
  }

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
      'v1/login/FindForgotPasswordUpdate': ({ body }) => {
        const person = company.byPhone(body.phone)
        if (!person) return refuse('该手机号未注册')
        return body.smsCode === smsCode ? setPassword(person, body.password, '密码重置成功') : refuse('短信验证码错误')
      },
      'v1/Version/GetAppVersion': () =>
        ok({ versionNumber: 1, describe: '', isMandatoryUpdate: false, downloadAddress: '' }),
    },
    paths: {
      'v1/user/info': ({ query }, me) => {
        const person = query.userid ? company.people.find(({ userId }) => userId === query.userid) : me
        if (!person) return refuse('用户不存在')
        const { password, passwordLevel, tenantIds, ...user } = person
        const tenant = company.tenantOf(person)
        return ok({ ...user, companyName: tenant?.tenantName, tenantId: tenant?.tenantId, partJobs: [] })
      },
      'v1/user/updatepwd': ({ body }, me) =>
        body.OldPassword === me.password ? setPassword(me, body.Password, '密码修改成功') : refuse('当前密码不正确'),
      'v1/user/updateemail': ({ body }, me) => {
        if (!isPasswordOf(me, body.password)) return refuse('当前密码不正确')
        me.email = body.email
        return ok()
      },
      'v1/user/UserCancellation': ({ body }, me) => {
        if (body.UserName !== me.mobile || !isPasswordOf(me, body.Password)) return refuse('账号或密码错误')
        company.signOutAll(me)
        company.people.splice(company.people.indexOf(me), 1)
        return ok()
      },
      'v1/user/GetUserTenant': (_call, me) =>
        ok(tenantsOf(me).map(({ tenantId, tenantName }) => ({ tenantId, tenantName }))),
      'v1/login/PersonalCreateEnterpriseTenant': ({ body }, me) => {
        if (!body.companyName?.trim() || !body.businessLicense) return refuse('请完善企业资料')
        if (company.tenants.some(({ tenantName }) => tenantName === body.companyName)) return refuse('该企业名称已存在')
        const tenantId = `t${company.tenants.length}`
        company.tenants.push({ tenantId, tenantName: body.companyName, organizationType: 2 })
        me.tenantIds.push(tenantId)
        return ok({ tenantId })
      },
      'v1/user/SwitchTenantLogin': ({ body }, me) => {
        if (!me.tenantIds.includes(body.TenantId)) return refuse('您不在该企业中')
        me.tenantIds = [body.TenantId, ...me.tenantIds.filter(id => id !== body.TenantId)]
        const { organizationType } = company.tenantOf(me) ?? {}
        return ok({ token: company.signIn(me), organizationType, id: me.userId })
      },
      'v1/login/AccountTenantStatus': (_call, me) =>
        ok({
          enterpriseTenant: company.tenants.some(
            ({ tenantId, organizationType }) => organizationType !== 1 && me.tenantIds.includes(tenantId),
          ),
        }),
      // With this token the web pages of other products identify the user.
      'v1/login/FrontToken': ({ body }, me) =>
        body.account === me.mobile ? ok(`${body.platform}-${me.userId}`) : refuse('账号不存在'),
      'v1/login/loginout': ({ headers }) => {
        company.signOut(headers.authorization)
        return ok()
      },
    },
  }
}
