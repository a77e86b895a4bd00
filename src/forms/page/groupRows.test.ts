import { expect, test } from 'vitest'
import { groupRows } from './groupRows'

const plain = (name: string) => ({ name })
const inGroup = (name: string, groupId: string, groupClass = 'card') => ({
  name,
  grouping: { enabled: true, groupId, groupClass },
})
type Item = ReturnType<typeof plain> & Partial<ReturnType<typeof inGroup>>

/** One row for each list of fields. */
const shapeOf = (...rows: readonly (readonly Item[])[]) =>
  groupRows<Item>(
    rows.map((row, id) => ({ id, row })),
    ({ grouping }) => grouping,
  ).map(({ groupId, className, list }) => [
    groupId,
    className,
    list.map(({ row }) => row.map(({ name }) => name).join('+')).join(),
  ])

test.each([
  [[[plain('a'), plain('b')], [plain('c')]], [['', 'flex-1', 'a+b,c']]],
  [
    [[plain('a')], [inGroup('b', 'g')], [inGroup('c', 'g')], [plain('d')]],
    [
      ['', '', 'a'],
      ['g', 'card', 'b,c'],
      ['', '', 'd'],
    ],
  ],
  [
    [[inGroup('a', 'g')], [plain('b')], [inGroup('c', 'g')]],
    [
      ['g', 'card', 'a,c'],
      ['', '', 'b'],
    ],
  ],
  [
    [[inGroup('a', 'g', '')], [inGroup('b', 'h', '')], [plain('c')]],
    [
      ['g', 'flex-1', 'a,b'],
      ['', '', 'c'],
    ],
  ],
])('the rows %j are drawn in the groups %j', (rows, expected) => {
  expect(shapeOf(...rows)).toEqual(expected)
})
