import { expect, test } from 'vitest'
import { readAmount } from '@/core/money/amount'
import { axisSteps, shares } from './shares'

const items = (values: readonly number[]) => values.map((value) => ({ label: '', value: readAmount(value, [])! }))

test.each([
  [
    [150, 25, 25],
    [0.75, 0.125, 0.125],
  ],
  [
    [1, -5, 3],
    [0.25, 0, 0.75],
  ],
  [
    [0, 0],
    [0, 0],
  ],
  [[], []],
])('amounts of %j have the shares %j', (values, parts) => {
  expect(shares(items(values))).toEqual(parts)
})

test.each([
  [
    [160_000, 3],
    [0, 50_000, 100_000, 150_000, 200_000],
  ],
  [[100], [0, 25, 50, 75, 100]],
  [[2081.5], [0, 1000, 2000, 3000]],
  [[4], [0, 1, 2, 3, 4]],
  [
    [0, -3],
    [0, 0.25, 0.5, 0.75, 1],
  ],
])('an axis for %j has the steps %j', (values, steps) => {
  expect(axisSteps(items(values))).toEqual(steps)
})
