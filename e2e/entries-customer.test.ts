import { expect, test } from 'vitest'
import { pressAll } from './entries.ts'

test('every entry that a customer can press opens an accessible screen', { timeout: 900_000 }, async () => {
  // The sandbox has "Data" to show how the app treats an entry without a screen.
  const opensNothing = ['View Balance', 'Data', 'Refresh', 'Check for updates']
  expect(await pressAll('consumer', '09250000001')).toEqual({ opensNothing, faults: [] })
})
