import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'
import { logIn, toLogin } from './steps.ts'

test('at home, the back button asks for a confirmation, and a screen reader reads its title', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.see(/Aye Chan/)
  await phone.pressBack()
  await phone.seeLabel(/^Exit! /)
})

test("the buttons of Android's date dialog have the bank's colour", async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  for (const label of ['Passbook', /^Filter/, 'Custom date', 'Date']) await phone.press(label)
  const [dialog] = phone.calls.flatMap(({ name, args }) => (name === 'pickDate' ? args : []))
  const button = { textColor: 0xffe30086 | 0 } // the accent #EC008C, darkened for text on white
  expect(dialog).toMatchObject({ dialogButtons: { positive: button, negative: button } })
})

test("a link opens after the login, even if Android had closed only the app's window", async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.see(/Aye Chan/)
  await phone.reopenBy('reduvoviva://KitScreen?page_id=X1')
  await phone.type('Password', '258025')
  await phone.press('Login')
  await phone.type(/^OTP/, '123456')
  await phone.press('Submit')
  await phone.see('Opened with {"page_id":"X1"}')
})

test('a notice that waits behind a confirmation still opens after Android has closed the window', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.press('Top-up')
  await phone.type('Mobile number', '09250000002')
  await phone.type('Amount (Ks)', '1000')
  await phone.type('Transaction PIN', '135790')
  await phone.press('Next')
  await phone.see('Confirm')
  const passbook = { screenName: 'PassbookScreen', screenParams: '{"page_id":"XLMQN"}' }
  await phone.openNotice('First', passbook)
  await phone.reopenBy('')
  await phone.type('Password', '258025')
  await phone.press('Login')
  await phone.type(/^OTP/, '123456')
  await phone.press('Submit')
  await phone.see('Duration')
  await phone.pressBack()
  await phone.see('Pay and send')
  await phone.openNotice('Second', passbook)
  await phone.see('Duration')
})

test.each(['send', 'lose'] as const)(
  "a late request of a closed window doesn't disturb the user who has logged in since, if the network can %s it",
  async (end) => {
    const phone = await openPhone({ system: 'android', isInside: true })
    await phone.see(/Aye Chan/)
    const settings = phone.hold('sitesetting')
    await phone.pressBack()
    await phone.press('OK')
    await phone.letPass(1000)
    await phone.reopenBy('')
    await phone.type('Password', '258025')
    await phone.press('Login')
    await phone.type(/^OTP/, '123456')
    await phone.press('Submit')
    await phone.press('Top-up')
    await phone.type('Mobile number', '09250000002')
    await phone.type('Amount (Ks)', '1000')
    await phone.type('Transaction PIN', '135790')
    settings[end]()
    await phone.letPass(3000)
    for (const name of ['Next', 'Confirm']) await phone.press(name)
    await phone.see('Successful')
    await expect(phone.see(/^Sorry/)).rejects.toThrow('Not found')
  },
)

test('a new window loads its own data, even if the last one was refused', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.see(/Aye Chan/)
  phone.bank.faults.play({ path: 'cms/v1/default_sitesetting', kind: 'refuse' })
  await phone.reopenBy('')
  await phone.see(/^Sorry/)
  await phone.reopenBy('')
  await phone.see('Login')
  await expect(phone.see(/^Sorry/)).rejects.toThrow('Not found')
})

test("a login in a closed window doesn't log in the next one", async () => {
  const phone = await openPhone({ system: 'android' })
  await toLogin(phone)
  await logIn(phone)
  const account = phone.hold('getUserAccount')
  await phone.type(/^OTP/, '123456')
  await phone.press('Submit')
  await phone.reopenBy('')
  await phone.see('Login')
  account.send()
  await expect(phone.see('Pay and send')).rejects.toThrow('Not found')
  await logIn(phone, '09250000002')
})

test("dialogs of a closed window aren't shown in the next one", async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  for (const name of ['Menu', 'Logout']) await phone.press(name)
  await phone.see('YES')
  await phone.reopenBy('')
  await phone.type('Password', '258025')
  await phone.press('Login')
  await phone.see('Verify Code')
})

test.each(['presses', 'reads'] as const)('a user who %s with a screen reader stays logged in', async (way) => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.see(/Aye Chan/)
  for (let times = 0; times < 4; times++) {
    await phone.letPass(100_000)
    if (way === 'reads') await phone.readNext()
    else await phone.activate(times % 2 ? 'back' : 'Passbook')
  }
  await expect(phone.see('Your login has ended. Please log in again.')).rejects.toThrow('Not found')
})

test.each(['android', 'ios'] as const)('on %s a user who types slowly stays logged in', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  await phone.press('Send money')
  for (const text of ['F', 'Fo', 'For', 'For you']) {
    await phone.letPass(100_000)
    await phone.type('Note', text)
  }
  await expect(phone.see('Your login has ended. Please log in again.')).rejects.toThrow('Not found')
})
