/** Signs in as the person whom `npm start` names, up to the home of the organisation. */
export async function signIn({ press, type, sees }, password = 'lanque123') {
  await type('请输入手机号', '13800000001')
  await type('请输入密码', password)
  await press('登录')
  await press('同意并登录')
  if (password === 'lanque123') await sees('工作台')
}

/** Opens the preview's page for shared blocks with only this one on it. */
export async function openBlock(page, only, more = {}) {
  const address = new URL(page.url())
  for (const [name, value] of Object.entries({ route: 'Blocks', params: JSON.stringify({ only }), ...more }))
    address.searchParams.set(name, value)
  await page.goto(address.href)
}
