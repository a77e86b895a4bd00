/*
 * Checks the rules that depend on the flow: where a form is sent, what goes with it, what opens
 * afterwards, and which steps the bank checks first. The type is a text of codes joined by commas,
 * and `flowOf` picks the first flow that matches it, so the order of the flows matters. The
 * details pass through `readFieldDetails`, as an answer of the bank would.
 */
import { expect, test } from 'vitest'
import { checkOfStep, detailsAddress, readFieldDetails } from './fieldDetails'
import { flowOf, onBoardRequest, outcomeOf } from './onboardingFlows'

const details = readFieldDetails({
  operatingEntityID: 'E1',
  accountDetailConfiguration: {
    accountDetail: { DataType: 'array', childParameter: [{ key: 'number', getValueFrom: true, value: 'A.PHONE' }] },
    kind: { childParameter: [{ key: 'of', value: 'template' }] },
  },
})
const myAccountInfo = { A: { PHONE: '0925' } }
/**
 * `mobile` differs from the phone number in the sections, so a mix-up of the two would show.
 */
const given = {
  details,
  myAccountInfo,
  requestObj: { password: 'x', kind: 'typed' },
  mobile: '0926',
  userIdentifier: '',
  isKnown: true,
}
/**
 * The number is read from `A.PHONE`, "typed" from the first form replaces the template's `kind`,
 * and `userType` is the entity's id.
 */
const opened = { accountDetail: [{ number: '0925' }], kind: 'typed', password: 'x', userType: 'E1' }

// "3,4" also contains "3", so the flow for both codes has to be tried before the one for the
// profile alone. "5" matches no listed flow and falls to `byOthers`.
test.each([
  ['3,4', 'updateProfile', { userIdentifier: '', accountStatus: 2 }, 'home', 'home'],
  ['3', 'updateProfile', { userIdentifier: '' }, 'back', 'back'],
  [
    '4',
    'updatecustomerkyc',
    { userIdentifier: '0926', accountStatus: 1, accountDetail: [], userType: '' },
    'home',
    'home',
  ],
  ['2', 'selfonboarding', opened, 'result', 'result'],
  ['1', 'userOnboarding', opened, 'result', 'code'],
  ['5', 'userOnboarding', opened, 'result', 'code'],
])('the form of the flow %s is sent to %s, with its own values and outcome', (type, path, beside, end, withCode) => {
  expect(flowOf(type).url(details)).toBe(`adapter/v1/${path}`)
  expect(onBoardRequest(type, given)).toEqual({ myAccountInfo, ...beside })
  // A given identifier is spread last, so it wins even over the "0926" that flow "4" sends.
  expect(onBoardRequest(type, { ...given, userIdentifier: '0927' })).toMatchObject({ userIdentifier: '0927' })
  // Only the text "1" asks for a code; the number 1 doesn't.
  expect([undefined, { twoFactorEnable: 1 }, { twoFactorEnable: '1' }].map((data) => outcomeOf(type, data).to)).toEqual(
    [end, end, withCode],
  )
})

test("a form that opened without the bank's values doesn't clear them", () => {
  const asked = { A: { PHONE: '0925', EMAIL: '', TIMES: 0, CARD: { NUMBER: '' } }, HIDDEN: { STREET: '' } }
  const sent = (type: string, isKnown: boolean) =>
    onBoardRequest(type, { ...given, isKnown, myAccountInfo: asked }).myAccountInfo
  // Zero counts as a value and stays. `CARD` and `HIDDEN` stay as empty records, because they are
  // filtered before their own members are removed.
  expect(sent('4', false)).toEqual({ A: { PHONE: '0925', TIMES: 0, CARD: {} }, HIDDEN: {} })
  // Flow "1" shows all values again before sending, so it keeps empty ones even when `isKnown` is
  // false.
  expect([sent('4', true), sent('1', false)]).toEqual([asked, asked])
})

// The flag is compared as text, so "false" doesn't count as set.
test.each([
  [{ makerCheckerEnable: true }, 'kyc.onBoardMakerCheckerMessage'],
  [{ makerCheckerEnable: 'true' }, 'kyc.onBoardMakerCheckerMessage'],
  [{ makerCheckerEnable: 'false' }, 'kyc.updateProfileMessage'],
  [undefined, 'kyc.updateProfileMessage'],
])('after an answer with %j, the user sees the text %s', (data, says) => {
  expect(outcomeOf('3', data).says).toBe(says)
})

const usual = 'cms/v1/default_onBoardingFieldDetails_getFieldDetailsByDynamicEntityID'
const byEntity = 'cms/v1/onBoardingFieldDetails_getFieldDetailsByEntityID'
// `kycid` is added only to the usual address. An address of the bank's own gets the encoded entity
// directly at its end.
test.each([
  [{}, `${usual}?id=E%261`],
  [{ kycid: 'LKYC' }, `${usual}?id=E%261&kycid=LKYC`],
  [{ fetch_url: byEntity, kycid: 'LKYC' }, `${byEntity}?id=E%261`],
  [{ fetch_url: 'cms/v1/own_' }, 'cms/v1/own_E%261'],
])('with %j, the details of the form are loaded from %s', (where, address) => {
  expect(detailsAddress('E&1', where)).toBe(address)
})

test('the bank checks only the steps and flows that it has configured', () => {
  const steps = [
    { step: 2, url: 'check', request: [{ key: 'number', value: 'A.PHONE' }] },
    { step: '3', url: '' },
  ]
  // `place` counts from 0 but `step` from 1, so place 1 finds step 2.
  const check = (type: string, place: number, enabled = true) =>
    checkOfStep(readFieldDetails({ dependentSteps: { enabled, useFor: '1,2', steps } }), {
      type,
      place,
      request: myAccountInfo,
    })
  expect(check('1', 1)).toMatchObject({ url: 'check', method: 'POST', request: { data: { number: '0925' } } })
  // In order: a flow outside `useFor`, a step that isn't listed, one with an empty address, and
  // checks that are turned off.
  expect([check('3', 1), check('1', 0), check('1', 2), check('1', 1, false)]).toEqual(Array(4).fill(undefined))
})
