import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { field, openForm } from '@/forms/open/samples.testing'
import { FormComponent } from '../form/FormComponent'

test('all quick taps count, up to the maximum quantity', () => {
  const { form, values } = openForm([field('quantity', 'seats', { quantity: { maxQuantity: 8 } })])
  render(<FormComponent form={form} />)
  const tap = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
  for (let taps = 0; taps < 10; taps++) tap('One more')
  expect(values('seats')).toEqual(['8'])
  tap('One less')
  tap('One less')
  expect(values('seats')).toEqual(['6'])
})
