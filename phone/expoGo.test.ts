import { test } from 'vitest'
import { openPhone } from './phone.ts'
import { enter } from './steps.ts'

test.each(['android', 'ios'] as const)(
  'a user can log in with Expo Go on %s, which lacks native parts',
  async (system) => {
    const phone = await openPhone({ system, isExpoGo: true })
    phone.bank.switches.updatePolicy = 1
    await enter(phone)
    await phone.see(/Aye Chan/)
  },
)
