import { expect, test } from 'vitest'
import { getUserParams } from './bindings'
import { AppCache } from './preferences'

test('blank names of profile fields are left out', () => {
  const given = { fullname: ' NAME ', photo: 7, screenName: null }
  AppCache.set({ KEY_USER_BINDING_FIELDS: given as unknown as Record<string, string> })
  expect(getUserParams()).toEqual({ fullname: 'NAME', photo: '7' })
})
