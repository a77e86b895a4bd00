import { expect, test } from 'vitest'
import { UNREADABLE } from '@/network/answer'
import { stubBank } from '@/network/stubBank.testing'
import { AppCache } from '@/store/preferences'
import { getFlowConfiguration } from '../getFlowConfiguration'
import { callDecodeQRAPI } from './callDecodeQRAPI'

const bank = stubBank()
const request = [
  { key: 'code.text', value: 'qrCodeString' },
  { key: 'channel', value: 'app' },
  { key: 'version', value: 3 },
  { key: 'isStatic', value: true },
]
const { decodeQRCode } = getFlowConfiguration({
  qr_code_configuration: { decodeQRCode: { enabled: true, url: 'decode', method: 'POST', request } },
})
const decode = () => callDecodeQRAPI(decodeQRCode, { qrCodeString: 'abc' })

test('the bank gets the user, the QR code and the values that the page configures', async () => {
  AppCache.set({ LOGINUSERNAME: 'me' })
  const answer = { responseCode: 0, data: { qrCodeJson: { ToUser: '0925' } } }
  bank.answer(answer)
  expect(await decode()).toMatchObject({ to: 'form', content: answer })
  expect(JSON.parse(String(bank.ask.mock.lastCall?.[1]?.body))).toMatchObject({
    data: { userIdentifier: 'me', code: { text: 'abc' }, channel: 'app', version: 3, isStatic: true },
  })
})

test('the symbol or the name of a currency is no foreign currency', async () => {
  const qrCodeJson = { currency: 'MMK', currencySymbol: 'KYT', shopCurrencyNote: 'USD' }
  bank.answer({ responseCode: 0, data: { qrCodeJson } })
  expect(await decode()).toMatchObject({ to: 'form' })
})

test.each([
  ['refused', { responseCode: 1, errCode: -1 }, 200, /no right content/],
  ['refused with the general text', { responseCode: 1, errCode: '-120033' }, 200, /no right content/],
  ['refused as an invalid request', { responseCode: 1, errCode: 7002 }, 200, /no right content/],
  [
    "refused since the shop's wallet is closed",
    { responseCode: 1, errCode: -120012 },
    200,
    /^Wallet account is not active/,
  ],
  ['answered without its content', { responseCode: 0, data: {} }, 200, /no right content/],
  ['in another currency', { responseCode: 0, data: { qrCodeJson: { CurrencyCode: 'THB' } } }, 200, /another currency/],
  ['in dollars', { responseCode: 0, data: { qrCodeJson: { MMQRID53: '840' } } }, 200, /another currency/],
  ['in euros', { responseCode: 0, data: { qrCodeJson: { transactionCurrency: '978' } } }, 200, /another currency/],
  ['answered with data that can not be decrypted', UNREADABLE, 200, /^(?!.*no right content)/],
  ['not answered', '', 502, /^(?!.*no right content)/],
])('the user sees the reason for a QR code that is %s', async (_, answer, status, message) => {
  bank.answer(answer, { status })
  const alert = { message: expect.stringMatching(message) as string }
  expect(await decode()).toMatchObject({ to: 'refused', verdict: { alert } })
})
