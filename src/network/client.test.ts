import { createDecipheriv, createHash } from 'node:crypto'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { SANDBOX } from '../../settings/build'
import { AppConfig } from '@/platform/app/build'
import { isOnline } from '@/platform/device/network'
import { get, post, put, remove } from './call'
import { send } from './client'
import { SpendingConfiguration } from './samples'
import { stubBank } from './stubBank.testing'

vi.mock('@/platform/device/uniqueId', () => ({ readUniqueId: async () => 'id-7' }))
vi.mock('expo-device', () => ({ modelName: 'Aye’s ဖုန်း 5G', osName: 'Android', osVersion: '15' }))
vi.mock('@/platform/device/network', () => ({ isOnline: vi.fn<() => Promise<boolean>>(async () => true) }))

const bank = stubBank()
beforeEach(() => {
  bank.ask.mockClear()
  bank.answer({ responseCode: 0 })
  bank.settings.address = 'https://bank.test/api'
})
afterEach(() => vi.useRealTimers())

const FAILED = { errCode: 404, responseCode: 1, message: 'Please try after sometime.', statusCode: 404 }
const PENDING = { errCode: '-11000', responseCode: 2, message: 'Pending', statusCode: 200 }

describe('headers', () => {
  test('describe the app and the device, in characters that a header allows', async () => {
    vi.useFakeTimers({ now: 1_700_000_000_999, toFake: ['Date'] })
    await send(get('adapter/v1/getBalance'), 'Bearer user')
    const { uid, ...headers } = Object.fromEntries(bank.request().headers)
    expect(headers).toEqual({
      authorization: 'Bearer user',
      accessschannel: 'CONSUMER_MOBILE_APP',
      deviceinfo: 'Ayes  5G|Android|id-7|15',
      'env-ver': 'consumer-',
      'x-xsrf-token': '',
    })
    expect(uid).toMatch(/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}-1700000000$/)
    await send(get('adapter/v1/getBalance'))
    expect(bank.request().headers.get('uid')).not.toBe(uid)
  })

  test('contain no credential if there is none', async () => {
    await send(remove('adapter/v1/favourite/1'))
    expect(bank.request().headers.has('authorization')).toBe(false)
  })

  test('are replaced by given ones, in any letter case', async () => {
    const given = { Authorization: 'Basic given', DeviceInfo: 'web', 'content-type': 'application/json', uid: 'mine' }
    await send(post('a'), 'Bearer user', { headers: given })
    const { uid, ...headers } = Object.fromEntries(bank.request().headers)
    expect(headers).toMatchObject({
      authorization: 'Basic given',
      deviceinfo: 'web',
      'content-type': 'application/json',
    })
    expect(uid).not.toBe('mine')
  })
})

describe('the body of', () => {
  const sha256 = (text: string) => createHash('sha256').update(text).digest('hex')
  const decrypt = (text: string) => {
    const cipher = createDecipheriv('aes-256-cbc', SANDBOX.sharedSecret3, SANDBOX.sharedSecret4)
    return cipher.update(text, 'base64', 'utf8') + cipher.final('utf8')
  }

  test('a POST is signed as the bank reads it, with masked fields encrypted', async () => {
    vi.useFakeTimers({ now: Date.UTC(2024, 2, 5, 14, 7, 9, 999), toFake: ['Date'] })
    const given = Object.freeze({
      transactionPin: '135790',
      deviceId: 'x',
      deviceOs: 'x',
      fcmToken: '',
      note: 'လက်ဖက်ရည်',
      none: undefined,
      amount: 5,
    })
    await send(post('adapter/v1/pay', given))

    const { data, CheckSum } = JSON.parse(await bank.request().text())
    const { transactionPin, ...others } = data
    expect(decrypt(transactionPin)).toBe('135790')
    expect(others).toEqual({
      deviceId: 'id-7',
      deviceOs: 'ANDROID',
      fcmToken: '',
      note: 'လက်ဖက်ရည်',
      amount: 5,
      timestamp: Date.UTC(2024, 2, 5, 14, 7, 9) / 1000,
    })
    const signed =
      `{"transactionPin":"${transactionPin}","deviceId":"id-7","deviceOs":"ANDROID","fcmToken":"",` +
      '"note":"လက်ဖက်ရည်","amount":5,"timestamp":"09:07:14:24:05:03"}'
    expect(CheckSum).toBe(sha256(sha256(signed + SANDBOX.sharedSecret1) + SANDBOX.sharedSecret2))
  })

  test('a POST without fields is signed, too', async () => {
    await send(post('adapter/v1/getBalance'))
    expect(JSON.parse(await bank.request().text())).toEqual({
      data: { timestamp: expect.any(Number) },
      CheckSum: expect.stringMatching(/^[\da-f]{64}$/),
    })
  })

  test('a PUT and an upload go out as they are', async () => {
    await send(put('users/1', { deviceId: 'x', name: 'Aye' }))
    expect(await bank.request().text()).toBe('{"data":{"deviceId":"x","name":"Aye"}}')
    expect(bank.request().headers.get('content-type')).toBe('application/json')

    const form = new FormData()
    form.append('transactionPin', '1')
    await send(post('adapter/v1/another', form))
    expect(bank.request().headers.get('content-type')).toMatch(/^multipart\/form-data; boundary=/)
    expect(await bank.request().text()).toMatch(/^\S+\r\n.*name="transactionPin"\r\n\r\n1\r\n\S+--\r\n$/)
  })
})

