import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Fragment } from 'react'
import type { ElementType } from 'react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { pause } from '@/components/buttons/pause.testing'
import { ViewFrame } from '@/components/layout/ViewFrame'
import { OverlayHost } from '@/components/overlays/OverlayHost'
import { ThemeProvider } from '@/components/theme'
import { field, openForm } from '@/forms/open/samples.testing'
import { openRoute } from '@/navigation/navigator'
import { deliver } from '@/navigation/phone/deliver'
import { readParams } from '@/navigation/routes'
import { callAPI } from '@/network/callAPI'
import { stubBank } from '@/network/stubBank.testing'
import { store } from '@/store/container'
import { moneyMoved } from '@/store/refreshCounters'
import { AppCache } from '@/store/preferences'
import { FormComponent } from '../form/FormComponent'

const bank = stubBank()
vi.mock('@react-navigation/native', async (load) => ({ ...(await load<object>()), useIsFocused: () => true }))
vi.mock(import('@/navigation/navigator'), async (original) => ({
  ...(await original()),
  openRoute: vi.fn<typeof openRoute>(),
}))

vi.mock(import('@/navigation/phone/deliver'), { spy: true })

const cells = [
  { type: 'Type_String', value: 'name' },
  { type: 'Type_Amount', value: 'paid' },
]
const list = (options: object) => field('listwidgetType2', 'list', { field_list: cells, ...options })

function open(fields: ReturnType<typeof field>[], savedData = {}, Themed: ElementType = Fragment) {
  const { form } = openForm(fields, { savedData, callAPI })
  const draw = (isShown = true) => (
    <Provider store={store}>
      <Themed>
        <OverlayHost>
          <ViewFrame title="" isVisible={isShown}>
            <FormComponent form={form} />
          </ViewFrame>
        </OverlayHost>
      </Themed>
    </Provider>
  )
  const { rerender, unmount } = render(draw())
  return { unmount, show: (isShown: boolean) => rerender(draw(isShown)) }
}

const tickets = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ name: `Ticket ${index}`, paid: 100 * index }))

test('a long list first draws as many records as a short one, with the fields above and below', () => {
  const counts = [50, 500].map((count) => {
    const fields = [
      field('label', 'head', { text: 'Above' }),
      list({ listKey: 'all' }),
      field('label', 'foot', { text: 'Below' }),
    ]
    const { unmount } = open(fields, { all: tickets(count) })
    screen.getByText('Above')
    screen.getByText('Below')
    const drawn = screen.getAllByText(/^Ticket/).length
    unmount()
    return drawn
  })
  expect(counts[0]).toBeLessThan(50)
  expect(counts[1]).toBe(counts[0])
})

test('a second list on the page is drawn completely, and also shows the title of its first group', () => {
  const groupBy = { enabled: true, responseParam: 'day' }
  const all = [{ name: 'Bus', day: 'Today' }]
  open([list({ listKey: 'all', groupBy }), list({ name: 'other', listKey: 'all', groupBy })], { all })
  expect(screen.getAllByText('Today')).toHaveLength(2)
})

test('a pressed bill opens with its own amount, even if the page has another value of that name', () => {
  const all = [{ name: 'Water, June', paid: 9000 }]
  open([list({ listKey: 'all', screen_name: 'FormScreenNew?page_id=PAY01' })], { all, paid: 777, account: 'A1' })
  fireEvent.click(screen.getByText('Water, June'))
  const bill = { all, account: 'A1', name: 'Water, June', paid: 9000 }
  const params = readParams('FormScreenNew', vi.mocked(openRoute).mock.lastCall?.[1])
  expect(params.responseBindFromObject).toEqual(bill)
  expect(openRoute).toHaveBeenCalledWith('FormScreenNew?page_id=PAY01', expect.objectContaining({ savedData: bill }))
})

test.each([
  ['the page for a new record', 'Add another'],
  ['the list of accounts', 'Bus'],
])('%s gets no data of the open record', (_, pressed) => {
  const add = { enabled: true, screen_name: 'FormScreenNew?page_id=ADD00', title: { label: 'Add another' } }
  const all = [{ name: 'Bus' }]
  open([list({ listKey: 'all', action: { add }, screen_name: 'BankAccountListScreen?page_id=8A6IT' })], {
    all,
    bankKey: '111',
  })
  fireEvent.click(screen.getByText(pressed))
  const params = readParams('FormScreenNew', vi.mocked(openRoute).mock.lastCall?.[1])
  expect(params.responseBindFromObject ?? {}).toEqual({})
})

