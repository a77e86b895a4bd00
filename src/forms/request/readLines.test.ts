import { expect, test } from 'vitest'
import { field, openForm } from '../open/samples.testing'

test('where an amount is converted, the one that is paid is said, too', () => {
  const { at, form } = openForm([field('text-conversion', 'points', { label: 'Points', convertingValue: '500' })])
  at('points').set('10')
  expect(form.getSubmitRequest()).toMatchObject({ amount: 5000, points: '10' })
  expect(form.lines()).toEqual([expect.stringMatching(/^Points 10 = 5,000\.00/)])
})
