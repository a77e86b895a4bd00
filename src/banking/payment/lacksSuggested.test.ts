import { expect, test } from 'vitest'
import { field } from '@/forms/open/samples.testing'
import { lacksSuggested } from './lacksSuggested'
import { paymentPage } from './samples.testing'

const number = field('text', 'to', { onBlurURL: 'users/check/1', blurBindIn: 'owner', blurResponseField: 'name' })
const owner = field('text', 'owner', { isDisabled: true })

test.each([
  ['a hidden field', field('hidden', 'loan'), { loan: 'L-77' }, true],
  ['a line', field('label', 'loan'), { loan: 'L-77' }, true],
  ['a field that the user fills in', number, { to: '0925' }, false],
  ['a name that the bank fills in', owner, { to: '0925', owner: 'Min Thu' }, false],
  ['a hidden field with a value', field('hidden', 'loan', { defaultValue: 'L-1' }), { loan: 'L-77' }, false],
  ['nothing', field('hidden', 'loan'), undefined, false],
])('whether a payment lacks the value of a message for %s', (_, one, suggested, expected) => {
  const page_field_configuration = [{ row: [number, one] }]
  expect(lacksSuggested(paymentPage({ page_field_configuration }), suggested)).toBe(expected)
})
