import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { buildOnboardFieldConfiguration } from '@/banking/kyc/buildOnboardFieldConfiguration'
import { EditText } from '@/components/fields/EditText'
import { store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { OnBoardScreen } from './OnBoardScreen'

const route = vi.hoisted(() => ({ key: 'A', params: { page_id: 'E1' } as Record<string, string> }))
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => route,
  useIsFocused: () => true,
}))
vi.mock(import('@/banking/kyc/buildOnboardFieldConfiguration'), { spy: true })
vi.mock(import('@/components/fields/EditText'), { spy: true })

beforeAll(() => openStore(() => {}))
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

const field = (one: number) => ({ ExternalId: `F${one}`, ComponentType: 1, label: { locale: { en: `Field ${one}` } } })
const sections = [0, 1, 2, 3].map((section) => ({
  ExternalId: `S${section}`,
  childParameter: Array.from({ length: 50 }, (_, one) => field(section * 50 + one)),
}))

test("a letter redraws only one of 200 fields, and the form's description is read only once", async () => {
  const fieldJson = Object.fromEntries(sections.map((one) => [one.ExternalId, one]))
  const fetch = vi.fn<() => Promise<Response>>(async () => Response.json({ responseCode: 0, data: { fieldJson } }))
  vi.stubGlobal('fetch', fetch)
  render(
    <Provider store={store}>
      <OnBoardScreen />
    </Provider>,
  )
  const first = await screen.findByLabelText('Field 0')
  await act(async () => {})
  const read = () => vi.mocked(buildOnboardFieldConfiguration).mock.calls.filter(([given]) => given).length
  expect(read()).toBe(1)
  vi.mocked(EditText).mockClear()
  fireEvent.change(first, { target: { value: 'a' } })
  expect(EditText).toHaveBeenCalledTimes(1)
  fireEvent.click(screen.getByRole('button', { name: 'Next' }))
  await screen.findByLabelText('Field 50')
  expect(first).toHaveProperty('value', 'a')
  expect([read(), fetch.mock.calls.length]).toEqual([1, 1])
})

test('when the user goes back from a step, its values stay', async () => {
  const fetch = async () => Response.json({ responseCode: 0, data: { fieldJson: { A: sections[0], B: sections[1] } } })
  vi.stubGlobal('fetch', fetch)
  render(
    <Provider store={store}>
      <OnBoardScreen />
    </Provider>,
  )
  await screen.findByLabelText('Field 0')
  fireEvent.click(screen.getByRole('button', { name: 'Next' }))
  fireEvent.change(await screen.findByLabelText('Field 50'), { target: { value: 'long' } })
  fireEvent.click(screen.getByRole('button', { name: 'back' }))
  await screen.findByRole('button', { name: 'Next' })
  expect(screen.getByLabelText('Field 50')).toHaveProperty('value', 'long')
})

test("without the user's record no form opens, since an empty form would clear that record", async () => {
  const fetch = vi.fn<() => Promise<Response>>(async () =>
    Response.json({ responseCode: 0, data: { fieldJson: { A: sections[0] } } }),
  )
  vi.stubGlobal('fetch', fetch)
  route.params = { page_id: 'E1', type: '3' }
  render(
    <Provider store={store}>
      <OnBoardScreen />
    </Provider>,
  )
  await act(async () => {})
  expect([fetch.mock.calls.length, screen.queryAllByLabelText('Field 0').length]).toEqual([0, 0])
})
