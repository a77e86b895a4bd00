import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'
import type { Phone } from './phone.ts'
import { enter, logIn } from './steps.ts'

test.each(['android', 'ios'] as const)(
  "on %s the bank gets the phone's push token, and its notices open a screen",
  async (system) => {
    const phone = await openPhone({ system })
    await enter(phone)
    await phone.see(/Aye Chan/)
    const tokens = phone.bank.requests.flatMap(({ body }) => /"deviceDetail1":"([^"]*)"/.exec(body)?.[1] ?? [])
    expect(tokens).toEqual(['firebase-token'])
    await phone.openNotice('News', { screenName: 'PassbookScreen', screenParams: '{"page_id":"XLMQN"}' })
    await phone.see('Duration')
  },
)

test.each(['android', 'ios'] as const)("on %s the words of the bank's notices can be copied", async (system) => {
  const phone = await openPhone({ system, isInside: true })
  await phone.press('Alerts')
  expect(await phone.select(/^To /)).toBe('To Hla Hla. You have Ks 250,000.00 now.')
})

async function sendCode(phone: Phone) {
  await phone.type(/^OTP/, '123456')
  await phone.press('Submit')
  await phone.see(/Hnin Wai/)
}

test("a notice that one user has opened doesn't open for the next one, when Android has closed the window", async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.see(/Aye Chan/)
  await phone.openNotice('News', { screenName: 'Scanner', screenParams: '{"qrData":"For Aye Chan alone"}' })
  await phone.see('For Aye Chan alone')
  await phone.pressBack()
  for (const name of ['Menu', 'Logout', 'YES', 'Not you?']) await phone.press(name)
  await logIn(phone, '09250000014')
  await sendCode(phone)
  await phone.receive('Pay', {
    screenName: 'PushPaymentScreen',
    screenParams: '{"page_id":"FLW03","requestId":"none"}',
  })
  await phone.letPass(3000)
  await phone.reopenBy('')
  await phone.type('Password', '258025')
  await phone.press('Login')
  await sendCode(phone)
  await expect(phone.see('For Aye Chan alone')).rejects.toThrow('Not found')
})

test.each(['android', 'ios'] as const)(
  'on %s the notices and the push token of a user are deleted before the next one logs in',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    for (const name of ['Menu', 'Logout', 'YES']) await phone.press(name)
    const dismissed = () => phone.calls.filter(({ name }) => name === 'dismissNotices').length
    expect(dismissed()).toBe(0)
    await phone.press('Not you?')
    expect(dismissed()).toBe(1)
    await logIn(phone, '09250000014')
    await sendCode(phone)
    const tokens = phone.bank.requests.flatMap(({ body }) => /"deviceDetail1":"([^"]*)"/.exec(body)?.[1] ?? [])
    expect(tokens).toEqual(['firebase-token1'])
  },
)
