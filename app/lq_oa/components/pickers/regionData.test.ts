import { expect, test } from 'vitest'
import { regionData } from './regionData'

const cities = regionData.flatMap(province => province.cityList)
const areas = cities.flatMap(city => city.areaList)
const cityOf = (name: string) => cities.find(city => city.cityName === name)
const areasOf = (name: string) => cityOf(name)?.areaList.map(area => area.areaCode + area.areaName) ?? []

test('holds every province, city and district once, in the order of their codes', () => {
  // One more district of 海南 exists, but the data lacks it.
  expect([regionData.length, cities.length, areas.length]).toEqual([31, 344, 2911])
  for (const codes of [
    regionData.map(province => province.provinceCode),
    cities.map(city => city.cityCode),
    ...cities.map(city => city.areaList.map(area => area.areaCode)),
  ])
    expect(codes).toEqual([...new Set(codes)].sort())
  expect(new Set(areas.map(area => area.areaCode)).size).toBe(areas.length)
})

test('codes start with those of the level above, and only towns and streets have long ones', () => {
  for (const { provinceCode, provinceName, cityList } of regionData) {
    expect(provinceCode + provinceName).toMatch(/^\d\d0000\p{Script=Han}*[^省市区]$/u)
    for (const { cityCode, cityName, areaList } of cityList) {
      expect(cityCode + cityName).toMatch(new RegExp(`^${provinceCode.slice(0, 2)}\\d\\d00\\p{Script=Han}+$`, 'u'))
      const digits = ['东莞市', '中山市'].includes(cityName) ? 5 : 2
      const shape = new RegExp(`^${cityCode.slice(0, 4)}\\d{${digits}}\\p{Script=Han}+$`, 'u')
      for (const { areaCode, areaName } of areaList) expect(areaCode + areaName).toMatch(shape)
    }
  }
})

test.each([
  ['北京市', 16, '110101东城区', '110119延庆区'],
  ['重庆市', 24, '500101万州区', '500154开州区'],
  ['县', 14, '500228梁平县', '500243彭水苗族土家族自治县'],
  ['东莞市', 35, '441900003东城', '441900403东莞生态园'],
  ['中山市', 24, '442000001石岐区', '442000117神湾镇'],
  ['自治区直辖县级行政区划', 5, '659001石河子市', '659006铁门关市'],
  ['儋州市', 0, undefined, undefined],
])('%s has %i districts', (name, count, first, last) => {
  const found = areasOf(name)
  expect([found.length, found[0], found.at(-1)]).toEqual([count, first, last])
})

test('香坊区 of 哈尔滨 is listed under both its codes', () => {
  expect(areasOf('哈尔滨市').filter(area => area.endsWith('香坊区'))).toEqual(['230106香坊区', '230110香坊区'])
})