test('a service that adds a record can read the values of the page', () => {
  const add = { enabled: true, screen_name: 'ServiceScreenV2?page_id=ADD00', title: { label: 'Add a ticket' } }
  const page = { all: [{ name: 'Bus' }], loadResponse: { data: { trip: 'T7' } } }
  open([list({ listKey: 'all', action: { add } })], page)
  fireEvent.click(screen.getByText('Add a ticket'))
  expect(readParams('ServiceScreenV2', vi.mocked(openRoute).mock.lastCall?.[1]).savedData).toEqual(page)
})

test("the user can load a refused list again or add a record, and doesn't read that it is empty", async () => {
  const add = { enabled: true, screen_name: 'FormScreenNew?page_id=ADD00', title: { label: 'Add a ticket' } }
  const fetchData = { enabled: true, URL: 'adapter/v1/tickets', method: 'POST' }
  bank.answer({ responseCode: 1, errCode: '-1' })
  open([
    list({ listKey: 'data.all', fetchData, action: { add } }),
    field('utilities', 'files', { isDownload: { enabled: true } }),
  ])
  const again = await screen.findByLabelText('Try Again')
  screen.getByText('Add a ticket')
  fireEvent.click(screen.getByLabelText('Download'))
  expect((await screen.findByTestId('tvToastMsg')).textContent).toBe('Try Again')
  expect(screen.queryByText('No Records available')).toBeNull()

  bank.answer({ responseCode: 0, data: { all: tickets(2) } })
  fireEvent.click(again)
  await screen.findByText('Ticket 1')
})

test('a list is saved in the format that the user has chosen', async () => {
  const choice = { enabled: true, default: true }
  const exportFileColumn = [{ label: 'Paid', value: 'paid' }]
  const isDownload = { enabled: true, options: { isCSV: choice, isPDF: choice }, exportFileColumn }
  open([list({ listKey: 'all' }), field('utilities', 'files', { isDownload })], { all: tickets(2) })
  vi.mocked(deliver).mockResolvedValueOnce()
  await act(async () => fireEvent.click(screen.getByLabelText('Download')))
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'CSV' })))
  expect(await vi.mocked(deliver).mock.lastCall?.[0]).toMatchObject({
    type: 'text/csv',
    content: expect.stringContaining('100'),
  })
})

test('a printed list has the font size and weight of the page, and an icon in its own colours below a text', async () => {
  const field_list = [
    { type: 'Type_String', value: 'name', fontSize: '26', fontStyle: ['bold'] },
    { type: 'Type_SVG', value: 'name', mapping: [{ key: 'Ticket 0', icon: 'ic_summary' }] },
  ]
  open([list({ listKey: 'all', field_list }), field('utilities', 'files', { isPrint: true })], { all: tickets(1) })
  vi.mocked(deliver).mockResolvedValueOnce()
  await act(async () => fireEvent.click(screen.getByLabelText('Print')))
  const file = await vi.mocked(deliver).mock.lastCall?.[0]
  document.body.innerHTML = String(file?.content)
  const looks = [...document.querySelectorAll('td')].map((cell) => getComputedStyle(cell))
  expect(looks[0]).toMatchObject({ fontSize: '1.94em', fontWeight: 'bold' })
  expect(looks.map(({ width }) => width)).toEqual(['auto', 'auto'])
  expect(document.querySelector('svg')?.outerHTML).toContain('#00b5ce')
})

test('an amount in a file has its sign in front and its currency, also where the list on the screen has none', async () => {
  const showCRDR = {
    enabled: true,
    parameter: 'name',
    mapping: [{ key: 'Ticket 1', icon: '-', iconPosition: 'postfix' }],
  }
  const field_list = [{ type: 'Type_Amount', value: 'paid', currencyPosition: 'postfix', showCRDR }]
  open([list({ listKey: 'all', field_list }), field('utilities', 'files', { isPrint: true })], { all: tickets(2) })
  vi.mocked(deliver).mockResolvedValueOnce()
  await act(async () => fireEvent.click(screen.getByLabelText('Print')))
  const file = await vi.mocked(deliver).mock.lastCall?.[0]
  document.body.innerHTML = String(file?.content)
  const amounts = [...document.querySelectorAll('td.amount')].map((cell) => cell.textContent)
  expect(amounts).toEqual(['0.00 Ks', '-\u00a0100.00 Ks'])
})

