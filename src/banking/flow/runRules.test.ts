import { expect, test } from 'vitest'
import { UNWANTED } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { MISCONFIGURED, runRules } from './runRules'
import type { PreCheckRule, PreCondition, RuleAction, RuleCondition } from './rules'

const goTo = (actionStep: string): RuleAction => ({ type: '1', actionStep })
const showMessage: RuleAction = { type: '2' }
const open = (redirectScreen: string): RuleAction => ({ type: '3', redirection: { redirectScreen } })
const toRule = (ruleIndex: string): RuleAction => ({ type: '4', validateRule: { ruleIndex } })
const toCondition = (conditionIndex: string): RuleAction => ({ type: '5', validateCondition: { conditionIndex } })

const when = (
  responseParam: string,
  conditionValue: string,
  OnSuccessAction?: RuleAction,
  OnFailedAction?: RuleAction,
): RuleCondition => ({ responseParam, operator: 'eq', conditionValue, OnSuccessAction, OnFailedAction })
const accepted = (OnSuccessAction?: RuleAction, OnFailedAction?: RuleAction) =>
  when('responseCode', '0', OnSuccessAction, OnFailedAction)
const rule = (ruleIndex: string, ...conditions: readonly RuleCondition[]): PreCheckRule => ({
  ruleIndex,
  preCheck: { url: 'ask' },
  conditions,
})
const first = (one: PreCheckRule, preCondition: PreCondition): PreCheckRule => ({
  ...one,
  preCondition: { enabled: true, ...preCondition },
})

const answers = {
  yes: { statusCode: 200, responseCode: 0, data: { free: 0, list: [1, 2], a: 'x', b: '' } },
  no: { statusCode: 200, responseCode: 1, errCode: '-1' },
  lost: { statusCode: 200, responseCode: 2, errCode: '-11000' },
  pending: { statusCode: 200, responseCode: 2 },
  expired: { statusCode: 401 },
  unwanted: UNWANTED,
} as Record<string, ApiResponse>

/** The second step is visible, and the first one has asked about a trip. */
const context = () => ({
  state: {
    activeStep: 1,
    stepLength: 9,
    requestObjStepWise: { 1: { trip: 'BAGAN' }, 2: { seats: 3 } },
    responseObjStepWise: { 1: { 7: answers.yes } },
    userIdentifier: '09',
  },
  props: { step: '2' },
})

/** Runs the rules. Returns which of them called the bank, and the action that is left. */
async function run(rules: readonly PreCheckRule[], answer: keyof typeof answers = 'yes') {
  const called: string[] = []
  const { action } = await runRules(rules, { next: { rule: rules[0] } }, context, async ({ ruleIndex = '' }) => {
    called.push(ruleIndex)
    return answers[answer]!
  })
  return [called.join(' '), action?.type === '1' ? action.actionStep : action?.type]
}

