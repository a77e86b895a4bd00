import { expect, test } from 'vitest'
import { bindFields } from './bindFields'
import { field, pageOf } from '../open/samples.testing'

const context = {
  user: {
    name: 'Aye',
    phone: '09250000002',
    amount: 5,
    least: '10',
    city: 'MDY',
    wallet: { en: 'Savings', mm: 'စုဆောင်းငွေ' },
    tags: ['a', 'b'],
    none: [],
    level: { locale: { en: 'Gold', mm: 'ရွှေ' } },
    agrees: 'true',
    turned: '\u200F၀၉25 03',
  },
}
const fallback = (path: string) => (path === 'userIdentifier' ? '0925' : undefined)

function bind(type: string, options: object) {
  const rows = pageOf([field(type, 'one', { ...options })]).page_field_configuration
  return bindFields(rows, context, fallback)[0]?.row[0]?.options
}

const cities = [{ value: 'YGN' }, { value: 'MDY' }]
const limited = { minMaxBindFrom: true, defaultValue: '7' }

test.each([
  ['text', { responseBindFrom: 'user.name' }, { defaultValue: 'Aye', updatedValue: 'Aye' }],
  ['text', { responseBindFrom: 'user.amount' }, { updatedValue: '5' }],
  // Two values never become one amount.
  ['text', { name: 'amount', responseBindFrom: 'user.amount|user.least' }, { updatedValue: '5 10' }],
  [
    'text',
    { responseBindFrom: 'user.phone', prefixConfig: { enabled: true, bindInRequest: true, key: '09' } },
    { updatedValue: '250000002' },
  ],
  ['text', { responseBindFrom: 'user.turned', type: 'tel' }, { updatedValue: '0925 03' }],
  ['text', { responseBindFrom: 'user.tags' }, { updatedValue: 'a + b' }],
  ['text', { responseBindFrom: 'user.none', defaultValue: 'x' }, { updatedValue: '' }],
  ['text', { responseBindFrom: 'user.age', defaultValue: 'x' }, { updatedValue: 'x' }],
  ['text', { responseBindFrom: 'userIdentifier' }, { updatedValue: '0925' }],
  ['text', { responseBindFrom: 'user.name', helpText: 'Up to {user.amount}' }, { helpText: 'Up to 5' }],
  ['text', { helpText: 'Up to {user.amount}' }, { helpText: 'Up to 5' }],
  [
    'text',
    { responseBindFrom: 'user.level', helpText: 'For {user.level}' },
    { updatedValue: 'Gold', helpText: 'For Gold' },
  ],
  ['select', { responseBindFrom: 'user.city', options: cities }, { updatedValue: 'MDY', selectedValue: cities[1] }],
  ['select', { responseBindFrom: 'user.city' }, { updatedValue: 'MDY', selectedValue: {} }],
  ['select', { responseBindFrom: 'user.name', options: cities }, { updatedValue: 'Aye', selectedValue: {} }],
  ['listView', { responseBindFrom: 'user.name', options: cities }, { updatedValue: '', selectedValue: {} }],
  ['checkbox', { responseBindFrom: 'user.tags' }, { updatedValue: ['a', 'b'] }],
  ['terms-condition', { responseBindFrom: 'user.agrees' }, { updatedValue: true }],
  ['hidden', { responseBindFrom: 'user.amount' }, { defaultValue: 5 }],
  ['text', { ...limited, minLength: 'user.least', maxLength: 'user.most' }, { minLength: '10', maxLength: undefined }],
  ['text', { ...limited, minLength: 'user.lowest', maxLength: '200.50' }, { minLength: '1.00', maxLength: '200.50' }],
  ['quantity', { amount: { responseBindFrom: 'user.amount' } }, { amount: { defaultValue: 5 } }],
  [
    'wallet-widget',
    { responseBindFrom: 'user', from: { value: 'user.name', label: 'From', name: 'user.name', type: '0' } },
    { from: { value: 'Aye', label: 'From', name: 'user.name' } },
  ],
  ['wallet-widget', { responseBindFrom: 'user', from: { value: 'user.wallet' } }, { from: { value: 'Savings' } }],
])('a %s field with %j gets %j', (type, options, expected) => {
  expect({ maxLength: undefined, ...bind(type, options) }).toMatchObject(expected)
})
