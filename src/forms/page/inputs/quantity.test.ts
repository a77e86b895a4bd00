import { expect, test } from 'vitest'
import { bindFields } from '../bindFields'
import { createForm } from '../../open/createForm'
import { field, openForm, pageOf } from '../../open/samples.testing'

const seats = {
  quantity: { minQuantity: '2', maxQuantity: '5' },
  amount: { defaultValue: '18,500.10' },
  responseBindIn: 'price',
}

test.each([
  ['3', '3', '55500.3'],
  [undefined, '2', '37000.2'],
  ['abc', '2', '37000.2'],
  ['9', '5', '92500.5'],
])('with %s seats, there are %s, for %s from the start', (defaultValue, count, price) => {
  const { form } = openForm([field('quantity', 'seats', { ...seats, defaultValue }), field('hidden', 'price')])
  expect(form.getSubmitRequest()).toMatchObject({ seats: count, price })
})

test('the price changes with the quantity, which stays within its limits', () => {
  const { at, form } = openForm([field('quantity', 'seats', seats), field('text', 'price')])
  for (const count of ['4', '6', '1']) at('seats').set(count)
  expect(form.getSubmitRequest()).toMatchObject({ seats: '2', price: '37000.2' })
})

test('a price from an earlier answer is used, and a missing price is 0', () => {
  const rows = [
    field('quantity', 'seats', { amount: { responseBindFrom: 'data.price' }, responseBindIn: 'price' }),
    field('hidden', 'price'),
  ]
  const page = pageOf(rows)
  const priceOf = (savedData: object) =>
    createForm({
      ...page,
      page_field_configuration: bindFields(page.page_field_configuration, { ...savedData }),
    }).getSubmitRequest().price
  expect([priceOf({ data: { price: 'Ks 2,000.50' } }), priceOf({})]).toEqual(['2000.5', '0'])
})
