import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { FieldOptions, InputType } from './types'
import { validateField } from './validateField'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 2, 5) }))
afterEach(() => void vi.useRealTimers())

const others: Readonly<Record<string, FieldOptions>> = {
  password: { updatedValue: 'secret' },
  phone: { updatedValue: '250000002', prefixConfig: { enabled: true, bindInRequest: true, key: '09' } },
  from: { label: 'From', updatedValue: '01/02/2024', format: 'DD/MM/YYYY' },
}
const errorOf = (type: InputType, options: FieldOptions) =>
  validateField(type, { name: 'one', ...options }, (name) => others[name])

const REQUIRED = 'This field is required'
const INVALID = 'Please enter valid one'
const limits = { minMaxBindFrom: true, minLength: '1000', maxLength: '200000.00' }
const between = 'Please enter a value between 1,000 and 200,000.00'
const birthday = { required: true, format: 'DD/MM/YYYY', validateAge: { enabled: true, ageLimit: '18' } }
const range = { enabled: true, compareFrom: 'from', type: '3', ageLimit: '31' }
const likeDay = { required: true, format: 'YYYY-MM-DD', regex: String.raw`^\d{4}-\d\d-\d\d$` }
const isSame = { isCompare: true, isMatch: true }
const mismatch = 'Password and Confirm Password must match'

test.each<[InputType, FieldOptions, string | undefined]>([
  ['text', { required: true, updatedValue: ' ' }, REQUIRED],
  ['text', { required: true, isDisabled: true }, undefined],
  ['text', { required: true, updatedValue: '0' }, undefined],
  ['text', { ...limits, updatedValue: '300,000' }, between],
  ['text', { ...limits, updatedValue: '200000' }, undefined],
  ['text', { ...limits, updatedValue: '' }, between],
  ['text', { minMaxBindFrom: true, maxLength: '10', updatedValue: '11' }, 'Please enter 10 or less'],
  ['text', { minMaxBindFrom: true, minLength: '10', updatedValue: '9' }, 'Please enter 10 or more'],
  ['text', { ...limits, updatedValue: '150,50' }, INVALID],
  ['text', { minLength: '8', maxLength: '12', updatedValue: 'short' }, 'Please enter between 8 To 12'],
  ['text', { minLength: '4', maxLength: '4', updatedValue: '123' }, 'Please enter 4 digit only'],
  ['text', { name: 'mobile', minLength: '10', maxLength: '10', updatedValue: '1' }, 'Mobile number must be 10 digits'],
  ['text', { name: 'mobile', minLength: '11', maxLength: '11', updatedValue: '1' }, 'Please enter 11 digit only'],
  ['text', { regex: '^a', updatedValue: 'b' }, INVALID],
  ['text', { regex: '(', updatedValue: 'b', validationMsg: 'No!' }, 'No!'],
  ['text', { regex: [{ key: '^a' }, { key: 'b$', message: 'End in b' }], updatedValue: 'ac' }, 'End in b'],
  ['text', { regex: '^a', updatedValue: '' }, undefined],
  ['text', { isValidate: false, existValidationMsg: 'Unknown', updatedValue: 'b' }, 'Unknown'],
  ['text', { regex: 'b', isValidate: false, existValidationMsg: 'Unknown', updatedValue: 'b' }, 'Unknown'],
  ['text', { ...isSame, compareWith: 'password', updatedValue: 'other' }, mismatch],
  ['text', { ...isSame, compareWith: 'password', updatedValue: 'secret' }, undefined],
  ['text', { ...isSame, compareWith: 'phone', updatedValue: '09250000002' }, undefined],
  [
    'text',
    { isCompare: true, compareWith: 'password', regex: '.', updatedValue: 'secret', compareWithMessage: 'Same' },
    'Same',
  ],
  ['captcha', { regex: '.', captchaMatch: false, updatedValue: 'x' }, INVALID],
  ['text-conversion', { updatedValue: 'ten', convertedValue: '' }, REQUIRED],
  ['otp', { regex: '^\\d+$', updatedValue: 'x' }, undefined],
  ['otp', { required: true, regex: '^\\d+$', updatedValue: 'x' }, INVALID],
  ['otp', { ...isSame, compareWith: 'password', updatedValue: 'other' }, mismatch],
  ['otp', { ...isSame, compareWith: 'password', updatedValue: 'secret' }, undefined],
  ['otp', { ...isSame, compareWith: 'password', updatedValue: '' }, undefined],
  ['checkbox', { required: true, updatedValue: [] }, REQUIRED],
  ['listView', { required: true, updatedValue: '' }, REQUIRED],
  ['terms-condition', { updatedValue: 'false' }, REQUIRED],
  ['hidden', { regex: 'a', updatedValue: '', isDisabled: true }, INVALID],
  ['wallet-widget', { from: { type: '1', name: 'source', selectedValue: {} } }, REQUIRED],
  ['wallet-widget', { from: { type: '0', name: 'source' } }, undefined],
  ['occurrence', { required: true, updatedValue: { type: '2', times: 1, periods: 'AM', weeks: [] } }, REQUIRED],
  ['occurrence', { required: true, updatedValue: { type: 1, times: 1, periods: 'AM' } }, undefined],
  ['datepicker', { ...birthday, updatedValue: '05/03/2006' }, undefined],
  ['datepicker', { ...birthday, updatedValue: '06/03/2006' }, INVALID],
  ['datepicker', { ...birthday, updatedValue: 'soon' }, INVALID],
  ['datepicker', { ...birthday, updatedValue: '2006-03-05 00:00:00' }, undefined],
  ['datepicker', { ...birthday, updatedValue: '2006-03-06 00:00:00' }, INVALID],
  ['datepicker', { ...likeDay, updatedValue: '1995-05-07 00:00:00.0' }, undefined],
  ['datepicker', { ...likeDay, updatedValue: 799804800000 }, undefined],
  ['datepicker', { ...likeDay, updatedValue: '07/05/1995' }, undefined],
  ['datepicker', { ...likeDay, updatedValue: 'soon' }, INVALID],
  [
    'datepicker',
    { required: true, label: 'To', validateAge: range, updatedValue: '2024-01-31' },
    'To must not be before From',
  ],
  ['datepicker', { required: true, validateAge: range, updatedValue: '2024-03-03' }, INVALID],
  ['datepicker', { required: true, validateAge: range, updatedValue: '2024-03-02' }, undefined],
  [
    'datepicker',
    { required: true, label: 'To', validateAge: { ...range, type: '2' }, updatedValue: '2024-01-31' },
    'To must not be before From',
  ],
  ['quantity', { required: true }, undefined],
])('a %s field with %j shows the error: %s', (type, options, expected) => {
  expect(errorOf(type, options)).toBe(expected)
})
