import { expect, test } from 'vitest'
import { SANDBOX } from '../settings/build.ts'
import { openBank, transfer } from './testClient.ts'

const AYE_CHAN = '09250000001'
const MIN_THU = '09250000002'
const SU_MON = '09250000003'
const done = { responseCode: 0, errCode: '1' }
const refused = (errCode: string) => ({ responseCode: 1, errCode })

async function open() {
  const bank = await openBank()
  const logsIn = async (username: string, password: string) => {
    const { responseCode } = await bank.post('adapter/v1/login', { username, password }, SANDBOX.customerPost)
    return responseCode === 0
  }
  return { ...bank, logsIn }
}

/** Starts the recovery of Aye Chan's password. `verify` and `save` are the next steps. */
async function recover() {
  const bank = await open()
  const token = await bank.enterAsApp()
  const request = (path: string, fields: object, by = token) => bank.post(`adapter/v1/${path}`, { ...fields }, by)
  const { transactionId } = (await request('recoveryotp', { userIdentifier: AYE_CHAN })).data
  const verify = (otp: string) => request('verifyrecoveryotp', { transactionId, otp })
  const save = (fields: object) => request('recover', { transactionId, password: '482913', ...fields })
  return { ...bank, request, transactionId, verify, save }
}

test('a recovery changes the password of the user who received the OTP, even if its last request names another user', async () => {
  const { request, transactionId, verify, save, logsIn } = await recover()
  expect(await request('resendrecoveryotp', { transactionId })).toMatchObject({ responseCode: 0, errCode: '-150034' })
  expect(await verify('000000')).toMatchObject(refused('-120074'))
  const { uniqueNumber } = (await verify('123456')).data

  expect(await save({ uniqueNumber, password: '111111' })).toMatchObject(refused('-150039'))
  expect(await save({ uniqueNumber, userIdentifier: MIN_THU })).toMatchObject(done)
  expect(await save({ uniqueNumber, password: '602841' })).toMatchObject(refused('-120074'))

  expect(await Promise.all(['258025', '602841', '482913'].map((one) => logsIn(AYE_CHAN, one)))).toEqual([
    false,
    false,
    true,
  ])
  expect(await logsIn(MIN_THU, '258025')).toBe(true)
})

test('a recovery refuses missing steps, guessed numbers and the tokens of other logins', async () => {
  const { request, transactionId, verify, save, logIn, enterAsApp, logsIn } = await recover()
  expect(await request('recoveryotp', { userIdentifier: '09259999999' })).toMatchObject(refused('-150024'))
  expect(await save({})).toMatchObject(refused('-120074'))
  const { uniqueNumber } = (await verify('123456')).data
  expect(await save({})).toMatchObject(refused('-120074'))
  expect(await save({ uniqueNumber: 'guessed' })).toMatchObject(refused('-120074'))
  expect(await save({ uniqueNumber, transactionId: undefined })).toMatchObject(refused('-120074'))

  const last = { transactionId, uniqueNumber, password: '482913' }
  expect(await request('recover', last, await enterAsApp())).toMatchObject(refused('-120074'))
  expect(await request('recover', last, await logIn(AYE_CHAN))).toMatchObject({ status: 401 })
  // A recovery for another phone number replaces the first one.
  await request('recoveryotp', { userIdentifier: MIN_THU })
  expect(await save({ uniqueNumber })).toMatchObject(refused('-120074'))
  expect(await logsIn(AYE_CHAN, '258025')).toBe(true)
})

test('a new PIN is valid once its OTP is verified', async () => {
  const { post, logIn, logsIn } = await open()
  const token = await logIn(AYE_CHAN)
  const request = (path: string, fields: object) =>
    post(`adapter/v1/${path}`, { userIdentifier: AYE_CHAN, ...fields }, token)
  const pins = { password: '258025', transactionPin: '482913' }

  expect(await request('confirmpin', { otp: '123456' })).toMatchObject(refused('-120074'))
  expect(await request('changepin', { ...pins, password: '000000' })).toMatchObject(refused('-120082'))
  expect(await request('changepin', pins)).toMatchObject(done)
  expect(await request('confirmpin', { otp: '000000' })).toMatchObject(refused('-120074'))
  expect(await logsIn(AYE_CHAN, '258025')).toBe(true)

  expect(await request('confirmpin', { otp: '123456' })).toMatchObject(done)
  expect(await logsIn(AYE_CHAN, '258025')).toBe(false)
  expect(await logsIn(AYE_CHAN, '482913')).toBe(true)
})

test.each([
  ['changepassword', { oldPassword: '258025' }, { oldPassword: '135790' }],
  ['resetpin', { transactionPin: '135790' }, { transactionPin: '258025' }],
])('%s needs the old secret, a new one and the user identifier', async (path, right, wrong) => {
  const { post, logIn, logsIn } = await open()
  const token = await logIn(AYE_CHAN)
  const request = (fields: object) => post(`adapter/v1/${path}`, { password: '482913', ...fields }, token)
  const named = { userIdentifier: AYE_CHAN }

  expect(await request(right)).toMatchObject(refused('7002'))
  expect(await request({ ...right, userIdentifier: MIN_THU })).toMatchObject(refused('-121000'))
  expect(await request({ ...wrong, ...named })).toMatchObject(refused('-120082'))
  expect(await request({ ...right, ...named, password: '4829' })).toMatchObject(refused('7002'))
  expect(await logsIn(AYE_CHAN, '258025')).toBe(true)
  expect(await request({ ...right, ...named })).toMatchObject(done)
  expect(await logsIn(AYE_CHAN, '482913')).toBe(true)
})

