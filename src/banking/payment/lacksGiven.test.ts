import { expect, test } from 'vitest'
import { field } from '@/forms/open/samples.testing'
import { lacksGiven } from './lacksGiven'
import { paymentPage } from './samples.testing'

const check = { onBlurURL: 'users/check/1', blurBindIn: 'owner', blurResponseField: 'name' }
const loan = field('hidden', 'loan')
const shown = field('label', 'name', { responseBindFrom: 'loan.name' })
const number = field('text', 'to', check)
const owner = field('text', 'owner', { isDisabled: true })
const onLoadAPICall = { enabled: true, config: { url: 'loan', request: [{ key: 'id', value: 'loan.id' }] } }

test.each([
  ['a hidden field', [loan], { response: { loan: 'L-77' } }, true],
  ['a line', [shown], { responseBindFromObject: { loan: { name: 'Shop' } } }, true],
  ['its request', [], { request: { data: { loan: { id: 'L-77' } } } }, true],
  ['a field that the user fills in', [number], { response: { to: '0925' } }, false],
  ['a name that the bank fills in', [number, owner], { response: { to: '0925', owner: 'Min Thu' } }, false],
  [
    'a hidden field with a value',
    [field('hidden', 'loan', { defaultValue: 'L-1' })],
    { response: { loan: 'L-77' } },
    false,
  ],
  ['nothing', [loan, shown], { page_id: 'LOAN' }, false],
])('whether a payment lacks the data of a message for %s', (_, fields, given, expected) => {
  const page_field_configuration = fields.map((one) => ({ row: [one] }))
  expect(lacksGiven(paymentPage({ page_field_configuration, onLoadAPICall }), given)).toBe(expected)
})
