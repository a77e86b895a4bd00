import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

const systems = ['android', 'ios'] as const

test.each(systems)('on %s a page uploads a photo and a signature', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  const { files } = phone.bank
  const before = files.size
  await phone.press('Menu')
  await phone.press('Tools')
  await phone.press('Kit')
  await phone.press('Send documents')
  await phone.press('ID card, front, Choose File')
  await phone.press('Take Photo')
  await phone.seeLabel('View, ID card, front')
  await phone.press('Signature')
  // Draws a dot on the pad.
  await phone.press('Signature')
  await phone.press('OK')
  await phone.seeLabel('View, Signature')
  expect([...files.values()].slice(before).map(({ kycField }) => kycField)).toEqual(['idFront', 'signature'])
})

test.each(systems)('on %s a user logs in with a fingerprint', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  await phone.press('Menu')
  await phone.press('Tools')
  await phone.press('Kit')
  await phone.press('Permissions')
  await phone.press('Biometric')
  await phone.press('back')
  await phone.press('End the session')
  // The phone asks for the fingerprint after the alert about the session.
  await phone.press('OK')
  await phone.see('Verify Code')
})

test.each(systems)('on %s a user who has stored no fingerprint on the phone reads that', async (system) => {
  const phone = await openPhone({ system, isInside: true, hasFingerprint: false })
  for (const name of ['Menu', 'Tools', 'Kit', 'Permissions', 'Biometric']) await phone.press(name)
  await phone.see('No fingerprint or face is saved on this phone.')
})
