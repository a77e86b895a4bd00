import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

const systems = ['android', 'ios'] as const

test.each(systems)('on %s a page gets a photo and a signature, which the bank has before', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  const { files } = phone.bank
  const before = files.size
  await phone.press('Menu')
  await phone.press('Kit')
  await phone.press('Send documents')
  await phone.press('ID card, front, Choose File')
  await phone.press('Take Photo')
  await phone.hear('View, ID card, front')
  await phone.press('Signature')
  // The pad, which takes a dot.
  await phone.press('Signature')
  await phone.press('OK')
  await phone.hear('View, Signature')
  expect([...files.values()].slice(before).map(({ kycField }) => kycField)).toEqual(['idFront', 'signature'])
})

test.each(systems)('on %s a finger logs in', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  await phone.press('Menu')
  await phone.press('Kit')
  await phone.press('Permissions')
  await phone.press('Biometric')
  await phone.press('back')
  await phone.press('End the session')
  // The question comes after the alert that says why.
  await phone.press('OK')
  await phone.see('Verify Code')
})
