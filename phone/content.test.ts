import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)('on %s the user changes the language, and the bank saves it', async (system) => {
  const before = await openPhone({ system, isInside: true })
  for (const name of ['Menu', 'Settings', 'Change Language', 'မြန်မာ, Burmese', 'Submit', /^yes$/i])
    await before.press(name)
  const phone = await openPhone(before.afterRestart())
  await phone.press('မီနူး')
  const request = phone.bank.requests.find(({ path }) => path.endsWith('updatelanguagepreference'))
  expect(JSON.parse(request!.body)).toMatchObject({ data: { preferredLanguage: 'mm' } })
  await phone.press('အကူအညီ')
  await phone.press('မေးလေ့ရှိသော မေးခွန်းများ')
  await phone.press('ငွေသား ဘယ်လိုထုတ်ရမလဲ။')
  await phone.press('နောက်သို့')
  await phone.press('မိတ်ဆက်')
  await phone.press('ကျော်ရန်')
  await phone.press('လမ်းညွှန်')
  await phone.press('စတင်မည်')
  await phone.see('လမ်းညွှန်')
})
