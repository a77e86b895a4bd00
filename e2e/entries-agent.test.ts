import { expect, test } from 'vitest'
import { pressAll } from './entries.ts'

test('every entry that an agent can press opens an accessible screen', { timeout: 900_000 }, async () => {
  const opensNothing = ['View Balance', 'Refresh']
  expect(await pressAll('partner', '09250000004')).toEqual({ opensNothing, faults: [] })
})
