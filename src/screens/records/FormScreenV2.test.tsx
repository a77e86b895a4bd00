import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { BankTypes } from '@/core/constants'
import { goHome, openRoute, returnTo } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import type { RouteParams } from '@/navigation/routes'
import { recordsChanged } from '@/store/refreshCounters'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { store } from '@/store/container'
import { FormScreenV2 } from './FormScreenV2'

const route = vi.hoisted(() => ({ params: {} }))
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => route,
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}))
vi.mock(import('@/navigation/navigator'), { spy: true })
vi.mock(import('@/navigation/overlays/alerts'), async (load) => ({
  ...(await load()),
  showAlert: vi.fn<typeof showAlert>(async () => 'positive'),
  confirm: async () => true,
}))

beforeAll(() => openStore(() => {}))
afterEach(() => {
  vi.unstubAllGlobals()
  vi.clearAllMocks()
})

const fields = [
  { row: [{ input_type: 'text', options: { name: 'name', label: 'Name' } }] },
  { row: [{ input_type: 'hidden', options: { name: 'meterKey', type: 'hidden' } }] },
  { row: [{ input_type: 'text', options: { name: 'pin', label: 'PIN', type: 'password' } }] },
  { row: [{ input_type: 'button', options: { name: 'save', label: 'Save' } }] },
]

/** The paths that the form has loaded data from. */
const loadedPaths: string[] = []

/** Opens the form, and returns the paths that it sends changes to. */
async function openForm(
  params: RouteParams['FormScreenV2'],
  answer: object = {},
  submit: object = {},
  beforeAnswer?: Promise<void>,
  rows: readonly object[] = fields,
) {
  const changes: string[] = []
  loadedPaths.length = 0
  vi.stubGlobal('fetch', async (url: string, { method }: RequestInit) => {
    if (method !== 'GET') {
      changes.push(url.split('/').at(-1)!)
      await beforeAnswer
      return Response.json(answer)
    }
    loadedPaths.push(url.split('/').at(-1)!)
    const page_submit_configuration = { page_submit_url: 'save', ...submit }
    const layout_data = { page_id: 'any', page_field_configuration: rows, page_submit_configuration }
    return Response.json({ responseCode: 0, data: { layout_data } })
  })
  route.params = params
  render(
    <Provider store={store}>
      <FormScreenV2 />
    </Provider>,
  )
  return changes
}
const press = async (name: string) => {
  const found = await screen.findByRole('button', { name })
  await act(async () => fireEvent.click(found))
}

test('an edit page without its record shows an error, since saving would add another record', async () => {
  await openForm({ isEditComponent: true })
  await screen.findByRole('button', { name: 'Try Again' })
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull()
})

test.each([
  ['the edit page', undefined, ['FormScreenV2']],
  ['the page that the bank has configured', 'FormScreenNew?page_id=METER', ['FormScreenNew?page_id=METER']],
  ['nothing', '', []],
])('the button of a read-only meter opens %s', async (_, route, expected) => {
  await openForm({ isViewComponent: true, response: { name: 'Shop' } }, {}, { page_submit_on_success_url: route })
  await press('Save')
  expect(vi.mocked(openRoute).mock.calls.map(([opened]) => opened)).toEqual(expected)
})

test('a record of a list can only be edited on the page that the list names', async () => {
  const row = { bankType: BankTypes.reminder, showEditButton: true, responseBindFromObject: { name: 'Late bus' } }
  await openForm({ ...row, bankObject: { edit: {} } })
  await screen.findByRole('button', { name: 'Save' })
  expect(screen.queryByRole('button', { name: 'EDIT' })).toBeNull()
  cleanup()

  await openForm({ ...row, bankObject: { edit: { page_id: 'CMPL2' } } })
  await press('EDIT')
  expect(openRoute).toHaveBeenCalledExactlyOnceWith('FormScreenV2', expect.objectContaining({ page_id: 'CMPL2' }))
})

test("a record without its key isn't deleted", async () => {
  const changes = await openForm({ bankEdit: true, response: { name: 'Shop' } })
  await press('Delete')
  await waitFor(() =>
    expect(showAlert).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ description: 'Please try again later' }),
    ),
  )
  expect(changes).toEqual([])
})

test('after a lost answer to a new schedule, the app goes home instead of back to the receipt', async () => {
  const changes = await openForm({ fromScreen: 'FormScreenNew' }, { responseCode: 2 })
  await press('Save')
  await waitFor(() => expect(goHome).toHaveBeenCalledOnce())
  expect(returnTo).not.toHaveBeenCalledWith('FormScreenNew')
  expect(changes).toEqual(['save'])
})

