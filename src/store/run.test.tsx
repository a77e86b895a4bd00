import { act, renderHook, waitFor } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { clearFor } from './clearFor'
import { prefetch } from './prefetch'
import { openStore } from './openStore'
import { run, useRun } from './run'
import { getState } from './container'
import { useAnswer } from './useAnswer'

/** Requests at the bank, by the last part of their path; each waits until the test answers it. */
let asked: { page: string; answer: (body: object) => void }[] = []

beforeAll(() => openStore(() => {}))
beforeEach(() => {
  asked = []
  vi.stubGlobal(
    'fetch',
    (url: string) =>
      new Promise((resolve) =>
        asked.push({ page: url.split(/[/_]/).at(-1)!, answer: (body) => resolve(Response.json(body)) }),
      ),
  )
})
afterEach(() => vi.unstubAllGlobals())

const openScreen = () => renderHook(() => useRun())
const accept = async (page: string) => {
  await waitFor(() => expect(asked.map((request) => request.page)).toContain(page))
  await act(async () => asked.find((request) => request.page === page)!.answer({ responseCode: 0, data: page }))
}

test('a screen gets the answer to its newest request, whatever other screens request', async () => {
  const [below, above] = [openScreen().result.current, openScreen().result.current]
  const first = below.run('GET_FORM_CONFIGURATION', 'A1')
  const newest = below.run('GET_FORM_CONFIGURATION', 'A2')
  const others = above.run('GET_FORM_CONFIGURATION', 'B1')
  const plain = [run('GET_FORM_CONFIGURATION', 'C1'), run('GET_FORM_CONFIGURATION', 'C2')]
  for (const page of ['C2', 'B1', 'A2', 'A1', 'C1']) await accept(page)
  const answers = await Promise.all([first, newest, others, ...plain])
  expect(answers.map((answer) => answer?.data)).toEqual([undefined, 'A2', 'B1', 'C1', 'C2'])
  expect(getState().FormComponentReducer.configurationData).toMatchObject({ data: 'C2' })
})

test('a closed screen gets no answer', async () => {
  const screen = openScreen()
  const answer = screen.result.current.run('GET_FORM_CONFIGURATION', 'A1')
  screen.unmount()
  await accept('A1')
  expect(await answer).toBeUndefined()
  expect(await screen.result.current.run('GET_FORM_CONFIGURATION', 'A2')).toBeUndefined()
  expect(asked).toHaveLength(1)
})

test("the user's balance arrives although another user's is requested at the same time", async () => {
  const { run } = openScreen().result.current
  const answers = [run('GET_WALLETS', {}), run('GET_WALLETS', {}, { isOtherUser: true })]
  await waitFor(() => expect(asked).toHaveLength(2))
  asked.forEach(({ answer }, index) => answer({ responseCode: 0, data: index }))
  expect((await Promise.all(answers)).map((answer) => answer?.data)).toEqual([0, 1])
  const { walletsData, otherUserWalletData } = getState().walletsReducer
  expect([walletsData?.data, otherUserWalletData?.data]).toEqual([0, 1])
})

test('an OTP or a configured payment that a screen submits twice is sent once', async () => {
  const { run, callAPI } = openScreen().result.current
  const confirm = () => run('POST_LOGIN_CONFIGURATION', { otp: '123456' }, { method: 'verifyotp' })
  const pay = () => callAPI({ url: 'pay', method: 'POST' })
  const answers = [confirm(), confirm(), pay(), pay()]
  await accept('verifyotp')
  await accept('pay')
  expect((await Promise.all(answers)).map((answer) => answer?.data)).toEqual(['verifyotp', undefined, 'pay', undefined])
  expect(asked).toHaveLength(2)
})

