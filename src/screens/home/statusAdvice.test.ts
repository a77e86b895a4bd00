import { expect, test } from 'vitest'
import { findAdvice } from './statusAdvice'

const answer = { statusCode: 200, responseCode: 0, data: { UserAccount: [{ KycLevel: 'LKYC', Age: 30 }] } }
const rule = (changes: object = {}) => ({
  enabled: true,
  parameter: 'data.UserAccount[0].KycLevel',
  operator: 'eq',
  value: 'TEMP|LKYC',
  showMessage: { locale: { en: 'Please come by' } },
  positiveButton: { enabled: true, label: { locale: { en: 'Call' } }, screenName: 'tel:123' },
  negativeButton: { enabled: false, label: 'Later' },
  ...changes,
})
const dialog = {
  message: 'Please come by',
  positive: { enabled: true, label: 'Call', screenName: 'tel:123' },
  negative: {},
}
const redirect = { enabled: true, screenName: 'ProfileScreenV2?page_id=X1' }

const profile = redirect.screenName

test.each<[string, unknown[], { screens?: string[]; dialog?: object }]>([
  ['one of several values', [rule()], { dialog }],
  ['another value', [rule({ value: 'HKYC' })], {}],
  ['a number', [rule({ parameter: 'data.UserAccount[0].Age', operator: 'gt', value: 29 })], { dialog }],
  ['a path without a value', [rule({ parameter: 'data.Nobody', operator: 'ne', value: 'X' })], { dialog }],
  ['neither path nor value', [rule({ parameter: undefined, value: undefined })], { dialog }],
  ['a disabled rule', [rule({ enabled: false })], {}],
  ['a rule with a redirect, which replaces the dialog', [rule({ redirect })], { screens: [profile] }],
  ['a dialog of one rule and a redirect of another one', [rule(), rule({ redirect })], { screens: [profile], dialog }],
  ['two dialogs, of which the first is shown', [rule(), rule({ showMessage: 'Second' })], { dialog }],
  ["a first rule that isn't met, and a second one that is", [rule({ redirect, value: 'HKYC' }), rule()], { dialog }],
  ['no rules', [null, undefined], {}],
])('advice for %s', (_, rules, { screens = [], dialog: expected }) =>
  expect(findAdvice(answer, rules)).toEqual({ screens, dialog: expected }),
)
