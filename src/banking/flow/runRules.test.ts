import { expect, test } from 'vitest'
import { UNWANTED } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { MISCONFIGURED, runRules } from './runRules'
import type { PreCheckRule, PreCondition, RuleAction, RuleCondition } from './rules'

const go = (actionStep: string): RuleAction => ({ type: '1', actionStep })
const say: RuleAction = { type: '2' }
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
  expired: { statusCode: 401 },
  unwanted: UNWANTED,
} as Record<string, ApiResponse>

/** What the flow knows: the second step shows, and the first one has asked about a trip. */
const names = () => ({
  state: {
    activeStep: 1,
    stepLength: 9,
    requestObjStepWise: { 1: { trip: 'BAGAN' }, 2: { seats: 3 } },
    responseObjStepWise: { 1: { 7: answers.yes } },
    userIdentifier: '09',
  },
  props: { step: '2' },
})

/** Runs the chain, and tells which rules were called and what is left to do. */
async function run(rules: readonly PreCheckRule[], answer: keyof typeof answers = 'yes') {
  const called: string[] = []
  const { action } = await runRules(rules, { next: { rule: rules[0] } }, names, async ({ ruleIndex = '' }) => {
    called.push(ruleIndex)
    return answers[answer]!
  })
  return [called.join(' '), action?.type === '1' ? action.actionStep : action?.type]
}

test.each<[string, readonly PreCheckRule[], keyof typeof answers, readonly [string, string | undefined]]>([
  ['the first condition decides', [rule('1', accepted(go('2'), say), accepted(go('9')))], 'yes', ['1', '2']],
  ['or what it says for a refusal', [rule('1', accepted(go('2'), say))], 'no', ['1', '2']],
  ['another condition', [rule('1', accepted(toCondition('2')), when('data.free', '0', go('5')))], 'yes', ['1', '5']],
  ['another rule, by its name', [rule('8', accepted(toRule('9'))), rule('9', accepted(go('3')))], 'yes', ['8 9', '3']],
  ['no condition', [rule('1')], 'yes', ['1', '2']],
  ['a condition that tests nothing', [rule('1', {})], 'no', ['1', undefined]],
  ['a number for a type', [rule('1', accepted({ type: undefined }))], 'yes', ['1', undefined]],
  ['a word that means nothing', [rule('1', accepted({ type: '7' }))], 'yes', ['1', undefined]],
  ['no screen to open', [rule('1', accepted({ type: '3' }))], 'yes', ['1', undefined]],
  ['a question without an answer', [rule('1', accepted({ type: '6' }))], 'yes', ['1', MISCONFIGURED]],
  ['a step that is missing', [rule('1', accepted(go('10')))], 'yes', ['1', MISCONFIGURED]],
  ['a rule that names itself', [rule('1', accepted(toRule('1')))], 'yes', ['1', MISCONFIGURED]],
  ['a rule that asks nothing', [{ ruleIndex: '1' }], 'yes', ['', MISCONFIGURED]],
  ['a rule that is missing', [rule('1', accepted(toRule('2')))], 'yes', ['1', MISCONFIGURED]],
  ['a condition that is missing', [rule('1', accepted(toCondition('2')))], 'yes', ['1', MISCONFIGURED]],
  [
    'conditions in a circle',
    [rule('1', accepted(toCondition('2')), accepted(toCondition('1')))],
    'yes',
    ['1', MISCONFIGURED],
  ],
  ['an ended login', [rule('1', accepted(go('2'), toRule('2'))), rule('2')], 'expired', ['1', undefined]],
  ['a change that the user did not want', [rule('1', accepted(go('2'), go('3')))], 'unwanted', ['1', undefined]],
  ['a lost answer is no failure', [rule('1', accepted(go('2'), go('3')))], 'lost', ['1', undefined]],
  [
    'but the page may ask for it',
    [rule('1', accepted(go('2'), toCondition('2')), when('responseCode', '2', go('4')))],
    'lost',
    ['1', '4'],
  ],
])('a chain ends with %s', async (_, rules, answer, expected) => {
  expect(await run(rules, answer)).toEqual(expected)
})

test('rules in a circle are left after the twentieth', async () => {
  const [called, action] = await run([rule('1', accepted(toRule('2'))), rule('2', accepted(toRule('1')))])
  expect([called?.split(' ').length, action]).toEqual([20, MISCONFIGURED])
})

test.each<[string, PreCondition, readonly [string, string | undefined]]>([
  ['its own request', when('seats', '3'), ['1', '2']],
  ['an earlier one', { ...when('trip', 'BAGAN'), stepIndex: '1' }, ['1', '2']],
  ['an answer', { ...when('data.free', '0'), type: '1', stepIndex: '1', ruleIndex: '7' }, ['1', '2']],
  ['all answers', { ...when('1.7.data.free', '0'), type: '1' }, ['1', '2']],
  ['the flow', { ...when('userIdentifier', '09'), type: '3' }, ['1', '2']],
  ['the parameters', { ...when('step', '2'), type: '4' }, ['1', '2']],
  ['a value that differs', when('seats', '4', undefined, go('5')), ['', '5']],
  ['a test in place of the call', { ...when('seats', '3', go('5')), isContinueToRule: false }, ['', '5']],
  ['a test that leads nowhere', when('seats', '4'), ['', MISCONFIGURED]],
  ['a test that is switched off', { ...when('seats', '4'), enabled: false }, ['1', '2']],
])('a pre-condition looks at %s before the bank is asked', async (_, preCondition, expected) => {
  expect(await run([first(rule('1', accepted(go('2'))), preCondition)])).toEqual(expected)
})

test.each([
  ['data.list', '2', '1'],
  ['data.list|data.a', '3', '1'],
  ['data.a|data.b|data.c', '1', '1'],
])('the values at %s are counted', async (responseParam, conditionValue, step) => {
  const count = { ...when(responseParam, conditionValue, go(step)), isLengthCheck: true }
  expect(await run([rule('1', count)])).toEqual(['1', step])
})