test('if the session ends while the user reads that a schedule is pending, the login page stays in front', async () => {
  const alert = Promise.withResolvers<undefined>()
  vi.mocked(showAlert).mockReturnValueOnce(alert.promise)
  await openForm({ fromScreen: 'FormScreenNew' }, { responseCode: 2 })
  await press('Save')
  await waitFor(() => expect(showAlert).toHaveBeenCalledOnce())
  await act(async () => alert.resolve(undefined))
  expect(returnTo).not.toHaveBeenCalled()
  expect(goHome).not.toHaveBeenCalled()
})

test.each([
  ['with an alert', {}],
  ['without an alert', { isDialog: false }],
])('a saved form closes %s, also if its page configures no list', async (_, submit) => {
  const changes = await openForm({}, { responseCode: 0, message: 'Saved' }, submit)
  await press('Save')
  await screen.findByText('Saved')
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull()
  expect(changes).toEqual(['save'])
})

test.each([
  ['has saved it', 'Save', { responseCode: 0, message: 'Saved' }, 'Saved'],
  ['may have saved it', 'Save', { responseCode: 2 }, expect.stringMatching(/may have been made/)],
  ['has deleted it', 'Delete', { responseCode: 0, message: 'Deleted' }, 'Deleted'],
])('if the session ends during a change, an alert says that the bank %s', async (_, name, answer, description) => {
  const beforeAnswer = Promise.withResolvers<void>()
  const changes = await openForm({ bankEdit: true, response: { meterKey: '7' } }, answer, {}, beforeAnswer.promise)
  await press(name)
  await waitFor(() => expect(changes).toHaveLength(1))
  cleanup()
  beforeAnswer.resolve()
  await waitFor(() => expect(showAlert).toHaveBeenCalled())
  expect(vi.mocked(showAlert).mock.calls).toEqual([[expect.objectContaining({ description }), 'waits']])
})

test.each([
  ['has to type a wrong PIN again', '-120083', ''],
  ['needs no other PIN if it was right', '1107', '135790'],
])('after a refusal, the user %s', async (_, errCode, left) => {
  const changes = await openForm({}, { responseCode: 1, errCode })
  const input = async (name: string) => screen.findByLabelText<HTMLInputElement>(name)
  fireEvent.change(await input('Name'), { target: { value: 'Rent' } })
  fireEvent.change(await input('PIN'), { target: { value: '135790' } })
  await press('Save')
  await waitFor(() => expect(changes).toEqual(['save']))
  await waitFor(async () => expect([(await input('Name')).value, (await input('PIN')).value]).toEqual(['Rent', left]))
})

test('lists are reloaded also after an answer whose message closes the form', async () => {
  const before = AppCache.get('Key_RefreshRecentTransaction')
  await openForm({}, { responseCode: 0, message: 'Saved', data: { isDialog: true } })
  await press('Save')
  await waitFor(() => expect(showAlert).toHaveBeenCalledOnce())
  expect(AppCache.get('Key_RefreshRecentTransaction')).toBe(before + 1)
})

test("a schedule's value is in each field of its name, of which a choice shows one", async () => {
  const meter = (label: string, kind: string) => ({
    input_type: 'text',
    options: { name: 'meter', label, isDependent: true, dependency: [{ name: 'kind', value: kind }] },
  })
  const kind = { input_type: 'text', options: { name: 'kind', label: 'Kind' } }
  const rows = [kind, meter('Water meter', 'water'), meter('Power meter', 'power')].map((one) => ({ row: [one] }))
  const ScheduledData = { scheduleId: 'S1', kind: 'power', meter: '777' }
  await openForm({ isEditComponent: true, ScheduledData }, {}, {}, undefined, rows)
  expect(await screen.findByLabelText('Power meter')).toHaveProperty('value', '777')
  expect(screen.queryByLabelText('Water meter')).toBeNull()
})

test('a schedule is loaded again after it was changed on another page', async () => {
  const reads = () => loadedPaths.filter((path) => path === 'scheduleTransactionS1').length
  await openForm({ scheduleId: 'S1', isViewComponent: true })
  await screen.findByRole('button', { name: 'Save' })
  expect(reads()).toBe(1)
  act(recordsChanged)
  await waitFor(() => expect(reads()).toBe(2))
})
