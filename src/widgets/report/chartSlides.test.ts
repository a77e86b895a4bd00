/*
 * Checks how `chartSlides` adds up a list, and when it gives no chart. `read` flattens the result
 * to the total, followed by the name, amount and count of each sum.
 */
import { expect, test } from 'vitest'
import { chartSlides } from './chartSlides'

const roles = { serviceName: 'name', amount: 'sum', transactionType: 'way', statusImage: 'state' }
const row = (name: string, sum: unknown, state: string, way: string, Unit = 'EMONEY') => ({
  name,
  sum,
  state,
  way,
  Unit,
})
const read = (rows: Parameters<typeof chartSlides>[0]) => {
  const { total, slides } = chartSlides(rows, roles)!
  return [
    total.toNumber(),
    ...slides.map(({ sums }) => sums.map(({ name, amount, count }) => [name, amount.toNumber(), count])),
  ]
}

test('the chart splits the same total by service, by direction and by status', () => {
  const rows = [
    row('A', 100, 'Success', 'CR'),
    row('A', '50.10', 'Success', 'DR'),
    row('B', 25, 'Failed', 'cr'),
    row('B', '', 'Reversed', 'DR'),
    row('Points', 12, 'Success', 'CR', 'POINTS'),
  ]
  // The 12 points are left out. "Out" is 50.10 + 25 + 0 = 75.1 from three rows, because only an
  // exact "CR" counts as in, and an empty amount counts as 0. "Reversed" has no wording of its
  // own, so it keeps its name.
  expect(read(rows)).toEqual([
    175.1,
    [
      ['A', 150.1, 2],
      ['B', 25, 2],
    ],
    [
      ['In', 100, 1],
      ['Out', 75.1, 3],
    ],
    [
      ['Success', 150.1, 2],
      ['Failed', 25, 1],
      ['Reversed', 0, 1],
    ],
  ])
})

test("there is no chart if the list has no money, or an amount that can't be read", () => {
  // One unreadable amount drops the whole chart, although the other row could be read.
  expect(chartSlides([row('A', 100, 'Success', 'CR'), row('B', 'none', 'Success', 'DR')], roles)).toBeUndefined()
  expect(chartSlides([], roles)).toBeUndefined()
  expect(chartSlides([row('Points', 12, 'Success', 'CR', 'POINTS')], roles)).toBeUndefined()
})
