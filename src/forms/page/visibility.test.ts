import { expect, test } from 'vitest'
import { isVisibleComponent } from './visibility'

const values: Readonly<Record<string, unknown>> = {
  kind: 'a',
  count: 1,
  none: '',
  ticked: ['x'],
  unticked: [],
  on: true,
}
const savedData = { account: { level: 'HKYC', wanted: 'a' }, amount: 500 }
const isVisible = (...dependency: object[]) =>
  isVisibleComponent({ isDependent: true, dependency }, (name) => values[name], savedData).showComponent

test.each([
  [{ name: 'kind', value: 'a' }, true],
  [{ name: 'kind', value: 'b' }, false],
  [{ name: 'count', value: '1' }, true],
  [{ name: 'on', value: 'true' }, true],
  [{ name: 'on', value: '1' }, true],
  [{ name: 'kind', value: 'account.wanted' }, true],
  [{ name: 'account.level', value: 'HKYC' }, true],
  [{ name: 'kind' }, true],
  [{ name: 'none', isEmpty: true }, true],
  [{ name: 'kind', isEmpty: true }, false],
  [{ name: 'unticked', isNonEmpty: true }, false],
  [{ name: 'ticked', isNonEmpty: true }, true],
  [{ name: 'missing', isEmpty: true }, true],
  [{ name: 'missing', operator: 'eq', isNonEmpty: true }, false],
  [{ name: '{amount}.x', isEmpty: true }, true],
  [{ name: 'count', operator: 'ge', value: '2' }, false],
  [{ name: 'kind', operator: 'ne', value: 'b' }, true],
])('with the rule %j, the field is visible: %s', (rule, expected) => {
  expect(isVisible(rule)).toBe(expected)
})

test('all rules must be true, and each value that they have read is returned once', () => {
  const dependency = [
    { name: 'kind', value: 'a' },
    { name: 'kind', isNonEmpty: true },
    { name: 'count', value: '1' },
  ]
  expect(isVisible(...dependency, { name: 'kind', value: 'b' })).toBe(false)
  expect(isVisibleComponent({ isDependent: true, dependency }, (name) => values[name]).updatedValue).toEqual([
    { name: 'kind', value: 'a' },
    { name: 'count', value: 1 },
  ])
})