test.each<[string, readonly PreCheckRule[], keyof typeof answers, readonly [string, string | undefined]]>([
  [
    'the action of the first condition',
    [rule('1', accepted(goTo('2'), showMessage), accepted(goTo('9')))],
    'yes',
    ['1', '2'],
  ],
  ['the action for failures after a refusal', [rule('1', accepted(goTo('2'), showMessage))], 'no', ['1', '2']],
  [
    'the action of another condition',
    [rule('1', accepted(toCondition('2')), when('data.free', '0', goTo('5')))],
    'yes',
    ['1', '5'],
  ],
  [
    'the action of another rule',
    [rule('8', accepted(toRule('9'))), rule('9', accepted(goTo('3')))],
    'yes',
    ['8 9', '3'],
  ],
  ["the bank's message, if there is no condition", [rule('1')], 'yes', ['1', '2']],
  ["the bank's message, if the condition has no test", [rule('1', {})], 'no', ['1', '2']],
  ["the bank's message, if the action has no type", [rule('1', accepted({ type: undefined }))], 'yes', ['1', '2']],
  ["the bank's message, if the type of the action is unknown", [rule('1', accepted({ type: '7' }))], 'yes', ['1', '2']],
  ["the bank's message, if the action names no screen", [rule('1', accepted({ type: '3' }))], 'yes', ['1', '2']],
  ['an error, if a question has no button', [rule('1', accepted({ type: '6' }))], 'yes', ['1', MISCONFIGURED]],
  ['an error, if the step is missing', [rule('1', accepted(goTo('10')))], 'yes', ['1', MISCONFIGURED]],
  ['an error, if a rule leads to itself', [rule('1', accepted(toRule('1')))], 'yes', ['1', MISCONFIGURED]],
  ['an error, if a rule has no call', [{ ruleIndex: '1' }], 'yes', ['', MISCONFIGURED]],
  ['an error, if the next rule is missing', [rule('1', accepted(toRule('2')))], 'yes', ['1', MISCONFIGURED]],
  ['an error, if the next condition is missing', [rule('1', accepted(toCondition('2')))], 'yes', ['1', MISCONFIGURED]],
  [
    'an error, if conditions lead in a circle',
    [rule('1', accepted(toCondition('2')), accepted(toCondition('1')))],
    'yes',
    ['1', MISCONFIGURED],
  ],
  [
    'nothing, if the login has ended',
    [rule('1', accepted(goTo('2'), toRule('2'))), rule('2')],
    'expired',
    ['1', undefined],
  ],
  [
    'nothing, if the user has declined the change',
    [rule('1', accepted(goTo('2'), goTo('3')))],
    'unwanted',
    ['1', undefined],
  ],
  [
    'nothing, if the answer was lost, which is no failure',
    [rule('1', accepted(goTo('2'), goTo('3')))],
    'lost',
    ['1', undefined],
  ],
  [
    "the bank's message, if a test takes a pending answer for a refusal",
    [rule('1', accepted(goTo('2'), toRule('2'))), rule('2')],
    'pending',
    ['1', '2'],
  ],
  [
    "the bank's message, if another rule follows every answer, also a pending one",
    [rule('1', accepted(toRule('2'), toRule('2'))), rule('2')],
    'pending',
    ['1', '2'],
  ],
  [
    "the bank's message, if home follows every answer, also a pending one",
    [rule('1', accepted(open('DashboardScreen'), open('DashboardScreen')))],
    'pending',
    ['1', '2'],
  ],
  [
    'the result page that follows every answer, also a pending one',
    [rule('1', accepted(open('SuccessFailureScreen'), open('SuccessFailureScreen')))],
    'pending',
    ['1', '3'],
  ],
  [
    'the page that follows every answer, also a pending one',
    [rule('1', accepted(goTo('3'), goTo('3')))],
    'pending',
    ['1', '3'],
  ],
])('the rules end with %s', async (_, rules, answer, expected) => {
  expect(await run(rules, answer)).toEqual(expected)
})

test('rules that lead in a circle end with an error after twenty calls', async () => {
  const [called, action] = await run([rule('1', accepted(toRule('2'))), rule('2', accepted(toRule('1')))])
  expect([called?.split(' ').length, action]).toEqual([20, MISCONFIGURED])
})

test.each<[string, PreCondition, readonly [string, string | undefined]]>([
  ["the step's own request", when('seats', '3'), ['1', '2']],
  ['an earlier request', { ...when('trip', 'BAGAN'), stepIndex: '1' }, ['1', '2']],
  ['an answer', { ...when('data.free', '0'), type: '1', stepIndex: '1', ruleIndex: '7' }, ['1', '2']],
  ['all answers', { ...when('1.7.data.free', '0'), type: '1' }, ['1', '2']],
  ['the flow', { ...when('userIdentifier', '09'), type: '3' }, ['1', '2']],
  ["the screen's parameters", { ...when('step', '2'), type: '4' }, ['1', '2']],
  ['a value that differs, and leads to a step without a call', when('seats', '4', undefined, goTo('5')), ['', '5']],
  [
    'a value that leads to a step without a call',
    { ...when('seats', '3', goTo('5')), isContinueToRule: false },
    ['', '5'],
  ],
  ['a value that differs, without an action for that', when('seats', '4'), ['', MISCONFIGURED]],
  ['nothing, if it is disabled', { ...when('seats', '4'), enabled: false }, ['1', '2']],
])('before the call, a pre-condition tests %s', async (_, preCondition, expected) => {
  expect(await run([first(rule('1', accepted(goTo('2'))), preCondition)])).toEqual(expected)
})

test.each([
  ['data.list', '2', '1'],
  ['data.list|data.a', '3', '1'],
  ['data.a|data.b|data.c', '1', '1'],
])('a length check counts the values at %s', async (responseParam, conditionValue, step) => {
  const count = { ...when(responseParam, conditionValue, goTo(step)), isLengthCheck: true }
  expect(await run([rule('1', count)])).toEqual(['1', step])
})
