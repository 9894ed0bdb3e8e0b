import { expect, test } from 'vitest'
import { isRoute, routeNames } from '../../app/lq_oa/core/navigation/routes'

test('exactly one file bears the name of each route', () => {
  const files = Object.keys(import.meta.glob('../../app/lq_oa/*/**/*.tsx'))
  const built = files.map(path => path.slice(path.lastIndexOf('/') + 1, -'.tsx'.length)).filter(isRoute)
  expect(built.sort()).toEqual([...routeNames].sort())
})
