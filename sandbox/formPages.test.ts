import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { getValueUsingKey } from '../src/core/values/paths.ts'
import { searchChoices } from '../src/forms/page/choiceItems.ts'
import { createForm } from '../src/forms/open/createForm.ts'
import { parseResponse } from '../src/forms/page/parseResponse.ts'
import { callAPI } from '../src/network/callAPI.ts'
import { openStore } from '../src/store/openStore.ts'
import { AppCache } from '../src/store/preferences.ts'
import { run } from '../src/store/run.ts'
import { setUserToken } from '../src/store/userToken.ts'
import { startSandbox } from './server.ts'
import type { Sandbox } from './server.ts'
import { PATIENT } from './testClient.ts'

// The client's own forms, without the drawing, send requests to the sandbox bank.

let bank: Sandbox
beforeAll(() => openStore(() => {}))
beforeEach(async () => {
  bank = await startSandbox()
  AppCache.set({ KEY_WebServiceUrl: `${bank.url}/api/`, KEY_MASK_REQUEST_PARAM: ['password'] })
})
afterEach(() => bank.close())

/** Opens the page as a screen does. The bank answers a submit with the data that it has received. */
async function open(pageId: string) {
  const answer = await run('GET_FORM_CONFIGURATION', pageId)
  const page = parseResponse(getValueUsingKey('data.layout_data', answer))
  const received: unknown[] = []
  const form = createForm(page, {
    userIdentifier: '09250000001',
    async onSubmit({ request }) {
      const url = page.page_submit_configuration.page_submit_url
      const { data } = await callAPI({ url, method: 'POST', request: { data: request } })
      received.push(data)
    },
  })
  form.open()
  const at = (name: string) => form.find(name)!
  const optionsOf = (name: string) => at(name).getState().options
  const until = (name: string, value: unknown) =>
    vi.waitFor(() => expect(optionsOf(name).updatedValue).toBe(value), PATIENT)
  const ready = (name: string) => vi.waitFor(() => expect(optionsOf(name).status).toBe('ready'), PATIENT)
  async function pick(name: string, search: string) {
    await ready(name)
    at(name).choose(searchChoices(at(name).getItems(), search)[0])
  }
  return { form, at, optionsOf, received, until, ready, pick }
}

test('a card is ordered with values that the bank looks up, and with choices from its lists', async () => {
  const { form, at, optionsOf, received, until, pick } = await open('FLD02')
  at('mobile').set('09250000002')
  await until('owner', 'Min Thu')
  await pick('region', 'yan')
  await pick('region', 'man')
  await pick('township', 'ama')
  await pick('branch', 'hle')
  for (const name of ['firstName', 'lastName']) at(name).set('A')
  at('birthday').set('05/03/1990')
  at('password').set('258025')
  at('password_#2').set('2580')
  at('terms').set(true)
  await form.submit()
  expect(optionsOf('password_#2').error).toBe('Password and Confirm Password must match')

  at('password_#2').set('258025')
  await form.submit()
  expect(received).toEqual([
    expect.objectContaining({
      mobile: '09250000002',
      township: 'AMP',
      townshipLabel: 'Amarapura',
      branchLabel: 'Hledan',
      birthday: '05/03/1990',
      password: '258025',
      terms: true,
    }),
  ])
  expect(bank.requests.at(-1)?.body).not.toContain('258025')
})

test("an exchange can't be higher than the balance", async () => {
  const login = await run(
    'POST_LOGIN_CONFIGURATION',
    { username: '09250000001', password: '258025' },
    { method: 'adapter/v1/login' },
  )
  setUserToken(`Bearer ${String(getValueUsingKey('data.access_token', login))}`)
  const transactionId = getValueUsingKey('data.transactionId', login)
  await run('POST_ACTIVATION_CONFIGURATION', { transactionId, otp: '123456' }, { method: 'adapter/v1/verifyotp' })

  const { form, at, optionsOf, received, until } = await open('FLD04')
  await until('exchangeAmount', '250000.00')
  await vi.waitFor(() => expect(optionsOf('wallets').to?.balance).toBe('Ks 12,500.00'), PATIENT)
  expect(at('wallets').getItems('to')).toMatchObject([{ label: 'EMoney' }, { label: 'Vidiv Wallet' }])
  at('exchangeAmount').set('300000')
  await form.submit()
  expect(optionsOf('exchangeAmount').error).toBe('Please enter a value between 1,000 and 250,000')
  expect(optionsOf('wallets').error).toBe('This field is required')

  at('exchangeAmount').set('100000')
  at('wallets').choose(at('wallets').getItems('to')[1], 'to')
  await form.submit()
  expect(received).toMatchObject([{ amount: 98000, paidOut: '98000.00', exchangeAmount: '100000', toWallet: 'VIDIV' }])
})

test("an amount of 0 and an incomplete PIN show an error, and aren't sent", async () => {
  const { form, at, optionsOf, received } = await open('OUOBX')
  at('mobile').set('09250000002')
  at('amount').set('0')
  at('transactionPin').set('13')
  await form.submit()
  expect(['amount', 'transactionPin'].map((name) => optionsOf(name).error)).toEqual([
    'Please enter 1 or more',
    'Please enter 6 digits',
  ])
  expect(received).toEqual([])
})
