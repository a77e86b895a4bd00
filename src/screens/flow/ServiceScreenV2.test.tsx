import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { pause } from '@/components/buttons/pause.testing'
import { openStore } from '@/store/openStore'
import { store } from '@/store/container'
import { getUserToken, setUserToken } from '@/store/userToken'
import { ServiceScreenV2 } from './ServiceScreenV2'

const navigation = vi.hoisted(() => {
  const listeners = new Map<string, () => void>()
  return {
    isFocused: () => true,
    listeners,
    addListener(event: string, listener: () => void) {
      listeners.set(event, listener)
      return () => listeners.delete(event)
    },
  }
})
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => ({ params: { page_id: 'BILLS' } }),
  useIsFocused: () => true,
  useNavigation: () => navigation,
}))

beforeAll(() => openStore(() => {}))
afterEach(() => vi.unstubAllGlobals())

const next = { input_type: 'button', options: { name: 'next', label: 'Next' } }
const step = (page_title: string, input_type: string, options: object) => ({
  step_data: { page_title, page_field_configuration: [{ row: [{ input_type, options }] }, { row: [next] }] },
})
const press = async (name: string) => {
  await pause()
  await act(async () => fireEvent.click(screen.getAllByRole('button', { name }).at(-1)!))
}

test('whoever goes back for another customer finds the bills of that one', async () => {
  const fetchData = { enabled: true, URL: 'bills', method: 'POST', request: [{ key: 'of', value: 'request.1.mobile' }] }
  const stepData = [
    step('Customer', 'text', { name: 'mobile', label: 'Mobile' }),
    step('Bills', 'listwidgetType2', {
      name: 'bills',
      fetchData,
      listKey: 'data.bills',
      field_list: [{ type: 'Type_String', value: 'of' }],
    }),
    step('Confirm', 'text', { name: 'note', label: 'Note' }),
  ]
  vi.stubGlobal('fetch', async (_url: string, { method, body }: RequestInit) => {
    if (method === 'GET') return Response.json({ responseCode: 0, data: { layout_data: { stepData } } })
    const { data } = JSON.parse(String(body)) as { data: { of: string } }
    return Response.json({ responseCode: 0, data: { bills: [{ of: `Bill of ${data.of}` }] } })
  })
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  fireEvent.change(await screen.findByLabelText('Mobile'), { target: { value: '0911' } })
  await press('Next')
  await screen.findByText('Bill of 0911')
  await press('Next')
  await press('back')
  await press('back')
  fireEvent.change(screen.getByLabelText('Mobile'), { target: { value: '0922' } })
  await press('Next')
  await screen.findByText('Bill of 0922')
  expect(screen.queryByText('Bill of 0911')).toBeNull()
})

test.each([
  ['leads to the same page again', 1, ['amount', 'pin', 'once'], ['', '']],
  ['leads to another page, from which the user goes back', 2, ['amount', 'pin', 'once'], ['', '']],
  // Perhaps that was only a check of the PIN.
  ['has named no order', 2, ['amount', 'pin'], ['500', '']],
])('after a payment that %s one press pays no more', async (_, nextStep, names, left) => {
  const OnSuccessAction = { type: '1', actionStep: String(nextStep) }
  const conditions = [{ responseParam: 'responseCode', operator: 'eq', conditionValue: '0', OnSuccessAction }]
  const request = names.map((name) => ({ key: name, value: name }))
  const fields = [
    { input_type: 'text', options: { name: 'amount', label: 'Amount' } },
    { input_type: 'text', options: { name: 'pin', label: 'PIN', type: 'password' } },
    { input_type: 'hidden', options: { name: 'once', responseBindFrom: 'requestTransactionId' } },
    next,
  ]
  const pay = {
    page_field_configuration: fields.map((field) => ({ row: [field] })),
    preCheckValidate: {
      enabled: true,
      rules: [{ ruleIndex: '1', preCheck: { url: 'pay', method: 'POST', request }, conditions }],
    },
  }
  const stepData = [{ step_data: pay }, step('Thank you', 'text', { name: 'more', label: 'Anything else?' })]
  const orders: unknown[] = []
  vi.stubGlobal('fetch', async (_url: string, { method, body }: RequestInit) => {
    if (method === 'GET') return Response.json({ responseCode: 0, data: { layout_data: { stepData } } })
    const { data } = JSON.parse(String(body)) as { data: { once?: string } }
    orders.push(data.once ?? 'none')
    return Response.json({ responseCode: 0 })
  })
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  const inputs = () => ['Amount', 'PIN'].map((label) => screen.getByLabelText<HTMLInputElement>(label))
  for (const count of [1, 2]) {
    await screen.findByLabelText('Amount')
    inputs().forEach((input, place) => fireEvent.change(input, { target: { value: ['500', '1357'][place] } }))
    await press('Next')
    await vi.waitFor(() => expect(orders).toHaveLength(count))
    if (nextStep === 2) {
      await screen.findByLabelText('Anything else?')
      await press('back')
    }
    await vi.waitFor(() => expect(inputs().map(({ value }) => value)).toEqual(left))
  }
  expect(new Set(orders).size).toBe(names.includes('once') ? 2 : 1)
})

test('a service that has logged in for itself gives the user’s token back before it has slid away', async () => {
  const login = {
    page_field_configuration: [{ row: [next] }],
    preCheckValidate: { enabled: true, rules: [{ ruleIndex: '1', preCheck: { url: 'login', method: 'POST' } }] },
  }
  vi.stubGlobal('fetch', async (_url: string, { method }: RequestInit) => {
    const data = method === 'GET' ? { layout_data: { stepData: [{ step_data: login }] } } : { access_token: 'LENT' }
    return Response.json({ responseCode: 0, data })
  })
  setUserToken('Bearer OWN')
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  await screen.findByRole('button', { name: 'Next' })
  await press('Next')
  await vi.waitFor(() => expect(getUserToken()).toBe('Bearer LENT'))
  navigation.listeners.get('beforeRemove')?.()
  expect(getUserToken()).toBe('Bearer OWN')
})

test('a step that is a sheet has its picture, and can be printed, shared and saved', async () => {
  const image = 'https://bank.test/seats.png'
  const utilities = { name: 'keep', isPrint: true, isShare: true, isDownload: true }
  const ticket = step('Your seat', 'utilities', utilities).step_data
  const stepData = [{ step_data: { ...ticket, isModalScreen: true, image } }]
  vi.stubGlobal('fetch', async () => Response.json({ responseCode: 0, data: { layout_data: { stepData } } }))
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  await screen.findByRole('dialog', { name: 'Your seat' })
  for (const name of ['Print', 'Share', 'Download']) screen.getByRole('button', { name })
  await vi.waitFor(() => expect(document.querySelector(`img[src="${image}"]`)).not.toBeNull())
})
