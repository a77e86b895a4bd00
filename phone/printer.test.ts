import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test("a built-in printer prints two copies at most, and a failed print doesn't count", async () => {
  const roll = { receipts: 1.5 }
  const phone = await openPhone({ system: 'android', isInside: true, roll })
  const paper = () => phone.calls.findLast(({ name }) => name === 'capture')?.args
  const lines = ['To', 'Aye Chan', 'Amount (Ks)', '55,500.30', 'Date', '2026-11-02 08:30:00', 'Terminal', 'V2-0815']
  for (const name of ['Menu', 'Tools', 'Kit', 'Receipt', 'Print']) await phone.press(name)
  await phone.letPass(5000)
  expect(paper()).toEqual([...lines, 'Thank you', 'Customer Copy'])

  await phone.press('Print')
  await phone.see('The printer is out of paper')
  await phone.press('OK')
  roll.receipts = 10
  await phone.press('Print')
  await phone.letPass(5000)
  expect(paper()?.at(-1)).toBe('Agent Copy')

  await phone.press('Print')
  await phone.see('This receipt cannot be printed again')
  expect(phone.calls.filter(({ name }) => name === 'receipt').length).toBe(2)
  expect(phone.calls.some(({ name }) => name === 'print')).toBe(false)
})

test('a phone without a printer opens its own print dialog', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  for (const name of ['Menu', 'Tools', 'Kit', 'Receipt', 'Print']) await phone.press(name)
  await phone.letPass(5000)
  expect(phone.calls.some(({ name }) => name === 'print')).toBe(true)
})
