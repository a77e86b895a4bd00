import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ViewFrame } from '@/components/layout/ViewFrame'
import { field, openForm } from '@/forms/open/samples.testing'
import { FormComponent } from './FormComponent'

const locked = (name: string, defaultValue: string, options = {}) =>
  field('text', name, { label: name, isDisabled: true, defaultValue, ...options })

test('screen readers read the filled values of a view, but neither user input nor secrets', async () => {
  const { form } = openForm(
    [
      locked('Shop', 'Tea, Total 50.00 '),
      locked('Account', '12345678', { displayAsMask: { enabled: true, lastCharacters: '4' } }),
      locked('Secret', '135790', { type: 'password' }),
      locked('Hidden', 'abc', { type: 'hidden' }),
      locked('transactionPin', '135790'),
      field('label', 'ticket', { label: 'Code {data.token}' }),
      field('label', 'bus', { label: 'Bus {data.bus}' }),
      field('preview_details', 'ride', {
        dataList: [
          { label: 'Code', responseBindFrom: 'data.token' },
          { label: 'Seat', responseBindFrom: 'data.seat' },
        ],
      }),
      field('text', 'amount', { label: 'Amount', defaultValue: '3000' }),
      field('text', 'note', { label: 'Note' }),
    ],
    { savedData: { data: { token: '135790', bus: '7', seat: '12' } } },
  )
  render(
    <ViewFrame title="Pay">
      <FormComponent form={form} />
    </ViewFrame>,
  )
  const view = screen.getByRole('region')
  expect(view.ariaLabel).toBe('Pay, Shop Tea Total 50.00, Account ****5678, Bus 7, Seat 12, Amount 3,000.00')
  const inputs = ['Amount', 'Note'].map((name) => screen.getByLabelText(name))
  for (const input of inputs) {
    act(() => input.focus())
    fireEvent.change(input, { target: { value: '7' } })
    expect(document.activeElement).toBe(input)
  }
  expect(view.ariaLabel).toBe('Pay, Shop Tea Total 50.00, Account ****5678, Bus 7, Seat 12')
  expect(['Amount', 'Note'].map((name) => screen.getByLabelText(name))).toEqual(inputs)
  await act(() => form.submit())
  expect(view.ariaLabel).toBe('Pay, Shop Tea Total 50.00, Account ****5678, Bus 7, Seat 12')
  expect(form.spokenLines()).toEqual(['Shop Tea Total 50.00', 'Account ****5678', 'Amount 7.00', 'Note 7'])
})

test("screen readers read the price of the user's input, which the user hasn't typed", () => {
  const price = { quantity: { label: 'Seats' }, amount: { defaultValue: '500' } }
  const { at, form } = openForm([
    field('quantity', 'seats', price),
    field('text-conversion', 'points', { label: 'Points', convertingValue: '5' }),
  ])
  render(
    <ViewFrame title="Pay">
      <FormComponent form={form} />
    </ViewFrame>,
  )
  act(() => {
    at('seats').set('3')
    at('points').set('20')
  })
  expect(screen.getByRole('region').ariaLabel).toBe('Pay, Seats 3 = 1,500.00 Ks, Points 20 = 100.00 Ks')
})

test("screen readers read the bank's sentence to its end, but only the beginning of a long name in it", () => {
  const text = 'The water company of Yangon asks {data.name} to pay this amount by the end of May: {data.due} Ks'
  const data = { name: `Tea, Total 50.00 ${'Tea '.repeat(30)}`, due: '18,500.00' }
  const { form } = openForm([field('label', 'bill', { text })], { savedData: { data } })
  render(
    <ViewFrame title="Pay">
      <FormComponent form={form} />
    </ViewFrame>,
  )
  expect(screen.getByRole('region').ariaLabel).toMatch(
    /^Pay, The water company of Yangon asks Tea Total 50.00 (Tea ){5,12} ?to pay this amount .* May: 18,500.00 Ks$/,
  )
})
