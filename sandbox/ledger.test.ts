import { expect, test } from 'vitest'
import { BANK, createLedger, move } from './ledger.ts'
import type { Leg } from './ledger.ts'

function ledgerWith(amount: number) {
  const ledger = createLedger()
  const post = (legs: Leg[]) => ledger.post({ id: '1', at: new Date(), service: 'TEST', remarks: '', legs })
  post(move(BANK, 'aye', 'EMONEY', amount))
  return { ledger, post }
}

test('a fee is a separate line, but is taken from the main wallet', () => {
  const { ledger, post } = ledgerWith(100_00)
  post([...move('aye', 'min', 'EMONEY', 30_00), ...move('aye', BANK, 'FEES', 5_50)])

  expect(ledger.balance('aye', 'EMONEY')).toBe(64_50)
  expect(ledger.balance('min', 'EMONEY')).toBe(30_00)
  expect(ledger.entriesOf('aye').map(({ leg, other, balance }) => [leg.unit, leg.amount, other, balance])).toEqual([
    ['EMONEY', 100_00, BANK, 100_00],
    ['EMONEY', -30_00, 'min', 70_00],
    ['FEES', -5_50, BANK, 64_50],
  ])
})

const exchange: Leg[] = [
  { owner: 'aye', unit: 'EMONEY', amount: -5 },
  { owner: 'aye', unit: 'VIDIV', amount: 5 },
]
const allWithFee = [...move('aye', 'min', 'EMONEY', 100_00), ...move('aye', BANK, 'FEES', 1)]

test.each<[string, Leg[], string]>([
  ['money without a payer', [{ owner: 'aye', unit: 'EMONEY', amount: 1 }], 'leave 1 over'],
  ['one unit exchanged for another', exchange, 'leave -5 over'],
  ['a part of a hundredth', move('aye', 'min', 'EMONEY', 0.5), 'whole number'],
  ['more than the wallet holds', move('aye', 'min', 'EMONEY', 100_01), '1 hundredths are missing'],
  ['an amount that leaves too little for its fee', allWithFee, '1 hundredths are missing'],
  ['money from an empty wallet', move('aye', 'min', 'VIDIV', 1), '1 hundredths are missing'],
])('refuses %s, and saves nothing', (_what, legs, reason) => {
  const { ledger, post } = ledgerWith(100_00)

  expect(() => post(legs)).toThrow(reason)

  expect(ledger.postings).toHaveLength(1)
  expect(ledger.balance('aye', 'EMONEY')).toBe(100_00)
})
