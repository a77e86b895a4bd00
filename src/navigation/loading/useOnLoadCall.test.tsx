import { act, renderHook, waitFor } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { stubBank } from '@/network/stubBank.testing'
import { closeOverlays, overlays } from '../overlays/overlayStack'
import { useOnLoadCall } from './useOnLoadCall'

const bank = stubBank()
const request = [{ key: 'number', value: 'meter' }, { key: 'userIdentifier' }]
const open = (call?: Parameters<typeof useOnLoadCall>[0]) =>
  renderHook(() => useOnLoadCall(call, { meter: '17' }, { state: { userIdentifier: 'me' } })).result

afterEach(closeOverlays)

test('a page sends its configured request when it opens, and again after a lost answer', async () => {
  bank.answer('', { status: 503 })
  const page = open({ url: 'bill', request })
  expect(page.current.status).toBe('loading')
  await waitFor(() => expect(page.current).toMatchObject({ status: 'failed', answer: undefined }))

  bank.answer({ responseCode: 0, data: { sum: 900 } })
  act(() => page.current.retry())
  await waitFor(() => expect(page.current).toMatchObject({ status: 'ready', answer: { data: { sum: 900 } } }))
  expect(await bank.request().json()).toMatchObject({ data: { number: '17', userIdentifier: 'me' } })
  expect(bank.ask).toHaveBeenCalledTimes(2)
  expect(overlays.get()).toEqual([])
})

test('a lost answer counts as failed, and an expired login shows an alert', async () => {
  bank.ask.mockRejectedValueOnce(new TypeError('connection reset'))
  const lost = open({ url: 'bill' })
  await waitFor(() => expect(lost.current.status).toBe('failed'))
  expect(overlays.get()).toEqual([])
  bank.answer('', { status: 401 })
  open({ url: 'bill' })
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
})

const VendorResponse = { VendorTransactionMessage: 'You have no open bill' }

test.each([
  ['a refusal', { responseCode: 1, data: { VendorResponse } }, 'You have no open bill'],
  ['a refusal without a text', { responseCode: 1, errCode: '-77' }],
  ['a pending answer', { responseCode: 2 }],
  ['an empty list', { responseCode: 1, errCode: '1107' }],
])('%s is an answer, too', async (_, answer: object, reason?: string) => {
  bank.answer(answer)
  const asked = open({ url: 'bill' })
  await waitFor(() => expect(asked.current).toMatchObject({ status: 'ready', answer }))
  expect(asked.current.reason).toBe(reason)
})

test('a page without a request is ready at once', () => {
  expect(open().current.status).toBe('ready')
})
