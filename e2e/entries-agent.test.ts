import { expect, test } from 'vitest'
import { pressAll } from './entries.ts'

test('whatever an agent presses opens a screen for everybody', { timeout: 900_000 }, async () => {
  const opensNothing = ['View Balance', 'Refresh']
  expect(await pressAll('partner', '09250000004')).toEqual({ opensNothing, faults: [] })
})
