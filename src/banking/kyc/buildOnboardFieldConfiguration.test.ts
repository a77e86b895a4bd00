/*
 * Feeds raw section JSON to the page builder and checks the steps and hidden pages that come back.
 * Small helpers make the JSON, run the builder and open each resulting page with createForm, so
 * most checks see visibility and values as an open form computes them. Known values go in through
 * userDetails, which is keyed by the section's ExternalId, and the flow through type. The current
 * language is shared state, so it is set back to English after each test.
 */
import { afterEach, expect, test } from 'vitest'
import type { OpenField } from '@/forms/page/types'
import { createForm } from '@/forms/open/createForm'
import { strings } from '@/localisation/strings'
import type { ApiResponse } from '@/network/types'
import { buildOnboardFieldConfiguration } from './buildOnboardFieldConfiguration'
import type { OnboardSection } from './buildOnboardFieldConfiguration'

type Part = Record<string, unknown>
const field = (ExternalId: string, ComponentType: number, more: Part = {}): Part => ({
  ExternalId,
  ComponentType,
  ...more,
})
/**
 * The children go under childParameter, the key that childrenOf reads. Entries in more are spread
 * last and would replace the ones before them.
 */
const section = (ExternalId: string, childParameter: Part[], more: Part = {}) => ({
  ExternalId,
  childParameter,
  ...more,
})
/**
 * The builder reads the values of this object and takes a section's name from its ExternalId, so
 * the keys s0, s1 have no effect on the result.
 */
const build = (sections: Part[], given: Parameters<typeof buildOnboardFieldConfiguration>[1] = {}) =>
  buildOnboardFieldConfiguration(Object.fromEntries(sections.map((one, place) => [`s${place}`, one])), given)

/**
 * Opens a new form on each call, so a choice made in one form can't be read through this helper. A
 * missing section gives an empty list instead of an error.
 */
const fieldsOf = (one: OnboardSection | undefined): readonly OpenField[] =>
  one ? createForm(one.page).rows.flatMap(({ row }) => row) : []
/**
 * Returns the first field of that name. Where a name occurs twice, as NUMBER does in the document
 * below, a test has to filter fieldsOf itself.
 */
const find = (one: OnboardSection | undefined, name: string) =>
  fieldsOf(one).find(({ options }) => options.name === name)!
const valueOf = (one: OnboardSection | undefined, name: string) => find(one, name).options.updatedValue

afterEach(() => strings.use('en', {}))

// B and C are placed after A although they are given in another order: the sort values are '2', 9
// and 10. Compared as text, 10 would come before 2. The flow '3,4' ends with Submit because the
// builder compares the whole type with the profile flow, not its parts.
test.each([
  ['1', ['A', 'C'], ['B'], ['Next', 'Submit']],
  ['3', ['A', 'B'], ['C'], ['Next', 'Update']],
  ['3,4', ['A', 'B'], ['C'], ['Next', 'Submit']],
])(
  'the flow %s has its own sections in order, hides all others, and has a button on each page',
  (type, shown, unseen, buttons) => {
    // The last section has an empty ExternalId and must appear in neither list, because the
    // builder drops it before it splits the sections.
    const name = field('NAME', 1)
    const { steps, hidden } = build(
      [
        section('C', [name], { sortOrder: 10, useFor: '1,2' }),
        section('A', [name], { sortOrder: '2' }),
        section('B', [name, field('OTHER', 1, { useFor: '-1' })], { sortOrder: 9, useFor: ['3'] }),
        section('', [name]),
      ],
      { type },
    )
    expect(steps.map(({ externalID }) => externalID)).toEqual(shown)
    expect(hidden.map(({ externalID }) => externalID)).toEqual(unseen)
    // The button is the last row of a visible page, hence at(-1).
    expect(steps.map((step) => fieldsOf(step).at(-1)?.options.label)).toEqual(buttons)
    // OTHER is left out of a visible page by its own useFor, but a hidden section describes its
    // fields without that filter. So OTHER is found in flow 1, where B is hidden, and nowhere in
    // the two flows that show B.
    expect(
      [...steps, ...hidden].filter((one) => fieldsOf(one).some(({ options }) => options.name === 'OTHER')),
    ).toEqual(unseen.includes('B') ? hidden : [])
  },
)

