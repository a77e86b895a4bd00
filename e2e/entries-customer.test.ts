import { expect, test } from 'vitest'
import { pressAll } from './entries.ts'

test('whatever a customer presses opens a screen for everybody', { timeout: 900_000 }, async () => {
  // "Data" is there to show what becomes of an entry without a screen.
  const opensNothing = ['View Balance', 'Data', 'Refresh']
  expect(await pressAll('consumer', '09250000001')).toEqual({ opensNothing, faults: [] })
})
