import { expect, test } from 'vitest'
import { firstRoute } from './firstRoute'

const usual = { firstRun: false, fromInside: false, skipLogin: false }

test.each([
  [{}, 'LoginScreen'],
  [{ fromInside: true }, 'DashboardScreen'],
  [{ skipLogin: true }, 'DashboardScreen'],
  [{ firstRun: true }, 'IntroBannerScreen'],
  [{ firstRun: true, fromInside: true }, 'IntroBannerScreen'],
])('a start with %j leads to %s', (situation, name) => {
  expect(firstRoute({ ...usual, ...situation }).name).toBe(name)
})

test.each([
  [{}, 'LoginScreen'],
  [{ skipLogin: true }, 'DashboardScreen'],
])('a first run with %j goes on to %s', (situation, screenName) => {
  const { params } = firstRoute({ ...usual, firstRun: true, ...situation })
  expect(params).toMatchObject({ screenName })
})
