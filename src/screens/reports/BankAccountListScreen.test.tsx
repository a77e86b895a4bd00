import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { navigate } from '@/navigation/navigator'
import type { RouteParams } from '@/navigation/routes'
import { openStore } from '@/store/openStore'
import { store } from '@/store/container'
import { BankAccountListScreen } from './BankAccountListScreen'

const route = vi.hoisted(() => ({ params: {} }))
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => route,
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}))
vi.mock(import('@/navigation/navigator'), { spy: true })

beforeAll(() => openStore(() => {}))
afterEach(() => vi.unstubAllGlobals())

const lines = ['bankName', 'account'].map((value) => ({ label: value, value }))

/** Chooses the only account of the list, and returns the parameters that the payment opens with. */
async function pick(account: object, params: RouteParams['BankAccountListScreen']) {
  const report_configuration = { url: 'accounts', field_configuration: lines }
  vi.stubGlobal('fetch', async (_: string, { method }: RequestInit) =>
    Response.json({ responseCode: 0, data: method === 'GET' ? { layout_data: { report_configuration } } : [account] }),
  )
  route.params = { type: 'tobank', ...params }
  render(
    <Provider store={store}>
      <BankAccountListScreen />
    </Provider>,
  )
  const row = await screen.findByRole('button', { name: /999999/ })
  await act(async () => fireEvent.click(row))
  return vi.mocked(navigate).mock.lastCall?.[1]
}

test.each([
  ['of another bank keeps that bank', { bankName: 'River Bank' }, 'River Bank'],
  ['without a bank gets the chosen one', { bankName: '' }, 'Golden Bank'],
])('an account %s', async (_, own, bankName) => {
  const chosen = { extraParam: 'Golden Bank', responseBindFromObject: { bankName: 'Golden Bank', purpose: 'rent' } }
  const opened = await pick({ ...own, account: '999999' }, chosen)
  const responseBindFromObject = { bankName, account: '999999', purpose: 'rent' }
  expect(opened).toMatchObject({ extraParam: bankName, responseBindFromObject })
})
