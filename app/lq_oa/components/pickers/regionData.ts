import { regionRows } from './regionRows'

export type AreaRecord = { areaCode: string; areaName: string }
export type CityRecord = { cityCode: string; cityName: string; areaList: AreaRecord[] }
export type ProvinceRecord = { provinceCode: string; provinceName: string; cityList: CityRecord[] }

/**
 * The mainland's provinces, cities and districts, each level by ascending code.
 *
 * The rows come as one text and are taken apart here: 45 KB in a bundle, against 115 KB as literals and 265 KB
 * as JSON text. Phones run this file when `regionData` is first read: read it when the picker first shows, never at the
 * top of a file.
 */
export const regionData: ProvinceRecord[] = regionRows.split('\n\n').map(block => {
  const [province = '', ...cities] = block.split('\n')
  return {
    provinceCode: province.slice(0, 6),
    provinceName: province.slice(6),
    cityList: cities.map(row => {
      const [city = '', ...areas] = row.split(' ')
      return { cityCode: city.slice(0, 6), cityName: city.slice(6), areaList: areas.map(area => areaOf(city, area)) }
    }),
  }
})

/** A district's row leaves out the four digits that it shares with its city. */
function areaOf(city: string, area: string): AreaRecord {
  const nameAt = area.search(/\D/)
  return { areaCode: city.slice(0, 4) + area.slice(0, nameAt), areaName: area.slice(nameAt) }
}