// The options in a row are a minimum, since toMatchObject ignores further ones. Codes 1 and 9 are
// both text fields and differ in their type option. Code 0 still gives a field, so an unmatched
// code doesn't silently shorten the page.
test.each([
  [1, 'text', { type: 'text' }],
  [2, 'select', { displayAsButton: true }],
  [3, 'checkbox', {}],
  [4, 'radio', {}],
  [5, 'label', {}],
  [6, 'datepicker', { allowPastDate: true, allowFutureDate: false }],
  [7, 'file', { onChangeURL: 'adapter/v1/fileUpload' }],
  [8, 'link', {}],
  [9, 'text', { type: 'password' }],
  [0, 'unknown', {}],
])('component type %s is drawn as %s', (ComponentType, input_type, options) => {
  const { steps } = build([section('A', [field('X', ComponentType, { IsMandatory: 1 })])])
  expect(find(steps[0], 'X')).toMatchObject({ input_type, options: { ...options, required: true } })
})

/**
 * For a list, a child counts as an option through ComponentType 5 together with a PossibleValue.
 * Radio buttons take their options from the children without looking at that code.
 */
const option = (PossibleValue: string, ...childParameter: Part[]) => ({
  PossibleValue,
  ComponentType: 5,
  childParameter,
})
/**
 * Flow 3 fills in the given details, and its last button is labelled Update, which is why that
 * label is filtered out here.
 */
const shownWith = (fields: Part[], userDetails: Part) =>
  fieldsOf(build([section('A', fields)], { type: '3', userDetails: { A: userDetails } }).steps[0])
    .filter(({ isVisible, options }) => isVisible && options.label !== 'Update')
    .map(({ options }) => options.name)

test.each([
  ['1', false],
  ['2', true],
  ['3,4', true],
  ['4', false],
])('in the flow %s, the front camera opens for a photo of a face: %s', (type, isEnabledFrontCamera) => {
  const { steps } = build([section('A', [field('FACE', 7, { isEnabledFrontCamera: true }), field('PAPER', 7)])], {
    type,
  })
  const cameraNote = 'Align your face within the frame'
  // The flow can switch the camera off although the field asks for it, but the note stays: flow 1
  // expects false together with the same cameraNote.
  expect(find(steps[0], 'FACE').options).toMatchObject({ isEnabledFrontCamera, cameraNote })
  expect(find(steps[0], 'PAPER').options.cameraNote).toBeUndefined()
})

test('fields that depend on a choice follow it, and are visible only with it, on all levels', () => {
  // Three ways to depend on a choice: KIND has fields below its options, on two levels; BY_BUS is
  // both an option of WAY and the field that this option shows; STREET belongs to a list that
  // loads its options, so any chosen city shows it.
  const fields = [
    field('KIND', 4, {
      childParameter: [
        option('A', field('DEEP', 4, { childParameter: [option('X', field('DEEPEST', 1))] })),
        option('B', field('OTHER', 1)),
      ],
    }),
    field('WAY', 2, { childParameter: [field('BY_BUS', 1), option('NONE')] }),
    field('CITY', 2, {
      externalURL: { URL: 'cities/' },
      passValueExternalID: 'KIND',
      childParameter: [field('STREET', 1)],
    }),
  ]
  expect(shownWith(fields, {})).toEqual(['KIND', 'WAY', 'CITY'])
  // DEEP has a saved X, yet DEEPEST stays hidden. Rules add up from level to level, so DEEPEST
  // needs KIND to be A as well as DEEP to be X.
  expect(shownWith(fields, { KIND: 'B', DEEP: 'X' })).toEqual(['KIND', 'OTHER', 'WAY', 'CITY'])
  expect(shownWith(fields, { KIND: 'A', DEEP: 'X', WAY: 'BY_BUS', CITY: 'Y' })).toEqual(
    ['KIND', 'DEEP', 'DEEPEST'].concat('WAY', 'BY_BUS', 'CITY', 'STREET'),
  )
})

