import { expect, test } from 'vitest'
import { firstRoute } from './firstRoute'

const usual = { firstRun: false, fromInside: false, skipLogin: false }

test.each([
  [{}, 'LoginScreen'],
  [{ fromInside: true }, 'DashboardScreen'],
  [{ skipLogin: true }, 'DashboardScreen'],
  [{ firstRun: true }, 'IntroBannerScreen'],
  [{ firstRun: true, fromInside: true }, 'IntroBannerScreen'],
])('with %j, the app opens %s first', (situation, name) => {
  expect(firstRoute({ ...usual, ...situation }).name).toBe(name)
})

test.each([
  [{}, 'LoginScreen'],
  [{ skipLogin: true }, 'DashboardScreen'],
])('after the banners of the first run, with %j, the app opens %s', (situation, screenName) => {
  const { params } = firstRoute({ ...usual, firstRun: true, ...situation })
  expect(params).toMatchObject({ screenName })
})