test('a password may have letters and special characters; a PIN may not', async () => {
  const { post, put, logIn, logsIn } = await open()
  const token = await logIn(AYE_CHAN)
  const fields = { userIdentifier: AYE_CHAN, oldPassword: '258025', password: '3vgPHGZQ@w' }
  expect(await post('adapter/v1/changepassword', fields, token)).toMatchObject(done)
  expect(await logsIn(AYE_CHAN, '3vgPHGZQ@w')).toBe(true)
  const pins = { oldTransactionPin: '135790', transactionPin: '3vgPHGZQ@w' }
  expect(await put('users/changeTransactionPIN', pins, token)).toMatchObject(refused('7002'))
})

test('after a change, payments accept only the new transaction PIN', async () => {
  const { post, put, logIn } = await open()
  const token = await logIn(AYE_CHAN)
  const change = (oldTransactionPin: string) =>
    put('users/changeTransactionPIN', { oldTransactionPin, transactionPin: '246801' }, token)
  const pay = (transactionPin: string) => post('adapter/v1/p2ptransfer', { ...transfer, transactionPin }, token)

  expect(await change('258025')).toMatchObject(refused('-120082'))
  expect(await change('135790')).toMatchObject(done)
  expect(await pay('135790')).toMatchObject(refused('-120083'))
  expect(await pay('246801')).toMatchObject({ responseCode: 0 })
})

test('correct answers to the latest security questions allow one new transaction PIN', async () => {
  const { send, post, put, logIn } = await open()
  const token = await logIn(AYE_CHAN)
  const questions = () => send('users/getSecurityQuestion/aye.chan@example.com', undefined, token, 'GET')
  const answer = (answer1: string, answer2: string) =>
    post('users/verifySecurityQuestion', { uid: AYE_CHAN, answer1, answer2 }, token)
  const reset = (transactionPin: string) => put('users/resetTransactionPIN', { transactionPin }, token)

  expect(await questions()).toMatchObject({
    data: [{ question: 'Your first school?' }, { question: 'Your best friend?' }],
  })
  const chosen = { question1: 'teacher', answer1: 'Daw Mya', question2: 'pet' }
  expect(await put('users/resetSecurityQuestion', chosen, token)).toMatchObject(refused('7002'))
  expect(await put('users/resetSecurityQuestion', { ...chosen, answer2: 'Shwe' }, token)).toMatchObject(done)
  await post('adapter/v1/updatelanguagepreference', { preferredLanguage: 'mm' }, token)
  expect(await questions()).toMatchObject({
    data: [{ question: 'သင် အကြိုက်ဆုံး ဆရာ သို့မဟုတ် ဆရာမ။' }, { question: expect.stringContaining('တိရစ္ဆာန်') }],
  })

  expect(await answer('Hledan', 'Su Su')).toMatchObject(refused('-120082'))
  expect(await reset('246801')).toMatchObject(refused('-120082'))
  expect(await answer('daw mya ', 'Shwe')).toMatchObject(done)
  expect(await reset('222222')).toMatchObject(refused('-150039'))
  expect(await reset('246801')).toMatchObject(done)
  expect(await reset('975310')).toMatchObject(refused('-120082'))
})

test('an account is activated without a token, once the OTP and all fields are valid', async () => {
  const { post, logsIn, enter } = await open()
  const request = (path: string, fields: object) => post(`adapter/v1/${path}`, { ...fields }, '')
  const all = { mobile: SU_MON, birthday: '05/03/1990', otp: '123456', password: '482913' }

  expect(await request('activate', all)).toMatchObject(refused('-120074'))
  expect(await request('activationotp', { mobile: AYE_CHAN })).toMatchObject(refused('-120017'))
  expect(await request('activationotp', { mobile: SU_MON })).toMatchObject(done)
  for (const otp of ['000000', '111111', '222222']) {
    expect(await request('activate', { ...all, otp })).toMatchObject(refused('-120074'))
  }
  expect(await request('activate', all)).toMatchObject(refused('-120074'))
  expect(await request('resendactivationotp', { uid: SU_MON })).toMatchObject({ responseCode: 0, errCode: '-150034' })
  expect(await request('activate', { ...all, birthday: undefined })).toMatchObject(refused('7002'))
  expect(await request('activate', { ...all, password: '777777' })).toMatchObject(refused('-150039'))
  expect(await request('activate', all)).toMatchObject(done)

  expect(await logsIn(SU_MON, '258025')).toBe(false)
  const { token, transactionId } = await enter(SU_MON, '482913')
  await post('adapter/v1/verifyotp', { transactionId, otp: '123456' }, token)
  const account = await post('adapter/v1/getUserAccount', {}, token)
  expect(account.data.UserAccount).toMatchObject([
    { Param1: '1', Wallet: [{ Pouch: [{ PouchExternalId: 'EMONEY' }] }] },
  ])
})
