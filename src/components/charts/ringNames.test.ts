import { expect, test } from 'vitest'
import { readAmount } from '@/core/money/amount'
import { ringNames } from './ringNames'

const placed = (values: readonly number[]) =>
  ringNames(
    values.map((value) => ({ label: '', value: readAmount(value, [])! })),
    100,
    30,
  )

test('the names are round the ring, beside their slices', () => {
  const [right, below, above] = [
    { index: 0, placement: 'beside', x: 100, top: -15 },
    { index: 1, placement: 'below', x: -71, top: 66 },
    { index: 2, placement: 'above', x: -71, top: -96 },
  ]
  expect(placed([50, 25, 25]).map((name) => ({ ...name, x: Math.round(name.x), top: Math.round(name.top) }))).toEqual([
    right,
    below,
    above,
  ])
})

test('if names would overlap, only the largest slice keeps its name', () => {
  expect(placed([60, 1, 2, 37, 0]).map(({ index }) => index)).toEqual([0, 3, 2])
  expect(placed(Array.from({ length: 40 }, () => 1)).length).toBeLessThan(18)
})
