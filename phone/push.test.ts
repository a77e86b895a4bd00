import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'
import { enter } from './steps.ts'

test.each(['android', 'ios'] as const)(
  'on %s the bank learns where to push, and a notice of its leads on',
  async (system) => {
    const phone = await openPhone({ system })
    await enter(phone)
    await phone.see(/Aye Chan/)
    const addresses = phone.bank.requests.flatMap(({ body }) => /"deviceDetail1":"([^"]*)"/.exec(body)?.[1] ?? [])
    expect(addresses).toEqual(['firebase-token'])
    await phone.openNotice('News', { screenName: 'PassbookScreen', screenParams: '{"page_id":"XLMQN"}' })
    await phone.see('Duration')
  },
)

test.each(['android', 'ios'] as const)(
  'on %s the number of a payment can be copied from what the bank has told',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    await phone.press('Alerts')
    expect(await phone.seeChoosable(/^You have/)).toMatch(/ now. Transaction \w+$/)
  },
)
