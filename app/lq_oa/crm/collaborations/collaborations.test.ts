import { expect, test } from 'vitest'
import { openScreen } from '../../../../test/app'

const teamworkSave = 'v1/Crm/TeamworkSave'

test('a collaboration needs a person, a matter and a share up to 100', async () => {
  const app = await openScreen('ProjectDetailPage', { id: 'project1' })
  await app.press('协同')
  await app.press('协同人')
  await app.sees('陈思远')
  app.willPickPeople()
  await app.press('协同人')
  await app.isGone('陈思远')
  await app.press('提交')
  await app.sees('请选择协同人')
  app.willPickPeople('王雨桐')
  await app.press('协同人')
  await app.sees('王雨桐')
  await app.press('提交')
  await app.sees('请输入协同事项')
  await app.type('协同事项', '写方案 ')
  await app.press('提交')
  await app.sees('请输入业绩让利')

  const shares = [
    ['100', '100'],
    ['100.5', '100'],
    ['1.2.3', '1.23'],
    ['12.34', '1.23'],
    ['.5', '5'],
    ['1..5a', '1.5'],
    ['0', '0'],
  ]
  for (const [typed, shown] of shares) {
    await app.type('业绩让利', typed)
    await app.until(() => app.value('业绩让利') === shown, `"${typed}" as "${shown}"`)
  }
  await app.sees('请输入数值100以内')
  await app.press('提交')
  await app.sees('2条')
  expect(app.sent(teamworkSave)).toEqual([{ projectId: 'project1', userId: 'u5', content: '写方案 ', percentage: '0' }])
})

test('an edit and a deletion reach the project', async () => {
  const app = await openScreen('ProjectDetailPage', { id: 'project1' })
  await app.press('郑文博')
  await app.sees('12.5%')
  await app.press('编辑')
  app.willPickPeople('王雨桐')
  await app.press('协同人')
  await app.sees('王雨桐')
  await app.type('协同事项', '只管合同')
  await app.press('提交')
  await app.isOn('CollaborativeDetailPage')
  await app.sees('只管合同')
  expect(app.sent(teamworkSave)).toEqual([
    { projectId: 'project1', teamworkId: 'teamwork1', userId: 'u5', content: '只管合同', percentage: '12.5' },
  ])
  await app.press('返回')
  await app.press('王雨桐')

  await app.press('删除此协同')
  await app.sees('0条')
  expect(app.sent('v1/Crm/TeamworkDelete')).toEqual([{ id: 'teamwork1' }])
})
