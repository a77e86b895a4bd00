import { expect, test } from 'vitest'
import { compareVersions } from './versions'

test.each<[string, unknown, boolean]>([
  ['5.1.10', '5.1.9', true],
  ['5.1', '5.1.0', false],
  ['5.0', '5.1', false],
  ['5.2', '', true],
  ['5.2', '6', true],
  ['5.2', 6.1, true],
  ['5.2', undefined, true],
  ['5.x.1', '5.0.0', true],
])('%j is newer than %j: %j', (current, stored, isNewer) => {
  expect(compareVersions(current, stored)).toBe(isNewer)
})