test.each([
  ['radio buttons', 4],
  ['a list', 2],
])('each document has its own photo, if its kind is chosen from %s', (_what, ComponentType) => {
  const kinds = [option('CARD', field('CARD_FRONT', 7)), option('PASSPORT', field('PASSPORT_PHOTO', 7))]
  const fields = [field('KIND', ComponentType, { childParameter: kinds })]
  expect(shownWith(fields, {})).toEqual(['KIND'])
  expect(shownWith(fields, { KIND: 'PASSPORT' })).toEqual(['KIND', 'PASSPORT_PHOTO'])
})

test("a list that belongs to a user's value has this value as one segment of its address", () => {
  // REGION is saved in section B while CITY is in A, so the value for the address has to be found
  // across sections.
  const city = field('CITY', 2, { externalURL: { URL: 'cities/' }, passValueExternalID: 'REGION' })
  const addressFor = (type: string) =>
    find(build([section('A', [city])], { type, userDetails: { B: { REGION: 'a/../b?c' } } }).steps[0], 'CITY').options
      .externalURL?.URL
  // Flow 1 leaves the address as configured. In the others the value is appended in encoded form,
  // so its slashes and question mark can't add path segments or start a query.
  expect(['1', '3', '4', '3,4'].map(addressFor)).toEqual(['cities/', ...Array<string>(3).fill('cities/a%2F..%2Fb%3Fc')])
})

test("a list that only another field fills has no address, even if the bank has the user's value", () => {
  const city = field('CITY', 2, { externalURL: { URL: '', listKey: 'data' }, passValueExternalID: 'REGION' })
  const { steps } = build([section('A', [city])], { type: '3', userDetails: { B: { REGION: 'YGN' } } })
  expect(find(steps[0], 'CITY').options.externalURL?.URL ?? '').toBe('')
})

const street = field('STREET', 1)
/**
 * NUMBER exists once per option. Both fields are on the page, and the choice decides which one is
 * visible.
 */
const document = field('NATIONALITY', 4, {
  childParameter: [option('CARD', field('NUMBER', 1)), option('PASSPORT', field('NUMBER', 1))],
})

test("each field gets the bank's value from its own section and record", () => {
  const userDetails = {
    HOME: { STREET: 'Inya Road' },
    WORK: { STREET: 'Pyay Road', EMPTY: '' },
    OTHER: { EMPTY: 'of another section', LEVEL: 'common.success' },
    ID: { NATIONALITY: 'PASSPORT', CARD: { NUMBER: '1', PLACE: 'A' }, PASSPORT: { NUMBER: '2', PLACE: 'B' } },
  }
  const { steps } = build(
    [
      section('HOME', [street]),
      section('WORK', [street, field('EMPTY', 1), field('LEVEL', 1)]),
      section('ID', [document, field('PLACE', 1)]),
    ],
    { type: '3', userDetails },
  )
  const [home, work, id] = steps
  // EMPTY is known but blank in WORK, and this blank wins over the text that OTHER has under the
  // same name.
  expect([valueOf(home, 'STREET'), valueOf(work, 'STREET'), valueOf(work, 'EMPTY') ?? '']).toEqual([
    'Inya Road',
    'Pyay Road',
    '',
  ])
  // A value that looks like the key of a text isn't translated.
  expect(valueOf(work, 'LEVEL')).toBe('common.success')
  // The number of the option that isn't chosen is filled too, from the CARD record, and is merely
  // invisible.
  const numbers = fieldsOf(id).filter(({ options }) => options.name === 'NUMBER')
  expect(numbers.map(({ options, isVisible }) => [options.updatedValue, isVisible])).toEqual([
    ['1', false],
    ['2', true],
  ])
  // PLACE isn't a child of NATIONALITY, but it comes after it. The builder fills fields in page
  // order and remembers the record that the choice opened, here PASSPORT, so PLACE reads B and not
  // A.
  expect(valueOf(id, 'PLACE')).toBe('B')
})

// The number may be saved directly in the section or in a record named after the chosen value.
// Here that value is NUMBER, because a field below a list is also an option whose value is its
// ExternalId.
test.each([{ NUMBER: '1' }, { NUMBER: { NUMBER: '1' } }])(
  'if the kind of a document is chosen from a list, its number is found in %j',
  (known) => {
    const list = field('NATIONALITY', 2, { childParameter: [field('NUMBER', 1)] })
    const userDetails = { ID: { NATIONALITY: 'NUMBER', ...known } }
    const { steps } = build([section('ID', [list])], { type: '3', userDetails })
    expect(valueOf(steps[0], 'NUMBER')).toBe('1')
  },
)

