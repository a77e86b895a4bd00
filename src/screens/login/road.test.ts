import { expect, test } from 'vitest'
import { actions } from '@/store/actions'
import { getState, store } from '@/store/container'
import { beginSession } from '@/store/session'
import { getUserToken } from '@/store/userToken'
import { stepBack } from './road'

test('a login that is given up leaves neither token nor account', () => {
  beginSession('Bearer 1')
  store.dispatch(actions.getUserAccountSuccess({ responseCode: 0, data: { UserAccount: [{ FIRSTNAME: 'Aye Chan' }] } }))
  expect(stepBack({ sent: [{ username: '0925' }], transactionId: 'T1' })).toEqual({ sent: [] })
  expect(getUserToken()).toBe('')
  expect(JSON.stringify(getState())).not.toContain('Aye Chan')
})
