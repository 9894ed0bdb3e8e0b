import '@fontsource-variable/noto-sans-sc'
import { accounts, pictureCode, smsCode } from '../office/accounts'

const roles = [
  [accounts.staff, '企业员工'],
  [accounts.lead, '下一级审批人'],
  [accounts.personal, '个人账号'],
] as const

/** Stands beside the phone on a wide screen: who can sign in. */
export function signInHelp() {
  const help = document.createElement('aside')
  help.className = 'help'
  const rows = roles.map(
    ([{ name, phone, password }, role]) =>
      `<p><small>${name} · ${role}</small>手机号 <b>${phone}</b> 密码 <b>${password}</b></p>`,
  )
  help.innerHTML = `<h1>用这些账号登录预览</h1>${rows.join('')}
    <p><small>验证码</small>图片 <b>${pictureCode}</b> 短信 <b>${smsCode}</b></p>
    <p><small>Esc 键是手机的返回键</small></p>`
  return help
}
