import { beforeEach, expect, test, vi } from 'vitest'
import { stubBank } from '@/network/stubBank.testing'
import { field } from '@/forms/open/samples.testing'
import type { FormRequest } from '@/forms/page/types'
import { receiptIdOf } from '../receipt/receiptAnswer'
import { paymentPage, transactionOf } from './samples.testing'
import type { PaymentPage, Transaction } from './types'
import { runSteps } from './runSteps'

type Loose = Readonly<Record<string, unknown>>

const NO: Loose = { responseCode: 1, errCode: '-120074', data: {} }
const fees = { 'Summary of Transaction Details': [{ 'Transaction Unit': 'FEES', 'Unit Amount': '20' }] }
const answers: Readonly<Record<string, Loose>> = {
  'adapter/v1/getBalance': { balanceData: [{ pouchExternalId: 'EMONEY', unusedValueMajor: '250' }] },
  summary: { transactionId: 'S1', ...fees },
  send: { transactionId: 660012300 },
}

const bank = stubBank()
let sentPaths: string[]
/** Paths that the bank refuses once. */
let refusals: string[]
const confirm = vi.fn<() => Promise<boolean>>()

beforeEach(() => {
  sentPaths = []
  refusals = []
  confirm.mockReset().mockResolvedValue(true)
  bank.ask.mockImplementation(async (url) => {
    const path = String(url).replace('https://bank.test/api/', '')
    sentPaths.push(path)
    const isRefused = refusals.includes(path)
    refusals = refusals.filter((refused) => refused !== path)
    return Response.json(isRefused ? NO : { responseCode: 0, data: answers[path] ?? {} })
  })
})

/** Shows one view after the other, as a screen does. Each call returns where the steps have stopped. */
function begin(page: PaymentPage, first: Partial<Transaction> = {}) {
  let from = { transaction: transactionOf(first), position: 0 }
  const host = {
    userIdentifier: '1',
    confirm,
    isOpen: () => true,
    withPaymentProgress: <T>(answer: Promise<T>) => answer,
  }
  return async (pageRequest?: FormRequest) => {
    const { nextAction, position, transaction } = await runSteps(
      { page, transaction: from.transaction, host, pageRequest },
      from.position,
    )
    if (nextAction.to === 'ask') from = { transaction, position }
    const where = nextAction.to === 'ask' ? nextAction.view : nextAction.to
    return {
      where,
      nextAction,
      transaction,
      text: 'verdict' in nextAction ? nextAction.verdict?.alert?.message : undefined,
    }
  }
}

const otpForm = { page_field_configuration: [{ row: [field('otp', 'otp')] }] }
const submitted = { before_submit_url: 'summary', page_submit_url: 'pay' }
const everything = {
  isBalanceCheck: true,
  page_submit_configuration: submitted,
  flow_configuration: { isConfirm: { isPage: true }, authentication: { isOTP: true } },
  authentication_configuration: { generate_url: 'send', verify_url: 'check', ...otpForm },
  confirm_configuration: { displayTransactionQR: true },
  receipt_configuration: { displayTransactionQR: true },
}

test('after a refusal the user stays on the same page, and can try again from there', async () => {
  const go = begin(paymentPage(everything))
  const wheres: string[] = []
  for (const [typed, ...paths] of [
    [undefined, 'adapter/v1/getBalance', 'summary'],
    [{}, 'send'],
    [{ otp: '123456' }, 'check', 'pay'],
  ] as const) {
    refusals = [...paths]
    for (let tries = 0; tries <= paths.length; tries++) wheres.push((await go(typed)).where)
  }
  expect(wheres.join(' ')).toBe('refused refused confirm refused otp refused refused receipt')
  expect(sentPaths.filter((path) => path === 'pay')).toHaveLength(2)
})

test("each step passes the bank's answer to the next one", async () => {
  const go = begin(paymentPage(everything))
  expect((await go()).transaction).toMatchObject({ balance: '250.00', charges: { fees: '20' }, transactionId: 'S1' })
  await go({})
  const { transaction } = await go({ otp: '123456' })
  expect(transaction).toMatchObject({ request: { transactionId: 660012300 }, answer: { responseCode: 0 } })
  expect(sentPaths).toEqual(['adapter/v1/getBalance', 'summary', 'send', 'check', 'pay'])
})

test('of two OTP fields, the visible one is checked', async () => {
  const page_field_configuration = [{ row: [field('otp', 'sms')] }, { row: [field('otp', 'mail')] }]
  const authentication_configuration = { verify_url: 'check', page_field_configuration }
  const go = begin(paymentPage({ ...everything, authentication_configuration }))
  for (const typed of [undefined, {}, { mail: '123456' }]) await go(typed)
  const [, { body }] = bank.ask.mock.calls.find(([url]) => String(url).endsWith('check'))! as [unknown, RequestInit]
  expect(JSON.parse(String(body))).toMatchObject({ data: { otp: '123456' } })
})

test.each([
  [
    'a dialog in place of the page',
    { isConfirm: { isDialog: true } },
    ['Are you sure, you want to submit this record?'],
  ],
  ["the page's own question", { confirmDialog: { enabled: true, message: 'Send it?' } }, ['Send it?']],
  [
    'a question for which the page has no text',
    { confirmDialog: { enabled: true, message: ' ' } },
    ['Are you sure, you want to submit this record?'],
  ],
])('a question without a confirmation page shows the fees: %s', async (_, flow_configuration, questions) => {
  await begin(paymentPage({ page_submit_configuration: submitted, flow_configuration }))()
  const expected = questions.map((question) => [
    expect.objectContaining({ description: `${question}\nFees: Ks 20.00` }),
  ])
  expect(confirm.mock.calls).toEqual(expected)
})

