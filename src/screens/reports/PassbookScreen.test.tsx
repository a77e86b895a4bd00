import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { pause } from '@/components/buttons/pause.testing'
import { overlays } from '@/navigation/overlays/overlayStack'
import { openDirections } from '@/navigation/phone/openDirections'
import type { RouteParams } from '@/navigation/routes'
import { openStore } from '@/store/openStore'
import { store } from '@/store/container'
import { passbookTexts } from '@/widgets/report/transactionTexts'
import { PassbookScreen } from './PassbookScreen'

const route = vi.hoisted(() => ({ params: {} }))
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => route,
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}))

vi.mock(import('@/widgets/report/transactionTexts'), { spy: true })
vi.mock(import('@/navigation/phone/openDirections'), () => ({ openDirections: vi.fn<typeof openDirections>() }))

beforeAll(() => openStore(() => {}))
afterEach(() => vi.unstubAllGlobals())

type Data = Readonly<Record<string, unknown>>

/** Opens a list that the bank has configured so. `requests` has the last part of each path, and what was sent there. */
function openPage(report: Data, params: RouteParams['PassbookScreen'] = {}, answer: Data = {}) {
  const requests: [path: string, data: Data][] = []
  let isRefused = false
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const path = url.split('/').at(-1)!
    if (init.method === 'GET') {
      const layout_data = { report_configuration: { field_configuration: { id: 'id' }, ...report } }
      return Response.json({ responseCode: 0, data: { layout_data } })
    }
    const { timestamp: _, ...data } = (JSON.parse(String(init.body)) as { data: Data }).data
    requests.push([path, data])
    return Response.json(isRefused ? { responseCode: 1, errCode: '-20001' } : { responseCode: 0, data: answer })
  })
  route.params = params
  render(
    <Provider store={store}>
      <PassbookScreen />
    </Provider>,
  )
  return {
    requests,
    refuse: (refuses: boolean) => {
      isRefused = refuses
    },
  }
}
const press = (role: string, name: string | RegExp) =>
  act(async () => fireEvent.click(screen.getByRole(role, { name })))

test('the list shows the records of the selected tab, even if the menu shows no tabs', async () => {
  const tab = (name: string, display_order: number, more = {}) => ({ name, display_order, enabled: true, ...more })
  const tabs = [
    tab('Sent', 2, { defaultValue: 'OTHERS', url: 'sent' }),
    tab('Received', 1, { defaultValue: 'SELF', url: 'received' }),
    { ...tab('Closed', 3), enabled: false },
  ]
  const options = { tabs, defaultPosition: '2' }
  const { requests } = openPage(
    { tab_menu_configuration: { component_type: 'tabmenu', options } },
    { componentType: '9' },
  )
  await screen.findByText('No Activity.')
  const shown = () => screen.getAllByRole('tab').map((one) => [one.textContent, one.ariaSelected])
  expect(shown()).toEqual([
    ['Received', 'false'],
    ['Sent', 'true'],
  ])
  await press('tab', 'Received')
  await screen.findByText('No Activity.')
  expect(screen.getByRole('tab', { selected: true }).textContent).toBe('Received')
  expect(requests.map(([path, { actionOwner }]) => [path, actionOwner])).toEqual([
    ['sent', 'OTHERS'],
    ['received', 'SELF'],
  ])

  cleanup()
  const untabbed = openPage({ tab_menu_configuration: { options } }, { componentType: '9' })
  await screen.findByText('No Activity.')
  expect(screen.queryByRole('tab')).toBeNull()
  expect(untabbed.requests).toEqual([requests[0]])
})

test('another screen gives the first request, the filter changes it, and Try Again repeats it', async () => {
  const data = { userIdentifier: 'other', Limit: '50', FromDate: '', own: 1 }
  const category = [{ categoryType: 2, options: [{ value: 2, label: 'Failed', enabled: true }] }]
  const { requests, refuse } = openPage({ filter: { isDialogue: true, category } }, { request: { request: { data } } })
  await screen.findByText('No Activity.')
  refuse(true)
  await press('button', /^Filter/)
  await press('radio', 'Failed')
  await press('button', 'Submit')
  await screen.findByText('Try Again')
  refuse(false)
  await press('button', 'Try Again')
  await screen.findByText('No Activity.')
  const next = { userIdentifier: 'other', Limit: '', TransactionStatus: 'Failed' }
  expect(requests.map(([, sent]) => sent)).toEqual([data, expect.objectContaining(next), expect.objectContaining(next)])
})

test('card payments are listed, also if the route gives no list type', async () => {
  const history = { TransTypeUser: [{ id: 1, sum: 2500 }] }
  const answer = { VendorResponse: [{ VendorTransactionHistory: [history] }] }
  openPage({ field_configuration: { id: 'id', amount: 'sum' } }, { page_id: 'BBR02' }, answer)
  expect(await screen.findAllByText('2,500.00 Ks')).toHaveLength(1)
})