test('a configured payment is sent although a read of its path is pending', async () => {
  const { callAPI } = openScreen().result.current
  const answers = [callAPI({ url: 'pay' }), callAPI({ url: 'pay', method: 'POST' })]
  await waitFor(() => expect(asked).toHaveLength(2))
  asked.forEach(({ answer }, index) => answer({ responseCode: 0, data: index }))
  expect((await Promise.all(answers)).map((answer) => answer?.data)).toEqual([0, 1])
})

test('a failed request for the account keeps the known account', async () => {
  const lookUp = (userIdentifier: string) => run('GET_USER_ACCOUNT', { userIdentifier })
  const account = () => getState().LoginConfigurationReducer.getUserAccountData
  void lookUp('1')
  await accept('getUserAccount')
  expect(account()).toMatchObject({ data: 'getUserAccount' })
  const again = lookUp('1')
  await waitFor(() => expect(asked).toHaveLength(2))
  asked[1]!.answer({ responseCode: 1, errCode: 1001 })
  expect(await again).toMatchObject({ responseCode: 1 })
  expect(account()).toMatchObject({ data: 'getUserAccount' })
})

test('an answer that arrives after the logout is not stored', async () => {
  const answer = run('GET_WALLETS', {})
  await waitFor(() => expect(asked).toHaveLength(1))
  clearFor('logout')
  asked[0]!.answer({ responseCode: 0, data: 'balance' })
  expect(await answer).toMatchObject({ data: 'balance' })
  expect(getState().walletsReducer.walletsData).toBeNull()
})

test('a page loads, fails, loads again, and never shows the answer for another one', async () => {
  const { result, rerender } = renderHook(({ page }) => useAnswer('GET_FORM_CONFIGURATION', page), {
    initialProps: { page: 'A1' },
  })
  expect(result.current.status).toBe('loading')
  await waitFor(() => expect(asked).toHaveLength(1))
  await act(async () => asked[0]!.answer({ responseCode: 1, errCode: 1001 }))
  await waitFor(() => expect(result.current.status).toBe('failed'))

  act(() => result.current.reload())
  expect(result.current.status).toBe('loading')
  await waitFor(() => expect(asked).toHaveLength(2))
  await act(async () => asked[1]!.answer({ responseCode: 0, data: 'A1' }))
  await waitFor(() => expect(result.current).toMatchObject({ status: 'ready', answer: { data: 'A1' } }))

  rerender({ page: 'A2' })
  expect(result.current).toMatchObject({ status: 'loading', answer: undefined })
})

test.each([
  ['a screen uses a prefetched answer', { responseCode: 0 }, () => {}, 1],
  ['a refused answer is requested again', { responseCode: 1, errCode: 1001 }, () => {}, 2],
  ['an answer from before a logout is requested again', { responseCode: 0 }, () => clearFor('logout'), 2],
])('%s', async (_what, body, meanwhile, expected) => {
  const openPage = () => renderHook(() => useAnswer('GET_FORM_CONFIGURATION', 'A1')).result
  prefetch('GET_FORM_CONFIGURATION', 'A1')
  await waitFor(() => expect(asked).toHaveLength(1))
  await act(async () => asked[0]!.answer(body))
  meanwhile()
  const page = openPage()
  await waitFor(() => expect(asked).toHaveLength(expected))
  await act(async () => asked.at(-1)!.answer({ responseCode: 0 }))
  await waitFor(() => expect(page.current.status).toBe('ready'))
  // The prefetched answer is used once.
  openPage()
  await waitFor(() => expect(asked).toHaveLength(expected + 1))
})

test("a prefetched answer that arrives after a reload doesn't replace the newer one", async () => {
  prefetch('GET_FORM_CONFIGURATION', 'A1')
  const { result } = renderHook(() => useAnswer('GET_FORM_CONFIGURATION', 'A1'))
  act(() => result.current.reload())
  await waitFor(() => expect(asked).toHaveLength(2))
  for (const index of [1, 0]) await act(async () => asked[index]!.answer({ responseCode: 0, data: index }))
  expect(result.current).toMatchObject({ status: 'ready', answer: { data: 1 } })
})
