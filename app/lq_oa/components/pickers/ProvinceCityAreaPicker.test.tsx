import { expect, test, vi } from 'vitest'
import { openBlock } from '../../../../test/app'
import { ProvinceCityAreaPicker, type RegionAddress } from './ProvinceCityAreaPicker'

const guangdong = { province: '广东省', city: '广州市', area: '天河区' }
const hainan = { province: '海南', city: '', area: '' }

/** What each press reports: the names, and the codes of the records beside them. */
test.each<
  [what: string, initial: Partial<RegionAddress> | undefined, presses: string[], reports: string[], left: string]
>([
  ['a name that the table lacks marks nothing', guangdong, ['黑龙江'], ['黑龙江// 230000//'], '所在地区'],
  [
    'the chosen city and province do nothing when pressed again',
    undefined,
    // First the name above the list, which leads back to its level, then the row.
    ['北京', '北京市', '北京市#1', '北京市#2', '北京', '北京#2'],
    ['北京// 110000//', '北京/北京市/ 110000/110100/'],
    '所在地区',
  ],
  [
    'a district ends it, also one that bears the name of another',
    undefined,
    ['黑龙江', '哈尔滨市', '香坊区#2'],
    ['黑龙江// 230000//', '黑龙江/哈尔滨市/ 230000/230100/', '黑龙江/哈尔滨市/香坊区 230000/230100/230110'],
    '',
  ],
  ['a city without districts stays open', hainan, ['请选择', '儋州市'], ['海南/儋州市/ /460400/'], '所在地区'],
  ['closing changes nothing', guangdong, ['关闭'], ['closed'], ''],
  ['so does the back button', guangdong, ['back'], ['closed'], ''],
])('%s', async (_what, initial, presses, reports, left) => {
  const reported: string[] = []
  const app = await openBlock(() => (
    <ProvinceCityAreaPicker
      openProvinceCityArea
      initData={initial}
      callback={(names, ...records) =>
        reported.push(
          `${Object.values(names).join('/')} ${records.map(record => record && Object.values(record)[0]).join('/')}`,
        )
      }
      close={() => reported.push('closed')}
    />
  ))
  await app.sees('所在地区')
  for (const press of presses) await (press === 'back' ? app.host.emit('hardwareBackPress') : app.press(press))
  await app.until(() => app.shows('所在地区') === !!left, 'the sheet to be as it should')
  expect(reported).toEqual(reports)
})

test('a double tap on a province chooses no city', async () => {
  const choose = vi.fn()
  const app = await openBlock(() => <ProvinceCityAreaPicker openProvinceCityArea callback={choose} />)
  await app.doubleTap('天津', '天津市')
  expect(choose).toHaveBeenCalledTimes(1)
})

test('it opens again where it was left, and a new province keeps the records below it', async () => {
  const reported: unknown[][] = []
  let redraw = () => {}
  const app = await openBlock(page => {
    redraw = () => page.forceUpdate()
    return <ProvinceCityAreaPicker openProvinceCityArea callback={(...all) => reported.push(all)} />
  })
  for (const press of ['天津', '天津市', '和平区']) await app.press(press)
  await app.isGone('所在地区')
  redraw()
  await app.sees('河东区')
  await app.press('天津')
  await app.press('河北')
  expect(reported.at(-1)).toEqual([
    { province: '河北', city: '', area: '' },
    expect.objectContaining({ provinceCode: '130000' }),
    expect.objectContaining({ cityCode: '120100' }),
    { areaCode: '120101', areaName: '和平区' },
  ])
})
