import { expect, test } from 'vitest'
import { isRoute, routeNames } from '../../app/lq_oa/core/navigation/routes'
import screens from '../../app/lq_oa/screens.ts?raw'
import { features } from '../samples'

const nameIn = (path: string, end: string) => path.slice(path.lastIndexOf('/') + 1, -end.length)

test('exactly one file bears the name of each route', () => {
  const files = Object.keys(import.meta.glob('../../app/lq_oa/*/**/*.tsx'))
  const built = files.map(path => nameIn(path, '.tsx')).filter(isRoute)
  expect(built.sort()).toEqual([...routeNames].sort())
})

test('phones, samples and tests know every feature', () => {
  const built = Object.keys(import.meta.glob('../../app/lq_oa/*/routes.ts')).map(path => path.split('/').at(-2))
  const imported = [...screens.matchAll(/'\.\/(\w+)\/routes'/g)].map(([, feature]) => feature)
  const tested = Object.keys(import.meta.glob('./*.test.ts')).map(path => nameIn(path, '.test.ts'))
  expect(imported.sort(), 'the features in app/lq_oa/screens.ts').toEqual(built.sort())
  expect([...features].sort(), 'the features in test/samples/index.ts').toEqual(built)
  expect(tested.sort(), 'the tests in test/routes').toEqual(built)
})
