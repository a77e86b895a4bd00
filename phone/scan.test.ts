import { expect, test } from 'vitest'
import { sampleCodes } from '../sandbox/qr/samples.ts'
import { sampleUsers } from '../sandbox/users.ts'
import { openPhone } from './phone.ts'

const { 'To pay Min Thu': friend, 'Bad: a web address': address } = sampleCodes(sampleUsers)

test.each(['android', 'ios'] as const)("on %s a friend's QR code fills in the receiver", async (system) => {
  const phone = await openPhone({ system, isInside: true })
  await phone.press('Send money')
  await phone.type('Amount (Ks)', '5000')
  await phone.press('Scan a code')
  await phone.press('Read a code from a picture')
  await phone.see(/cannot be used here/)
  await phone.press('OK')
  await phone.scan(address!)
  await phone.see(/cannot be used here/)
  await phone.press('OK')
  await phone.scan(friend!)
  await phone.type('Transaction PIN', '135790')
  await phone.press('Next')
  await phone.see('Min Thu')
  await phone.press('Confirm')
  await phone.type(/^OTP/, '123456')
  await phone.press('Submit')
  await phone.see('Successful')
  expect(phone.bank.ledger.balance('09250000002', 'EMONEY')).toBe(2_500_000)
})