test('a request that can not be encrypted is not sent', async () => {
  AppConfig.sharedSecret3 = 'short'
  const call = post('adapter/v1/pay', { transactionPin: '135790' })
  expect(await send(call, '', { changes: true })).toEqual(FAILED)
  expect(bank.ask).not.toHaveBeenCalled()
  AppConfig.sharedSecret3 = SANDBOX.sharedSecret3
})

test.each([
  ['https://bank.test/api', 'adapter/v1/a', 'https://bank.test/api/adapter/v1/a'],
  ['https://https://bank.test/api/', '/a', 'https://bank.test/api/a'],
  ['https://bank.test/api/', 'https://thief.test/a', 'https://bank.test/api/https://thief.test/a'],
  ['https://bank.test', '//thief.test/a', 'https://bank.test/thief.test/a'],
  ['https://bank.test', '@thief.test/a', 'https://bank.test/@thief.test/a'],
])('with the address %s, the path %s sends the token only to the bank', async (address, path, url) => {
  bank.settings.address = address
  await send(get(path), 'Bearer user')
  expect(bank.request().url).toBe(url)
})

test('without an address nothing is sent', async () => {
  expect(await send(get(''))).toEqual(FAILED)
  bank.settings.address = ' '
  expect(await send(get('a'))).toEqual(FAILED)
  expect(bank.ask).not.toHaveBeenCalled()
})

test('every answer is frozen at every depth', async () => {
  bank.answer({ responseCode: 0, data: { list: [{}] } })
  const { data } = await send(get('a'))
  expect(Object.isFrozen((data as { list: object[] }).list[0])).toBe(true)
  bank.answer('', { status: 500 })
  expect(Object.isFrozen(await send(get('a')))).toBe(true)
})

test('the number of a card keeps its last digit, also if the bank sends it as a number', async () => {
  const texts = ['a " 9503011234567891', '\\']
  const numbers = '{"card": 9503011234567891, "id": -12345678901234567}, 9007199254740991, 0.1234567890123456'
  bank.answer(`{"responseCode": 0, "data": [${JSON.stringify(texts)}, ${numbers}, 9503011234567893]}`)
  expect((await send(get('a'))).data).toEqual([
    texts,
    { card: '9503011234567891', id: '-12345678901234567' },
    9007199254740991,
    0.1234567890123456,
    '9503011234567893',
  ])
})

test('a lost answer is pending for a change, and a failure for a read', async () => {
  bank.ask.mockRejectedValue(new TypeError('fetch failed'))
  expect(await send(post('adapter/v1/pay'), '', { changes: true })).toEqual(PENDING)
  expect(await send(post('adapter/v1/getBalance'))).toEqual(FAILED)
})

test('without a network, no change is sent, and the answer says why', async () => {
  vi.mocked(isOnline).mockResolvedValueOnce(false)
  expect(await send(post('adapter/v1/pay'), '', { changes: true })).toEqual({ ...FAILED, errCode: 'network' })
  expect(bank.ask).not.toHaveBeenCalled()

  bank.ask.mockRejectedValueOnce(new TypeError('fetch failed'))
  vi.mocked(isOnline).mockResolvedValueOnce(false)
  expect(await send(get('a'))).toEqual({ ...FAILED, errCode: 'network' })
})

test('a request that times out is pending', async () => {
  bank.hang()
  expect(await send(get('a'), '', { timeLimit: 10 })).toEqual(PENDING)
})

test.each([
  ['a page of the bank', get('cms/v1/default_layout_OUOBX'), SANDBOX.customerGet, true],
  ["the user's schedules", get('service/scheduleTransaction0925'), 'Bearer user', false],
  ['a page for this user alone', get('cms/v1/default_layout_OUOBX'), 'Bearer user', false],
  ['a page that names the user', get('cms/v1/default_limits_09250000001'), SANDBOX.customerGet, false],
  ['a balance', post('adapter/v1/getBalance'), 'Bearer user', false],
])('%s: whether the browser and the phone may store it', async (_name, call, authorization, isKept) => {
  await send(call, authorization)
  expect(bank.request().cache).toBe(isKept ? 'no-cache' : 'no-store')
})

test('the answer with a downloaded file contains its type', async () => {
  const headers = { 'file-content-type': 'image/png', 'file-extention': 'png' }
  bank.answer({ responseCode: 0, data: { file: 'AQID' } }, { headers })
  const { data } = await send(post('adapter/v1/downloadFile'))
  expect(data).toEqual({ file: 'AQID', fileContentType: 'image/png', fileExtension: 'png' })
})

test('the layout of the spending page is built into the app', async () => {
  expect(await send(get('cms/v1/default_layout_SPENDING'))).toBe(SpendingConfiguration)
  expect(bank.ask).not.toHaveBeenCalled()
  await send(get('cms/v1/default_layout_CSOTQ'))
  expect(bank.ask).toHaveBeenCalledOnce()
})
