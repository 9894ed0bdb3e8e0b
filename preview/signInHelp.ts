import '@fontsource-variable/noto-sans-sc'
import { accounts, documentPassword, freeDeviceCode, pictureCode, smsCode } from '../office/accounts'

const roles = [
  [accounts.staff, '企业员工'],
  [accounts.lead, '下一级审批人'],
  [accounts.manager, '再下一级审批人、公司管理员'],
  [accounts.personal, '个人账号'],
] as const

/** Stands beside the phone on a wide screen: who can sign in, and which codes and passwords the samples want. */
export function signInHelp() {
  const help = document.createElement('aside')
  help.className = 'help'
  const rows = roles.map(
    ([{ name, phone, password }, role]) =>
      `<p><small>${name} · ${role}</small>手机号 <b>${phone}</b> 密码 <b>${password}</b></p>`,
  )
  const withAi = new URL(location.href)
  const showsAi = ['false', '0'].includes(withAi.searchParams.get('ios_check') ?? '')
  withAi.searchParams.set('ios_check', 'false')
  help.innerHTML = `<h1>用这些账号登录预览</h1>${rows.join('')}
    <p><small>验证码</small>图片 <b>${pictureCode}</b> 短信 <b>${smsCode}</b></p>
    <p><small>加密文档的密码</small><b>${documentPassword}</b></p>
    <p><small>扫码领用设备时输入</small><b>${freeDeviceCode}</b></p>
    ${showsAi ? '' : `<p><a href="${withAi.search}">显示 AI 入口</a></p>`}
    <p><small>Esc 键是手机的返回键</small></p>`
  return help
}
