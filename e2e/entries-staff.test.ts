import { expect, test } from 'vitest'
import { pressAll } from './entries.ts'

test("whatever somebody of the bank's staff presses opens a screen for everybody", { timeout: 900_000 }, async () => {
  const opensNothing = ['Refresh']
  expect(await pressAll('csr', '09250000006')).toEqual({ opensNothing, faults: [] })
})
