import { expect, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { fieldValue, mappingFor } from './fieldValue'
import { cardItem, cellItem, couponItem, previewItem } from './valueItems'

const record = {
  name: 'Aye Chan',
  town: 'Yangon',
  blank: ' ',
  status: 1,
  fee: 'Ks 1,500.00',
  paid: '2,500.5',
  phone: '2500000012',
  at: '2024-03-05 14:07:09.0',
  when: 'Every Monday',
  note: 'common.success | <b>oil</b>',
  kind: { en: 'Bus', mm: 'ဘတ်စ်' },
  wallets: [{ type: 'A' }, { type: 'B', left: 7000 }],
}
const on = { enabled: true }
const asDate = { ...on, format: 'DD MMM YYYY' }
const mapping = [
  { key: '1', label: 'Paid', icon: 'ic_done', color: 'green' },
  { key: 'Yangon', label: 'name|blank|town' },
]
const ofB = { ...on, listKey: 'wallets', key: 'type', value: 'B' }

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

  ['coupon', couponItem({ value: 'fee', isDecimal: true }), '1,500.00'],
  ['coupon', couponItem({ value: 'name', isDecimal: true }), '0.00'],
  ['coupon', couponItem({ value: 'fee', showCurrency: true }), 'Ks'],
  ['coupon', couponItem({ value: 'none' }), ''],
])('a line of a %s with %j says "%s"', (_, item, expected) => {
  AppCache.set({ Key_CurrecyCode: '' })
  expect(fieldValue(item, record)).toBe(expected)
})

test('the icon of a cell belongs to the value of its row', () => {
  const cell = cellItem({ value: 'status', mapping }, false)
  expect([mappingFor(cell, record)?.icon, mappingFor(cell, { status: 2 })]).toEqual(['ic_done', undefined])
})
