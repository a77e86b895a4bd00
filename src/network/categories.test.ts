import { expect, test } from 'vitest'
import { compareChanges } from './categories'

const theme = 'cd630921-558e-4cd1-8c49-6165f3885b10'
const languages = '182FB44C-5934-4725-A5CB-C60AF0257020'
const unknown = languages.toLowerCase()
const known: Record<string, unknown> = { SocketURL: 'a', [theme]: '1', [languages]: '1' }

test.each([
  ['connect', 'a value that the phone has', { SocketURL: 'a', [theme]: '1' }, {}, []],
  ['connect', 'a new version', { [languages]: '1', [theme]: '2' }, { [theme]: '2' }, ['theme']],
  ['connect', 'a first value', { first: 'x', none: '' }, { first: 'x', none: '' }, []],
  ['connect', 'a blank value', { SocketURL: ' ', [theme]: null }, {}, []],
  ['push', 'the same version again', { [theme]: '1' }, { [theme]: '1' }, ['theme']],
  ['push', 'a first value', { first: 'x' }, { first: 'x' }, []],
  ['push', 'a key in another letter case', { [unknown]: '2' }, { [unknown]: '2' }, []],
  ['push', 'a blank value', { [theme]: '' }, {}, []],
] as const)('%s: %s', (kind, _, changes, stored, outdated) => {
  expect(compareChanges(changes, kind, (key) => known[key])).toEqual({ stored, outdated })
})

test('a first version makes no stored answers out of date', () => {
  expect(compareChanges({ [theme]: '1' }, 'connect', () => undefined).outdated).toEqual([])
})
