/*
 * Checks the values that are sent to the bank for visible steps and for hidden sections. Most
 * tests write their pages by hand: a step is opened with createForm first, because the request
 * depends on which fields are visible, whereas hidden pages are merged without being opened. The
 * last test takes its pages from the builder and shows that saved values come back in the same
 * structure. The rules in AppConfig.onBoarding are shared state and are emptied after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { parseResponse } from '@/forms/page/parseResponse'
import { AppConfig } from '@/platform/app/build'
import { buildOnboardFieldConfiguration } from './buildOnboardFieldConfiguration'
import { createOnBoardRequest, mergeHiddenRequest } from './createOnBoardRequest'

type Options = Record<string, unknown>
/**
 * Makes a row with a single field. The value is given as defaultValue, as if the page had arrived
 * with it.
 */
const field = (input_type: string, name: string, defaultValue: unknown, more: Options = {}) => ({
  row: [{ input_type, options: { name, defaultValue, ...more } }],
})
const pageOf = (...rows: object[]) => parseResponse(rows)
/**
 * The section is always called A, so a regrouping rule has to name A as its parent to take effect
 * here.
 */
const request = (...rows: object[]) =>
  createOnBoardRequest(
    'A',
    createForm(pageOf(...rows)).rows.flatMap(({ row }) => row),
  ).A

const choice = (name: string, value: string) =>
  field('radio', name, value, { options: ['W', 'V'].map((one) => ({ value: one, label: one })) })
/**
 * The same shape that the page builder gives to a field below an option.
 */
const dependsOn = (name: string, value: string) => ({
  isDependent: true,
  dependency: [{ name, value, isNonEmpty: true }],
})

afterEach(() => {
  // A rule left behind would regroup section A in later tests too.
  AppConfig.onBoarding = []
})

// After radio buttons for the nationality, the following fields move into a record named after the
// choice, here W. After a list they stay beside it: a record called CARD would collide with the
// field CARD. Blank fields are sent as empty text, not left out. An instant of 17:30 UTC is
// already midnight of the next day at UTC+6:30, which is why such dates pass through unconverted.
test.each([
  ['nothing for a button', [field('button', 'submit', 'submit')], {}],
  ['texts, also empty ones', [field('text', 'F', ' x '), field('text', 'G', undefined)], { F: 'x', G: '' }],
  [
    'the fields after a nationality in a record of their own',
    [field('text', 'F', 'x'), choice('NATIONALITY', 'W'), field('text', 'G', 'y'), field('text', 'H', undefined)],
    { F: 'x', NATIONALITY: 'W', W: { G: 'y', H: '' } },
  ],
  [
    'only the fields that depend on the chosen option',
    [
      choice('NATIONALITY', 'W'),
      field('text', 'N', '1', dependsOn('NATIONALITY', 'W')),
      field('text', 'N', '2', dependsOn('NATIONALITY', 'V')),
    ],
    { NATIONALITY: 'W', W: { N: '1' } },
  ],
  [
    'the fields after a nationality from a list, without a record of their own',
    [
      field('select', 'NATIONALITY', 'CARD', { options: [{ value: 'CARD', label: 'Card' }] }),
      field('text', 'CARD', '1', dependsOn('NATIONALITY', 'CARD')),
      field('text', 'G', 'y'),
    ],
    { NATIONALITY: 'CARD', CARD: '1', G: 'y' },
  ],
  ['another choice', [choice('KIND', 'W'), field('text', 'G', 'y')], { KIND: 'W', G: 'y' }],
  [
    'days, and texts that are no days',
    [
      field('datepicker', 'D', '1995-05-07 00:00:00'),
      field('datepicker', 'E', 'Invalid Date'),
      field('datepicker', 'OTHER_CALENDAR', '1357 Kason 8'),
    ],
    { D: '1995-05-07', E: '', OTHER_CALENDAR: '1357 Kason 8' },
  ],
  [
    'dates with a time zone unchanged, since the day could be another one abroad',
    [field('datepicker', 'D', 799781400000), field('datepicker', 'E', '1995-05-06T17:30:00.000Z')],
    { D: 799781400000, E: '1995-05-06T17:30:00.000Z' },
  ],
  [
    'a phone number with its prefix',
    [field('text', 'M', '09250000002', { prefixConfig: { enabled: true, bindInRequest: true, key: '09' } })],
    { M: '09250000002' },
  ],
  ['a file that the bank has', [field('file', 'I', 'a.jpg', { onChangeURL: 'upload' })], { I: 'a.jpg' }],
  ['a choice whose list has not loaded', [field('select', 'R', 'YGN', { externalURL: { URL: 'r' } })], { R: 'YGN' }],
  ['the value of a label, not its text', [field('label', 'L', 'x', { showCurrency: true })], { L: 'x' }],
])('a step sends %s', (_what, rows, expected) => {
  expect(request(...rows)).toEqual(expected)
})

