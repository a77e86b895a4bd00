import { expect, test } from 'vitest'
import { pressAll } from './entries.ts'

test("every entry that the bank's staff can press opens an accessible screen", { timeout: 900_000 }, async () => {
  expect(await pressAll('csr', '09250000006')).toEqual({ opensNothing: [], faults: [] })
})
