import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'
import { enter } from './steps.ts'

test('a card page that fails to load shows an error, and can be opened again', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.press('Load from card')
  await phone.type('Amount (Ks)', '1000')
  await phone.press('Next')
  await phone.emitPageEvent('Load from card', 'topLoadingError', { url: 'https://card.test', canGoBack: false })
  await phone.press('Try Again')
  await phone.seeLabel(/^One moment/)
  await phone.emitPageEvent('Load from card', 'topLoadingError', { url: 'https://card.test', canGoBack: false })
  await phone.pressBack()
  await phone.see(/^No answer yet/)
})

test.each(['android', 'ios'] as const)(
  'on %s money is sent, its receipt is saved, and the payment appears in the passbook',
  async (system) => {
    const phone = await openPhone({ system })
    await enter(phone)
    await phone.press('Send money')
    await phone.press('Choose a contact')
    await phone.type('Amount (Ks)', '5000')
    await phone.type('Transaction PIN', '135790')
    await phone.press('Next')
    await phone.see('5,020.00')
    await phone.press('Confirm')
    await phone.type(/^OTP/, '123456')
    await phone.press('Submit')
    await phone.see('244,980.00')
    await phone.see('Successful')
    await phone.press('Download')
    await phone.press('PDF')
    await phone.see(/has been saved/)
    await phone.press('Back to home')
    await phone.press('Passbook')
    await phone.press(/^Min Thu, - 5,000/)
    await phone.see(/Min Thu/)
    expect(phone.bank.ledger.balance('09250000002', 'EMONEY')).toBe(2_500_000)
    const [name, pdf] = [...phone.files].find(([uri]) => uri.endsWith('.pdf'))!
    expect(name).toMatch(/Receipt_\d+\.pdf$/)
    expect(Buffer.from(pdf).toString('latin1', 0, 5)).toBe('%PDF-')
  },
)

test.each(['android', 'ios'] as const)('on %s, a double tap on "OK" below an error orders nothing', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  const { faults, ledger } = phone.bank
  await phone.press('Top-up')
  await phone.type('Mobile number', '09250000002')
  await phone.type('Amount (Ks)', '1000')
  await phone.type('Transaction PIN', '135790')
  await phone.press('Next')
  const before = ledger.postings.length
  faults.play({ path: 'adapter/v1/buy', kind: 'refuse' })
  await phone.press('Confirm')
  await phone.pressTwice('OK', 'Confirm')
  await phone.letPass(1000)
  expect(ledger.postings).toHaveLength(before)
  await phone.press('Confirm')
  await phone.see('Successful')
  expect(ledger.postings).toHaveLength(before + 1)
})

test.each(['android', 'ios'] as const)(
  'on %s a user who has put the phone away sees the result of a payment, even if the session has expired',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    await phone.press('Top-up')
    await phone.type('Mobile number', '09250000002')
    await phone.type('Amount (Ks)', '5000')
    await phone.type('Transaction PIN', '135790')
    await phone.press('Next')
    await phone.pressAndLeave('Confirm', 301_000)
    await phone.see('Your login has ended. Please log in again.')
    await phone.press('OK')
    await phone.see(/^Top-up successful/)
  },
)