test('a choice whose option no longer exists stays until the user makes another one', () => {
  const { steps } = build([section('ID', [document])], { type: '3', userDetails: { ID: { NATIONALITY: 'LICENCE' } } })
  // With no option left to supply a label, the value itself serves as one.
  expect(find(steps[0], 'NATIONALITY').options).toMatchObject({
    updatedValue: 'LICENCE',
    selectedValue: { label: 'LICENCE' },
  })
})

test('ticks that the bank no longer offers stay until the user removes them', () => {
  const goods = field('GOODS', 3, { childParameter: [option('RICE'), option('TEA')] })
  const { steps } = build([section('SHOP', [goods])], { type: '3', userDetails: { SHOP: { GOODS: ['SALT', 'RICE'] } } })
  // One form is kept for the whole test, because each press builds on the state that the previous
  // one left.
  const form = createForm(steps[0]!.page)
  const chosen = form.find('GOODS')!
  const pressAndRead = (value: string) => {
    chosen.choose(chosen.getItems().find((item) => item.value === value))
    return chosen.getState().options.updatedValue
  }
  expect(chosen.getState().options.updatedValue).toEqual(['SALT', 'RICE'])
  // A new tick goes to the end, and the old ones keep their places. Removing SALT afterwards
  // leaves RICE and TEA in that order.
  expect(pressAndRead('TEA')).toEqual(['SALT', 'RICE', 'TEA'])
  expect(pressAndRead('SALT')).toEqual(['RICE', 'TEA'])
})

test("if a list lacks the bank's value, the value stays until the user chooses another one", async () => {
  // listKey names the part of the answer that holds the rows; label and value name the keys within
  // a row.
  const region = field('REGION', 2, { externalURL: { URL: 'regions', listKey: 'data', label: 'name', value: 'id' } })
  const { steps } = build([section('HOME', [region])], { type: '3', userDetails: { HOME: { REGION: 'OLD' } } })
  const answer = { statusCode: 200, responseCode: 0, data: [{ id: 'YGN', name: 'Yangon' }] } as unknown as ApiResponse
  const form = createForm(steps[0]!.page, { callAPI: () => Promise.resolve(answer) })
  form.open()
  const chosen = form.find('REGION')!
  // The answer arrives through a promise, so the value must not be checked before the list is
  // there: until then, keeping OLD would prove nothing. A length of one also shows that OLD isn't
  // added to the items.
  await expect.poll(() => chosen.getItems()).toHaveLength(1)
  expect(chosen.getState().options.updatedValue).toBe('OLD')
  chosen.choose(chosen.getItems()[0])
  expect(chosen.getState().options.updatedValue).toBe('YGN')
  // Choosing without an item clears the value.
  chosen.choose()
  expect(chosen.getState().options.updatedValue).toBe('')
})

test('a section without values does not get those of another section with the same field', () => {
  const userDetails = { HOME: { STREET: 'Inya Road' }, OTHER: { CITY: 'Yangon' } }
  const { steps, hidden } = build(
    [
      section('HOME', [street]),
      section('WORK', [street, field('CITY', 1)]),
      section('HIDDEN', [street], { useFor: '1' }),
    ],
    { type: '3', userDetails },
  )
  // WORK and HIDDEN have a STREET field but no saved street. They stay blank because the saved one
  // belongs to HOME, a section with a STREET field of its own.
  expect([steps[0], steps[1], hidden[0]].map((one) => valueOf(one, 'STREET') ?? '')).toEqual(['Inya Road', '', ''])
  // Some banks save a value in another section than that of its field.
  expect(valueOf(steps[1], 'CITY')).toBe('Yangon')
})