test.each([
  [{ amount: '250' }, 'confirm'],
  [{ amount: '250.01' }, 'refused'],
  [{ amount: '100', quantity: '3' }, 'refused'],
  [{ amount: '' }, 'confirm'],
  [{}, 'confirm'],
])('from a wallet with 250.00, the payment %j leads to "%s"', async (request, expected) => {
  const { where, text } = await begin(paymentPage(everything), { request })()
  expect([where, text]).toEqual([expected, expected === 'refused' ? 'You do not have enough balance' : undefined])
})

test('when an agent serves a customer, the bank gets them switched, but the pages show them unchanged', async () => {
  const request = { amount: '100', mobile: 'customer', userIdentifier: 'agent' }
  const switched = { mobile: 'agent', userIdentifier: 'customer' }
  const go = begin(paymentPage(everything), { request, switched })
  const results = [await go(), await go({}), await go({ otp: '123456' })]
  expect(results.map(({ transaction }) => transaction.request.mobile)).toEqual(['customer', 'customer', 'customer'])
  const paths = ['summary', 'send', 'pay']
  const bodies = bank.ask.mock.calls.filter(([url]) => paths.some((path) => String(url).endsWith(`/${path}`)))
  expect(bodies).toHaveLength(3)
  for (const [, init] of bodies) expect(JSON.parse(String(init?.body))).toMatchObject({ data: switched })
})

test("a payment that the user declines isn't sent", async () => {
  confirm.mockResolvedValueOnce(false)
  const flow = { confirmDialog: { enabled: true, message: 'Sure?' } }
  const go = begin(paymentPage({ flow_configuration: flow, page_submit_configuration: { page_submit_url: 'pay' } }))
  expect(await go()).toMatchObject({ where: 'refused', text: undefined })
  expect(sentPaths).toEqual([])
  expect((await go()).where).toBe('message')
  expect(sentPaths).toEqual(['pay'])
})

const sentBySubmit = (codes: Loose) =>
  paymentPage({
    ...everything,
    flow_configuration: { authentication: { isOTP: true } },
    authentication_configuration: { ...codes, ...otpForm },
  })

test('if the submit sends the OTP, the payment is over when the bank has accepted the OTP', async () => {
  const go = begin(sentBySubmit({ verify_url: 'check' }))
  expect((await go()).where).toBe('otp')
  refusals = ['check']
  expect((await go({ otp: '000000' })).text).toBe('OTP validation failed')
  expect((await go({ otp: '123456' })).where).toBe('receipt')
  expect(sentPaths.slice(1)).toEqual(['pay', 'check', 'check'])
})

test('if the OTP makes the payment, its answer counts, also with a message from the bank', async () => {
  const go = begin(sentBySubmit({ verify_url: 'check' }))
  await go()
  bank.answer({ responseCode: 0, data: { transactionId: 'P1', isDialog: true } })
  const { where, transaction } = await go({ otp: '123456' })
  expect([where, receiptIdOf(transaction)]).toEqual(['receipt', 'P1'])
})

test('without a path that checks the OTP, a second submit sends it, and the payment is over', async () => {
  const go = begin(sentBySubmit({}))
  expect((await go()).where).toBe('otp')
  const { where, transaction } = await go({ otp: '123456' })
  expect([where, transaction.request.otp]).toEqual(['receipt', '123456'])
  expect(sentPaths.slice(1)).toEqual(['pay', 'pay'])
})

test('a page without an address for the payment passes its values to the next screen, or shows an error', async () => {
  const forward_request = {
    enabled: true,
    request: [
      { key: 'sum', value: 'amount' },
      { key: 'card', value: 'cardNumber' },
      { key: 'note', value: 'data.note' },
    ],
  }
  const request = { amount: '100', cardNumber: '4000 1234', note: 'Rice' }
  const nextOf = async (route: string) => {
    const next = { page_submit_url: '/', page_submit_on_mobile_success_url: route }
    const page = paymentPage({ page_submit_configuration: { ...next, forward_request } })
    const { nextAction } = await begin(page, { request })()
    return nextAction.to === 'forward' && nextAction.next.params
  }
  expect(await nextOf('FormScreenNew?page_id=AB123')).toEqual({
    page_id: 'AB123',
    responseBindFromObject: { sum: '100', card: '4000 1234', note: 'Rice' },
  })
  expect(await nextOf('SuccessFailureScreen?page_id=AB123')).toEqual({ page_id: 'AB123' })
  expect(sentPaths).toEqual([])
  expect(await begin(paymentPage())()).toMatchObject({ where: 'refused', text: 'Please try again later' })
})

test.each([
  ['-', []],
  ['FULL', ['pay']],
])('a payment with the amount "%s" is sent to %j, since only "-" is unknown', async (amount, paths) => {
  const page = paymentPage({ page_submit_configuration: { page_submit_url: 'pay' } })
  const { text } = await begin(page, { request: { amount } })()
  expect([sentPaths, text?.endsWith('so nothing was paid.') ?? false]).toEqual([paths, amount === '-'])
})
