import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { navigate } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { PreCheckFormScreen } from './PreCheckFormScreen'

const params = { page_id: 'BILL' }
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => ({ params }),
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}))
vi.mock(import('@/navigation/navigator'), async (load) => ({ ...(await load()), navigate: vi.fn<typeof navigate>() }))
vi.mock(import('@/navigation/overlays/alerts'), async (load) => ({
  ...(await load()),
  showAlert: vi.fn<typeof showAlert>(async () => 'positive'),
}))

beforeAll(() => openStore(() => {}))
beforeEach(() => void vi.clearAllMocks())

const field = (name: string, defaultValue: string, kind?: string) => {
  const rule = kind && { isDependent: true, dependency: [{ name: 'kind', value: kind }] }
  return { row: [{ input_type: 'text', options: { name, label: name, defaultValue, ...rule } }] }
}

test('only the visible fields of the filter are used to search for customers', async () => {
  const customFields = [field('kind', 'shop'), field('who', 'Aye', 'shop'), field('who', 'Min', 'farm')]
  const filter = { serviceFilter: true, customFilter: true, customFields }
  const pages = {
    USERS: { page_id: 'USERS', report_configuration: { url: 'users', filter, field_configuration: [] } },
    BILL: {
      page_id: 'BILL',
      page_field_configuration: [field('bill', '')],
      allowFilter: { enabled: true, page_id: 'USERS' },
    },
  }
  vi.stubGlobal('fetch', async (url: string) =>
    Response.json({ responseCode: 0, data: { layout_data: url.endsWith('USERS') ? pages.USERS : pages.BILL } }),
  )
  render(
    <Provider store={store}>
      <PreCheckFormScreen />
    </Provider>,
  )
  for (const name of ['Filter', 'Submit']) {
    const button = await screen.findByRole('button', { name })
    await act(async () => fireEvent.click(button))
  }
  await vi.waitFor(() =>
    expect(navigate).toHaveBeenCalledExactlyOnceWith('ManageUserScreen', {
      page_id: 'USERS',
      filter: { kind: 'shop', who: 'Aye' },
    }),
  )
})

test.each([
  ['has to type a wrong PIN again', '-120083', ''],
  ['needs no other PIN if it was right', '1107', '135790'],
])('after a refused check, the user %s', async (_, errCode, left) => {
  const pin = { row: [{ input_type: 'text', options: { name: 'pin', label: 'PIN', type: 'password' } }] }
  const button = { row: [{ input_type: 'button', options: { name: 'next', label: 'Next' } }] }
  const page = {
    page_id: 'BILL',
    page_field_configuration: [field('bill', '7'), pin, button],
    page_submit_configuration: { page_submit_url: 'inquiry' },
  }
  vi.stubGlobal('fetch', async (_url: string, { method }: RequestInit) =>
    Response.json(method === 'GET' ? { responseCode: 0, data: { layout_data: page } } : { responseCode: 1, errCode }),
  )
  render(
    <Provider store={store}>
      <PreCheckFormScreen />
    </Provider>,
  )
  fireEvent.change(await screen.findByLabelText('PIN'), { target: { value: '135790' } })
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Next' })))
  await vi.waitFor(() => expect(showAlert).toHaveBeenCalledOnce())
  const values = ['bill', 'PIN'].map((name) => screen.getByLabelText<HTMLInputElement>(name).value)
  expect(values).toEqual(['7', left])
})