test('in some builds, fields of a section are sent in a record of their own', () => {
  AppConfig.onBoarding = [{ parentExternalId: 'A', replaceConfiguration: [{ to: 'F', from: ['G', 'NONE'] }] }]
  // The value of F becomes the name of the new record and G moves into it. NONE is absent from the
  // section and is skipped.
  expect(request(field('text', 'F', 'x'), field('text', 'G', 'y'))).toEqual({ F: 'x', x: { G: 'y' } })
  // Without a value in F there is no name for the record, so G stays where it is.
  expect(request(field('text', 'F', undefined), field('text', 'G', 'y'))).toEqual({ F: '', G: 'y' })
})

test('hidden sections add known values, in the same structure as visible ones', () => {
  // COPY takes its value from the request so far. The path of KNOWN leads nowhere, so its default
  // is used. N exists for both options, and the blank one for V must not overwrite the one for W.
  const hidden = [
    {
      externalID: 'B',
      page: pageOf(
        field('text', 'COPY', undefined, { responseBindFrom: 'A.PHONE' }),
        field('text', 'KNOWN', '0926', { responseBindFrom: 'A.NOT_ASKED' }),
        choice('HAVE_BANK_ACCOUNT', 'W'),
        field('text', 'N', '1', dependsOn('HAVE_BANK_ACCOUNT', 'W')),
        field('text', 'N', undefined, dependsOn('HAVE_BANK_ACCOUNT', 'V')),
      ),
    },
    { externalID: 'EMPTY', page: pageOf() },
  ]
  // The entry OLD survives because hidden values are laid over an existing section. EMPTY has no
  // fields and adds no key.
  expect(mergeHiddenRequest({ A: { PHONE: '0925' }, B: { OLD: 1 } }, hidden)).toEqual({
    A: { PHONE: '0925' },
    B: { OLD: 1, COPY: '0925', KNOWN: '0926', HAVE_BANK_ACCOUNT: 'W', W: { N: '1' } },
  })
})

test('a section has the same structure whether the user sees it or not', () => {
  // The sort order and ParameterId run in opposite directions. Ordered by ParameterId, STREET
  // would come before NATIONALITY and end up outside the record W.
  const person = {
    ExternalId: 'A',
    useFor: '1',
    childParameter: [
      { ExternalId: 'EMAIL', ComponentType: 1, sortOrder: 1, ParameterId: 9 },
      {
        ExternalId: 'NATIONALITY',
        ComponentType: 4,
        sortOrder: 2,
        ParameterId: 5,
        childParameter: [{ PossibleValue: 'W', ComponentType: 5, label: 'W' }],
      },
      { ExternalId: 'STREET', ComponentType: 1, sortOrder: 3, ParameterId: 1 },
    ],
  }
  const saved = { A: { EMAIL: 'aye@example.com', NATIONALITY: 'W', W: { STREET: 'Inya Road' } } }
  const build = (type: string) => buildOnboardFieldConfiguration({ person }, { type, userDetails: saved })
  // The section is for flow 1, so it is a step in '1,4' and hidden in 3.
  const [step] = build('1,4').steps
  const seen = createForm(step!.page).rows.flatMap(({ row }) => row)
  expect(createOnBoardRequest('A', seen)).toEqual(saved)
  // Starting from an empty request proves that the whole result comes from the hidden page.
  expect(mergeHiddenRequest({}, build('3').hidden)).toEqual(saved)
})
