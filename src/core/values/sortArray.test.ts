import { expect, it } from 'vitest'
import { enabledSorted, sortArray } from './sortArray'

it.each([
  ['numbers', [10, 2, 1], [1, 2, 10]],
  ['texts of numbers', ['10', '2', '1'], ['1', '2', '10']],
  ['letters before numbers', ['item10', 'item2', 'B1', 'A10', 'A2'], ['A2', 'A10', 'B1', 'item2', 'item10']],
  ['those without a key first, ties as they came', ['x', undefined, 1, null, 'x'], [undefined, null, 1, 'x', 'x']],
])('sorts %s', (_, keys, sorted) => {
  const list = keys.map((sort_order) => ({ sort_order }))
  expect(sortArray(list).map(({ sort_order }) => sort_order)).toEqual(sorted)
})

it('lists only entries whose `enabled` is true, sorted by the given key', () => {
  const entry = (id: number, enabled: unknown) => ({ id, enabled, display_order: 10 - id })
  const list = [entry(1, true), entry(2, 'true'), entry(3, true), entry(4, undefined), entry(5, 1)]
  expect(enabledSorted(list, 'display_order').map(({ id }) => id)).toEqual([3, 1])
})
