import { expect, test } from 'vitest'
import { startApp } from '../../../../test/app'
import { listen } from '../events'
import { GlobalCache } from '../globalCache'
import { closeScreens, navigate, navigationRef, push } from './navigation'
import { routeStore } from './routeStore'
import { routeNames } from './routes'

const open = () => navigationRef.getRootState()?.routes.map(route => route.name.replace('Page', ''))

test('navigate returns to an open screen, push opens another copy, and an event names the top screen', async () => {
  const app = await startApp({ as: 'staff' })
  const heard: string[] = []
  const subscription = listen('currentRouteName', name => heard.push(name))
  navigate('NoticePage')
  navigate('MessageCenter')
  navigate('MyApplyPage')
  expect(open()).toEqual(['ReadInitRoute', 'Notice', 'MessageCenter', 'MyApply'])
  navigate('NoticePage', { isFormRn: 2 })
  expect(open()).toEqual(['ReadInitRoute', 'Notice'])
  expect(navigationRef.getRootState()?.routes[1].params).toEqual({ isFormRn: 2 })
  navigate('MessageCenter')
  navigate('NoticePage', {})
  expect(navigationRef.getRootState()?.routes[1].params).toEqual({ isFormRn: 2 })
  push('NoticePage')
  expect(open()).toEqual(['ReadInitRoute', 'Notice', 'Notice'])
  await app.until(() => heard.length > 0 && routeStore.routeName === 'NoticePage', 'the news')
  expect(GlobalCache.currentRoutes).toHaveLength(3)

  navigate('MyApplyPage')
  closeScreens(2, 2)
  expect(open()).toEqual(['ReadInitRoute', 'MyApply'])
  subscription.remove()
})

test('all 195 screens have a name of their own', () => {
  expect(new Set(routeNames).size).toBe(195)
})
