import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { parseResponse } from '@/forms/page/parseResponse'
import { closeOverlays } from '@/navigation/overlays/overlayStack'
import { OFFLINE, staticResponseObj } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { isOnline } from '@/platform/device/network'
import { actions } from '@/store/actions'
import { getState, store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { beginSession } from '@/store/session'
import { getUserToken } from '@/store/userToken'
import { previousLoginStep, takeStep } from './loginSteps'
import type { Login } from './loginSteps'

vi.mock(import('@/platform/device/network'), { spy: true })

beforeAll(() => openStore(() => {}))
beforeEach(closeOverlays)

test('a login that is given up leaves neither token nor account', () => {
  beginSession('Bearer 1')
  store.dispatch(actions.getUserAccountSuccess({ responseCode: 0, data: { UserAccount: [{ FIRSTNAME: 'Aye Chan' }] } }))
  expect(previousLoginStep({ sent: [{ username: '0925' }], transactionId: 'T1' })).toEqual({ sent: [] })
  expect(getUserToken()).toBe('')
  expect(JSON.stringify(getState())).not.toContain('Aye Chan')
})

const [number, password] = [{ username: '0925' }, { password: '258025' }]
const lost = staticResponseObj()

test.each<[string, Login, ApiResponse, Login['sent']]>([
  ['a code', { sent: [{ ...number, ...password }], transactionId: 'T1' }, lost, []],
  ['a code after a password on a page of its own', { sent: [number, password], transactionId: 'T1' }, lost, [number]],
  ['a code but that a gateway has failed', { sent: [password], transactionId: 'T1' }, staticResponseObj(502), []],
  ['a last page that asks for no code', { sent: [number] }, lost, [number]],
])('whoever hears nothing of %s goes on where another try can succeed', async (_, login, answer, expected) => {
  const page = parseResponse({ page_submit_configuration: { page_submit_url: 'login' } })
  const step = { page, request: { otp: '123456' }, count: login.sent.length + 1, isOpen: () => true }
  const refused = { statusCode: 200, responseCode: 1, errCode: '-150021' }
  expect(await takeStep(async () => refused, login, step)).toBe(login)
  // It may have gone out before the network went, but not if there was none.
  const offline = { ...lost, errCode: OFFLINE }
  expect((await takeStep(async () => offline, login, step)).sent).toEqual(expected)
  vi.mocked(isOnline).mockResolvedValueOnce(false)
  expect(await takeStep(async () => offline, login, step)).toBe(login)
  expect((await takeStep(async () => answer, login, step)).sent).toEqual(expected)
})
