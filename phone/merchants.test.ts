import { expect, test } from 'vitest'
import { sampleCodes } from '../sandbox/qr/samples.ts'
import { sampleUsers } from '../sandbox/users.ts'
import { openPhone } from './phone.ts'

const { 'Shwe Noodle House': noodles } = sampleCodes(sampleUsers)

test.each(['android', 'ios'] as const)(
  'on %s a user can pay a shop of another bank after the terms have loaded and they have agreed',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    await phone.press('Scan')
    await phone.scan(noodles!)
    const url = `${phone.bank.url}/scheme/terms/en`
    const missing = { url, statusCode: 404, description: 'Not Found' }
    await phone.emitPageEvent('Terms & Conditions', 'topHttpError', missing)
    await phone.press('Try Again')
    await phone.emitPageEvent('Terms & Conditions', 'topLoadingFinish', { url, canGoBack: false })
    await phone.press('Agree')
    await phone.type('Transaction PIN', '135790')
    await phone.press('Next')
    await phone.see('Shwe Noodle House')
    await phone.press('Confirm')
    await phone.see('Successful')
    expect(phone.bank.ledger.balance('09250000001', 'EMONEY')).toBe(24_550_000)
  },
)
