import { expect, test } from 'vitest'
import { findItem, NO_CHOICE } from './choices'

const all = { label: 'All', value: '' }
const shops = { label: 'Shops', value: 2 }

test.each([
  ['an item with a blank value', { ...all }, all],
  ['an item whose value is written as a text', { value: '2' }, shops],
  ['no choice', NO_CHOICE, undefined],
  ['nothing', undefined, undefined],
])('%s is found in a list that has loaded again', (_, chosen, found) => {
  expect(findItem([{ label: 'Title' }, all, shops], chosen)).toBe(found)
})