test('in dark mode, too, a list is printed with dark text on white paper', async () => {
  AppCache.set({ KEY_Theme: 'nightTheme' })
  open([list({ listKey: 'all' }), field('utilities', 'files', { isPrint: true })], { all: tickets(1) }, ThemeProvider)
  vi.mocked(deliver).mockResolvedValueOnce()
  await act(async () => fireEvent.click(screen.getByLabelText('Print')))
  const file = await vi.mocked(deliver).mock.lastCall?.[0]
  document.body.innerHTML = String(file?.content)
  const { color, backgroundColor } = getComputedStyle(document.querySelector('.page')!)
  expect([color, backgroundColor]).toEqual(['rgb(30, 32, 39)', 'rgb(255, 255, 255)'])
  act(() => AppCache.set({ KEY_Theme: 'lightTheme' }))
})

test('only the visible one of two lists is printed', async () => {
  const kinds = ['Sent', 'Received'].map((value) => ({ value, label: value }))
  const only = (kind: string) =>
    list({ name: kind, listKey: kind, isDependent: true, dependency: [{ name: 'kind', value: kind }] })
  const choice = field('radio', 'kind', { defaultValue: 'Sent', options: kinds })
  open([choice, only('Sent'), only('Received'), field('utilities', 'files', { isPrint: true })], {
    Sent: [{ name: 'To Min Thu' }],
    Received: [{ name: 'From Daw Mya' }],
  })
  const printed: unknown[] = []
  for (const kind of ['Received', 'Sent']) {
    await act(async () => fireEvent.click(screen.getByRole('radio', { name: kind })))
    vi.mocked(deliver).mockResolvedValueOnce()
    await act(async () => fireEvent.click(screen.getByLabelText('Print')))
    const file = await vi.mocked(deliver).mock.lastCall?.[0]
    printed.push(String(file?.content).match(/To Min Thu|From Daw Mya/g))
    await act(pause)
  }
  expect(printed).toEqual([['From Daw Mya'], ['To Min Thu']])
})

test('a page with two visible lists is printed with both, and its table has the records of both', async () => {
  const exportFileColumn = [{ label: 'Name', value: 'name' }]
  const isDownload = { enabled: true, options: { isCSV: { enabled: true, default: true } }, exportFileColumn }
  const files = field('utilities', 'files', { isPrint: true, isDownload })
  open([list({ listKey: 'sent' }), list({ name: 'other', listKey: 'received' }), files], {
    sent: [{ name: 'To Min Thu' }],
    received: [{ name: 'From Daw Mya' }],
  })
  for (const name of ['Print', 'Download']) {
    vi.mocked(deliver).mockResolvedValueOnce()
    await act(async () => fireEvent.click(screen.getByLabelText(name)))
    const file = await vi.mocked(deliver).mock.lastCall?.[0]
    expect(String(file?.content).match(/To Min Thu|From Daw Mya/g)).toEqual(['To Min Thu', 'From Daw Mya'])
    await act(pause)
  }
})

test.each([
  ['has no data', 'Ticket 1', { responseCode: 0 }],
  ['has an empty list', 'No Records available', { responseCode: 0, data: { all: [] } }],
])("if the bank's answer %s, the list of the page shows '%s'", async (_, shown, answer) => {
  bank.answer(answer)
  const fetchData = { enabled: true, URL: 'adapter/v1/tickets', method: 'POST' }
  open([list({ listKey: 'data.all', fetchData })], { data: { all: tickets(2) } })
  await waitFor(() => expect(bank.ask).toHaveBeenCalled())
  await act(pause)
  await screen.findByText(shown)
})

test('a new ticket is in the list when the user comes back', async () => {
  bank.answer({ responseCode: 0, data: { all: tickets(1) } })
  const { show } = open([
    list({ listKey: 'data.all', fetchData: { enabled: true, URL: 'adapter/v1/tickets', method: 'POST' } }),
  ])
  await screen.findByText('Ticket 0')
  const requestCount = bank.ask.mock.calls.length
  show(false)
  act(moneyMoved)
  expect(bank.ask).toHaveBeenCalledTimes(requestCount)

  bank.answer({ responseCode: 0, data: { all: tickets(2) } })
  show(true)
  await screen.findByText('Ticket 1')
})

test("records without configured cells aren't drawn as empty rows", () => {
  const action = { add: { enabled: true, title: { label: 'Buy' } } }
  open([list({ listKey: 'all', field_list: [], screen_name: 'FAQsScreen', action })], { all: tickets(2) })
  screen.getByText('No Records available')
  expect(screen.queryByRole('button')).toBeNull()
})