const locked = { isEditable: 0 }
// Both fields are marked as not editable, but a lock needs a value: an empty locked field could
// never be completed.
test.each([
  ['the number of a new customer', { type: '2', userAccountIdentifier: '0925' }, '0925', true, ''],
  ['a registration without a number', { type: '1' }, '', undefined, ''],
  ['a known customer', { type: '4', userDetails: { A: { PHONE: '1', NAME: 'Aye' } } }, '1', true, 'Aye'],
  ['a profile without a number', { type: '3', userDetails: { A: { NAME: 'Aye' } } }, '', undefined, 'Aye'],
])('%s fills the form, and locks only the fields that it has filled', (_what, given, phone, isLocked, name) => {
  const { steps } = build([section('A', [field('PHONE', 1, locked), field('NAME', 1, locked)])], given)
  expect(find(steps[0], 'PHONE').options.updatedValue ?? '').toBe(phone)
  expect(find(steps[0], 'PHONE').options.isDisabled).toBe(isLocked)
  expect(find(steps[0], 'NAME').options.updatedValue ?? '').toBe(name)
  // In flow 4 the name is filled in and still editable, while the number is locked.
  expect(find(steps[0], 'NAME').options.isDisabled ?? false).toBe(given.type === '3')
})

// All three sections call their field PHONE. If the account's number filled the blank ones, the
// user would be sent as their own contact.
test("an empty number of another person doesn't get the user's own one", () => {
  const phone = field('PHONE', 1)
  const { steps, hidden } = build(
    [section('OWN', [phone]), section('CONTACT', [phone]), section('HEIR', [phone], { useFor: '1' })],
    { type: '3', userDetails: { OWN: { PHONE: '0925' } }, userAccountIdentifier: '0925' },
  )
  expect([...steps, ...hidden].map((one) => valueOf(one, 'PHONE') ?? '')).toEqual(['0925', '', ''])
})

test('locked and hidden fields send a number back as a number', () => {
  const sections = [
    section('A', [field('ID', 1, locked), field('FLOOR', 1)]),
    section('B', [field('LEVEL', 1)], { useFor: '1' }),
  ]
  const userDetails = { A: { ID: 4711, FLOOR: 2 }, B: { LEVEL: 3 } }
  const { steps, hidden } = build(sections, { type: '3', userDetails })
  // FLOOR can be edited and so holds the text '2'. The locked ID and the hidden LEVEL keep the
  // type in which the bank sent them.
  expect([valueOf(steps[0], 'ID'), valueOf(steps[0], 'FLOOR'), valueOf(hidden[0], 'LEVEL')]).toEqual([4711, '2', 3])
})

test('only users who manage another user see the values of the account itself', () => {
  // Flow 3 isn't named in useFor, so allDetails decides whether the field appears. The saved '1'
  // is text and must still match the numeric key 1 of the mapping.
  const level = field('LEVEL', 1, {
    useFor: '-1,5',
    responseBindFrom: 'UserAccount[0].KycLevel',
    mapping: [{ key: 1, label: { locale: { en: 'Basic' } } }],
  })
  const allDetails = { UserAccount: [{ KycLevel: '1' }] }
  const see = (given: object) => build([section('A', [level])], { type: '3', ...given }).steps[0]
  expect(valueOf(see({ allDetails }), 'LEVEL')).toBe('Basic')
  // The one field left is the button.
  expect(fieldsOf(see({}))).toHaveLength(1)
})

test('without a text in the language of the user, the English one is shown', () => {
  const label = { locale: { en: 'Street' } }
  // The language has to be set before build, since the builder translates titles while it makes
  // the pages.
  strings.use('mm', {})
  const { steps } = build([section('A', [{ ...street, label, placeholder: label }], { label })])
  expect(steps[0]?.page.page_title).toBe('Street')
  expect(find(steps[0], 'STREET').options).toMatchObject({ label: 'Street', placeHolder: 'Street' })
})

test.each([undefined, null, [], 'text', { a: null, b: 'text', c: { ExternalId: 'A' } }])(
  '%j has no fields',
  (fieldJson) => {
    const { steps, hidden } = buildOnboardFieldConfiguration(fieldJson)
    // The entry c is a valid section without children and still gets a page with a button, so
    // buttons are left out of the comparison.
    expect([...steps, ...hidden].flatMap(fieldsOf).filter(({ input_type }) => input_type !== 'button')).toEqual([])
  },
)
