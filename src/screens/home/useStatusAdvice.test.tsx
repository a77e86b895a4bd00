import { act, renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { openRoute } from '@/navigation/navigator'
import { actions } from '@/store/actions'
import { store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { closeSession } from '@/store/session'
import { useStatusAdvice } from './useStatusAdvice'

vi.mock('@react-navigation/native', async (load) => ({ ...(await load<object>()), useIsFocused: () => true }))
vi.mock(import('@/navigation/navigator'), async (load) => ({
  ...(await load()),
  openRoute: vi.fn<typeof openRoute>(),
}))

beforeAll(() => openStore(() => {}))

const load = (KycLevel: string) =>
  act(async () =>
    store.dispatch(actions.getUserAccountSuccess({ responseCode: 0, data: { UserAccount: [{ KycLevel }] } })),
  )

async function openHome() {
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>
  return renderHook(useStatusAdvice, { wrapper }).unmount
}

test('the bank sends a user to its form once in a login, and again only after the account has changed', async () => {
  const redirect = { enabled: true, screenName: 'CustomerUpdateKYCScreen' }
  AppCache.set({
    KEY_TEMP_ACCOUNT_DIALOG: { enabled: true, parameter: 'data.UserAccount[0].KycLevel', value: 'TEMP', redirect },
  })
  const sent = () => vi.mocked(openRoute).mock.calls.length
  await load('TEMP')
  const closeHome = await openHome()
  // The form loads the account again.
  await load('TEMP')
  closeHome()
  await openHome()
  expect(sent()).toBe(1)

  await load('FULL')
  await load('TEMP')
  expect(sent()).toBe(2)

  await act(closeSession)
  await load('TEMP')
  expect(sent()).toBe(3)
})
