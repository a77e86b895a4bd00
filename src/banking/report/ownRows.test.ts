import { expect, test } from 'vitest'
import { readOwnRows } from './ownRows'

const [one, two] = [{ id: 1 }, { id: 2 }]
const access = { enabled: true, response_param: 'data.accounts', valueAsKey: 'bank' }
const banks = { accounts: { A: [one], B: [two] } }

test.each<[unknown, readonly object[], object?, unknown?]>([
  [
    [one, null, '', two],
    [one, two],
  ],
  [{ saved: [one], shared: [two], count: 2 }, [one, two]],
  [one, [one]],
  [{}, []],
  [{ saved: [] }, []],
  [undefined, []],
  [banks, [two], access, { bank: 'B' }],
  [banks, [], access, { bank: 'C' }],
  [
    banks,
    [
      { id: 1, bank: 'A' },
      { id: 2, bank: 'B' },
    ],
    access,
  ],
  [{ accounts: {} }, [], access],
  [{ accounts: null }, [], access],
  [banks, [one, two]],
  [[one], [one], access, { bank: 'B' }],
])('from the data %j, the list shows the rows %j', (data, rows, given, chosen) => {
  expect(readOwnRows({ responseCode: 0, data }, { access: given }, chosen)).toEqual(rows)
})
