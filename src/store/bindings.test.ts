import { expect, test } from 'vitest'
import { getUserParams } from './bindings'
import { AppCache } from './preferences'

test('a name that the bank leaves out is no name', () => {
  const given = { fullname: ' NAME ', photo: 7, screenName: null }
  AppCache.set({ KEY_USER_BINDING_FIELDS: given as unknown as Record<string, string> })
  expect(getUserParams()).toEqual({ fullname: 'NAME', photo: '7' })
})
