import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test("a voucher is chosen level by level, and the phone's back button closes one level at a time", async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  for (const name of ['Menu', 'Gift vouchers', 'Games', 'Chinlone Star', 'Coins', '1,000 Ks']) await phone.press(name)
  await phone.see('With fee (Ks)')
  await phone.pressBack()
  await phone.see('10,000 Ks')
  await phone.pressBack()
  await phone.press('Season pass')
  await phone.press('Back to home')
  await phone.see('Pay and send')
  expect(phone.calls).toEqual([])
})
