import { act, renderHook, waitFor } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { stubBank } from '@/network/stubBank.testing'
import { closeOverlays, overlays } from '../overlays/overlayStack'
import { useOnLoadCall } from './useOnLoadCall'

const bank = stubBank()
const request = [{ key: 'number', value: 'meter' }, { key: 'userIdentifier' }]
const open = (call?: Parameters<typeof useOnLoadCall>[0], acceptsRefusals?: boolean) =>
  renderHook(() => useOnLoadCall(call, { meter: '17' }, { state: { userIdentifier: 'me' } }, acceptsRefusals)).result

afterEach(closeOverlays)

test('a page sends its configured request when it opens, and uses only accepted answers', async () => {
  bank.answer({ responseCode: 1 })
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

test('a page that handles refusals gets a refused answer, but no network error', async () => {
  bank.answer({ responseCode: 1, errCode: '1' })
  const refused = open({ url: 'bill' }, true)
  await waitFor(() => expect(refused.current).toMatchObject({ status: 'ready', answer: { errCode: '1' } }))
  bank.answer('', { status: 503 })
  const down = open({ url: 'bill' }, true)
  await waitFor(() => expect(down.current.status).toBe('failed'))
})

test('a page without a request is ready at once', () => {
  expect(open().current.status).toBe('ready')
})
