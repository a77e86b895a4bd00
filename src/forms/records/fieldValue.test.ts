/*
 * Runs lines of every builder in `valueItems` through `fieldValue` on one shared record, and
 * checks the icon lookup of `mappingFor`. The first column only names the kind of line for the
 * title; the builder's item decides the result. The items are built while the table is evaluated,
 * before a test body runs, so each row has to be complete without anything that the body sets up.
 */
import { expect, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { fieldValue, mappingFor } from './fieldValue'
import { accountItem, cardItem, cellItem, couponItem, previewItem } from './valueItems'

/**
 * Place 0 keeps the value from being formatted as a phone number. 1000 metres still count as
 * metres, 1500 become "1.50 km" and 1609.344 "1.00 mi". Without a target unit, the card shows its
 * dash.
 */
const distance = (distanceConvertTo?: string, distanceUnit?: string, value = 'metres') =>
  cardItem({ value, distanceCalculate: true, distanceConvertTo, distanceUnit }, 0)

/**
 * `left` and `since` exist only in the second wallet, so a row that shows them proves that the
 * entry was read and not the record. `blank` has to be skipped like a missing value.
 */
const record = {
  name: 'Aye Chan',
  town: 'Yangon',
  blank: ' ',
  status: 1,
  fee: 'Ks 1,500.00',
  paid: '2,500.5',
  phone: '2500000012',
  metres: 850.4,
  kilometre: '1000',
  far: 1500,
  mile: 1609.344,
  at: '2024-03-05 14:07:09.0',
  when: 'Every Monday',
  note: 'common.success | <b>oil</b>',
  kind: { en: 'Bus', mm: 'ဘတ်စ်' },
  wallets: [{ type: 'A' }, { type: 'B', left: 7000, since: '2024-03-05' }],
}
const on = { enabled: true }
const asDate = { ...on, format: 'DD MMM YYYY' }
/**
 * Keys are compared with the value as text, so the number 1 in `status` finds "1". The second
 * label is a list of paths only for list cells, which show "Aye Chan Yangon"; a card shows the
 * label as it stands.
 */
const mapping = [
  { key: '1', label: 'Paid', icon: 'ic_done', color: 'green' },
  { key: 'Yangon', label: 'name|blank|town' },
]
/**
 * Picks the wallet whose `type` is "B". If no entry matches, as with "C", the path is read in the
 * record itself.
 */
const ofB = { ...on, listKey: 'wallets', key: 'type', value: 'B' }

// A missing value differs by builder: "-" on a card, an empty text for an account, "0.00" for an
// amount in a list. `showCurrency` is tested before the place, so even the third value of a card
// can be money.
test.each([
  ['card', cardItem({ value: 'none#blank#name' }, 0), 'Aye Chan'],
  ['card', cardItem({ value: 'none#blank' }, 0), '-'],
  ['card', cardItem({}, 0), '-'],
  ['card', cardItem({ value: 'status', mapping }, 0), 'Paid'],
  ['card', cardItem({ value: 'town', mapping }, 0), 'name|blank|town'],
  ['card', cardItem({ value: 'kind' }, 0), 'Bus'],
  ['card', cardItem({ value: 'at', displayAsDate: asDate }, 0), '05 Mar 2024'],
  ['card', cardItem({ value: 'when', displayAsDate: asDate }, 0), 'Every Monday'],
  ['card', cardItem({ value: 'phone' }, 1), '2500000012'],
  ['card', cardItem({ value: 'phone' }, 2), '250 000 0012'],
  ['card', cardItem({ value: 'paid', showCurrency: true }, 2), 'Ks 2,500.50'],
  ['card', cardItem({ value: 'none', showCurrency: true }, 0), '-'],
  ['card', cardItem({ value: 'left', compareWith: ofB, showCurrency: true }, 0), 'Ks 7,000.00'],
  ['card', cardItem({ value: 'name', compareWith: { ...ofB, value: 'C' } }, 0), 'Aye Chan'],
  ['card', cardItem({ value: 'since', compareWith: ofB, displayAsDate: asDate }, 0), '05 Mar 2024'],
  ['card', distance('METER', 'metres'), '850.4 metres'],
  ['card', distance('KILOMETER', 'km'), '850 m'],
  ['card', distance('KILOMETER', 'km', 'kilometre'), '1000 m'],
  ['card', distance('KILOMETER', 'km', 'far'), '1.50 km'],
  ['card', distance('MILE', 'mi', 'mile'), '1.00 mi'],
  ['card', distance('MILE', 'mi', 'none'), '-'],
  ['card', distance(), '-'],

  ['account', accountItem({ value: 'paid', showCurrency: true }), '2,500.50 Ks'],
  ['account', accountItem({ value: 'paid', showCurrency: true, currencyPosition: 'prefix' }), 'Ks 2,500.50'],
  ['account', accountItem({ value: 'none', showCurrency: true }), ''],

  ['preview', previewItem({ value: 'Economy' }), 'Economy'],
  ['preview', previewItem({ value: 'Economy', responseBindFrom: 'none' }), '-'],
  ['preview', previewItem({ responseBindFrom: 'at', displayAsDate: asDate }), '05 Mar 2024'],
  ['preview', previewItem({ responseBindFrom: 'note' }), 'common.success | <b>oil</b>'],

  ['list', cellItem({ value: 'name|none|town' }, false), 'Aye Chan Yangon'],
  ['list', cellItem({ value: 'none' }, false), ''],
  ['list', cellItem({ value: 'note', mapping }, false), 'common.success | <b>oil</b>'],
  ['list', cellItem({ value: 'town', mapping }, false), 'Aye Chan Yangon'],
  ['list', cellItem({ value: 'at', format: 'HH:mm' }, false), '14:07'],
  ['list', cellItem({ value: 'fee' }, true), '1,500.00'],
  ['list', cellItem({ value: 'none' }, true), '0.00'],
  ['list', cellItem({ value: 'paid|metres' }, true), '2,500.5 850.4'],

  ['coupon', couponItem({ value: 'fee', isDecimal: true }), '1,500.00'],
  ['coupon', couponItem({ value: 'name', isDecimal: true }), 'Aye Chan'],
  ['coupon', couponItem({ value: 'fee', showCurrency: true }), 'Ks'],
  ['coupon', couponItem({ value: 'none' }), ''],
])('a line of a %s with %j shows "%s"', (_, item, expected) => {
  // By now `couponItem` has already read its currency code, whereas `fieldValue` formats amounts
  // after this call.
  AppCache.set({ Key_CurrecyCode: '' })
  expect(fieldValue(item, record)).toBe(expected)
})

test('the icon of a cell depends on the value in its row', () => {
  const cell = cellItem({ value: 'status', mapping }, false)
  // No key equals "2", so there is no entry and no icon, rather than a default one.
  expect([mappingFor(cell, record)?.icon, mappingFor(cell, { status: 2 })]).toEqual(['ic_done', undefined])
})