test('a press on an agent nearby opens directions', async () => {
  const TransactionHistoryList = [{ id: 1, name: 'Daw Hla', GEOLOCATION: '16.8 96.15' }]
  openPage(
    { field_configuration: [{ label: 'Agent', value: 'name' }] },
    { componentType: '11' },
    { TransactionHistoryList },
  )
  await screen.findByText('Daw Hla')
  await pause()
  await press('button', /Daw Hla/)
  expect(openDirections).toHaveBeenCalledExactlyOnceWith({ latitude: '16.8', longitude: '96.15' })
})

test('a list whose filter has a required field opens the filter first', async () => {
  const customFields = [{ row: [{ input_type: 'text', options: { name: 'card', label: 'Card', required: true } }] }]
  const { requests } = openPage({ filter: { customFilter: true, customFields } })
  await screen.findByLabelText(/Card/)
  await press('button', 'Submit')
  await waitFor(() => screen.getByText('This field is required'))
  expect(requests).toEqual([])
  fireEvent.change(screen.getByLabelText(/Card/), { target: { value: 'C1' } })
  await pause()
  await press('button', 'Submit')
  await screen.findByText('No Activity.')
  expect(requests).toEqual([['viewTransactionHistoryV2', expect.objectContaining({ card: 'C1' })]])

  // Without the required field, nothing can be sent, so the list and its filter stay.
  await press('button', /^Filter/)
  await pause()
  await press('button', 'Clear')
  expect(screen.getByLabelText<HTMLInputElement>(/Card/).value).toBe('')
  await press('button', 'back')
  await pause()
  await press('button', /^Filter/)
  expect(screen.getByLabelText<HTMLInputElement>(/Card/).value).toBe('C1')
})

test("opening the filter and typing in it don't redraw the rows", async () => {
  const customFields = [{ row: [{ input_type: 'text', options: { name: 'card', label: 'Card' } }] }]
  const TransactionHistoryList = Array.from({ length: 500 }, (_, id) => ({ id }))
  openPage({ filter: { isDialogue: true, customFilter: true, customFields } }, {}, { TransactionHistoryList })
  await screen.findAllByText('0.00 Ks')
  expect(passbookTexts).toHaveBeenCalled()
  vi.mocked(passbookTexts).mockClear()
  await press('button', /^Filter/)
  fireEvent.change(screen.getByLabelText('Card'), { target: { value: 'C1' } })
  expect(passbookTexts).not.toHaveBeenCalled()
})

test('rows name a service as the filter of the user does, or else as that of another user type', async () => {
  const option = (value: string, label: string, userType: readonly string[]) => ({
    value,
    label,
    userType,
    enabled: true,
  })
  const options = [
    option('CASH_IN', 'Cash in', ['AGENTS']),
    option('P2P', 'Paid out', ['AGENTS']),
    option('P2P', 'Send money', []),
  ]
  const filter = { isDialogue: true, category: [{ categoryType: 3, options }] }
  const TransactionHistoryList = [{ what: 'CASH_IN' }, { what: 'P2P' }]
  openPage({ field_configuration: { serviceName: 'what' }, filter }, {}, { TransactionHistoryList })
  await screen.findByText('Cash in')
  expect(screen.queryByText('Send money')).not.toBeNull()
})

test('a list without a type shows the parts of its rows as the page configures them', async () => {
  const TransactionHistoryList = [{ shop: 'Corner Store', paid: -1500 }]
  const field_configuration = { heading: 'shop', trnAmount: 'paid' }
  openPage({ field_configuration, filter: { isDialogue: true } }, { componentType: '' }, { TransactionHistoryList })
  await screen.findByText('Corner Store')
  expect(screen.getByText(/1500/).textContent).toMatch(/^- 1500\.00/)
})

test('if the session ends while a row is deleted, an alert says that the bank has refused it', async () => {
  const action = { delete: { enabled: true, url: 'remove' } }
  openPage({ filter: { isDialogue: true }, action }, {}, { TransactionHistoryList: [{ id: 'S1' }] })
  const remove = await screen.findByRole('button', { name: /^Delete/ })
  const answer = Promise.withResolvers<Response>()
  const send = vi.fn<() => Promise<Response>>(() => answer.promise)
  vi.stubGlobal('fetch', send)
  await act(async () => fireEvent.click(remove))
  await waitFor(() => expect(send).toHaveBeenCalledOnce())
  cleanup()
  answer.resolve(Response.json({ responseCode: 1, errCode: '5005' }))
  await waitFor(() =>
    expect(overlays.get()).toMatchObject([{ kind: 'alert', shows: { description: 'Data not found' } }]),
  )
})
