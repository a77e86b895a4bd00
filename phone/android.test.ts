import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test('the back button asks at home, in an alert that screen readers name', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.see(/Aye Chan/)
  await phone.pressBack()
  await phone.hear(/^Exit! /)
})

test("Android's own dialog for a day has buttons in the bank's colour", async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  for (const label of ['Passbook', /^Filter/, 'Custom date', 'Date']) await phone.press(label)
  const [dialog] = phone.calls.flatMap(({ name, args }) => (name === 'pickDate' ? args : []))
  const button = { textColor: 0xffe30086 | 0 } // the accent #EC008C, as dark as words must be on white
  expect(dialog).toMatchObject({ dialogButtons: { positive: button, negative: button } })
})

test('a link is followed after the login, also if Android had closed only the window of the app', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.see(/Aye Chan/)
  await phone.reopenBy('reduvoviva://KitScreen?page_id=X1')
  await phone.type('Password', '258025')
  await phone.press('Login')
  await phone.type(/^OTP/, '123456')
  await phone.press('Submit')
  await phone.see('Opened with {"page_id":"X1"}')
})

test('a notice that waits for a receipt to be read still opens once Android has closed the window', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.press('Top-up')
  await phone.type('Mobile number', '09250000002')
  await phone.type('Amount (Ks)', '1000')
  await phone.type('Transaction PIN', '135790')
  for (const name of ['Next', 'Confirm']) await phone.press(name)
  await phone.see('Successful')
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
