import { getValueUsingKey } from '@/core/values/paths'
import { readOwn } from '@/core/values/objects'
import { isEmpty, isValidOperator } from '@/core/values/validators'
import { isPending, UNWANTED } from '@/network/answer'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { PreCheckRule, PreCondition, RuleAction, RuleCondition } from './rules'

type Data = Readonly<Record<string, unknown>>

/** What pre-conditions look into: the flow itself, and what its screen was opened with. */
export type PathContext = Readonly<{ state: Data; props: Data }>

type Next =
  /** Nothing is left to do within the chain, and perhaps nothing at all. */
  | Readonly<{ action: RuleAction | undefined }>
  | Readonly<{ rule: PreCheckRule | undefined }>
  /** Its place in the list. */
  | Readonly<{ condition: number }>

/** Where a chain stands. It may begin with a rule, with an answer that is there already, or with what a button does. */
export type RuleState = Readonly<{
  next: Next
  rule?: PreCheckRule
  answer?: ApiResponse
  conditions?: readonly RuleCondition[]
  /** The conditions that were tested on this answer. */
  tested?: readonly number[]
}>

/** The action that is left to do, and the answer behind it. Without an action, the answer speaks for itself. */
export type RuleResult = Readonly<{
  action?: RuleAction
  rule?: PreCheckRule
  answer?: ApiResponse
  /** The answer to the last call by which money may have moved. */
  payment?: ApiResponse
  /** The order had gone out from this step before, and nobody knows how that went. */
  isRetry?: boolean
}>

/** The bank's configuration leads nowhere. */
export const MISCONFIGURED = 'misconfigured'

const nothing: Next = { action: undefined }
/** Where nothing is to follow on a call, what the bank has said to it is all that the user hears. */
const bankWords: Next = { action: { type: '2', showMessage: { isFromResponse: true } } }
const error = { action: { type: MISCONFIGURED } } satisfies Next

/** What the user sees of an action. One that says nothing counts as none, so that nobody takes it for the end of a payment. */
function seenOf(action: RuleAction | undefined, { state }: PathContext) {
  const { type = '', actionStep, redirection, validateDialog } = action ?? {}
  if (type === '1')
    return Number(actionStep) > 0 && Number(actionStep) <= Number(state.stepLength) ? action : error.action
  if (type === '3') return redirection?.redirectScreen === undefined ? undefined : action
  if (type === '6') return validateDialog?.buttonConfiguration?.enabled ? action : error.action
  return ['2', MISCONFIGURED].includes(type) ? action : undefined
}

/** A chain that has come to so many rules is going round in circles. */
const MOST_RULES = 20

const isTest = ({ responseParam, operator }: RuleCondition) => responseParam !== undefined && operator !== undefined

function holds({ responseParam = '', operator, conditionValue = '', isLengthCheck }: RuleCondition, data: unknown) {
  const paths = responseParam.split('|')
  const value =
    isLengthCheck && paths.length > 1
      ? paths.flatMap((path) => getValueUsingKey(path, data)).filter((found) => !isEmpty(found))
      : (getValueUsingKey(responseParam, data) ?? '')
  return isValidOperator(value, operator, conditionValue, { isEmptyOperatorAsEquals: true, isLengthCheck })
}

/** Only actions "4" and "5" lead on within the chain. */
function nextOf(action: RuleAction | undefined, rules: readonly PreCheckRule[]): Next {
  const name = action?.validateRule?.ruleIndex
  const number = Number(action?.validateCondition?.conditionIndex)
  if (action?.type === '4') return { rule: rules.find(({ ruleIndex }) => name !== undefined && ruleIndex === name) }
  if (action?.type === '5') return number >= 0 ? { condition: Math.max(number - 1, 0) } : error
  return { action }
}

function sourceOf({ type = '2', stepIndex, ruleIndex }: PreCondition, { state, props }: PathContext): unknown {
  const { requestObjStepWise: requests, responseObjStepWise: answers, activeStep } = state
  if (type === '1') return stepIndex && ruleIndex ? readOwn(readOwn(answers, stepIndex), ruleIndex) : answers
  if (type === '2') return readOwn(requests, stepIndex ?? String(Number(activeStep) + 1))
  return type === '3' ? state : type === '4' ? props : undefined
}

/** What happens in place of the rule's call, if its pre-condition says so. */
function insteadOf({ preCondition: test }: PreCheckRule, rules: readonly PreCheckRule[], names: PathContext) {
  if (!test?.enabled || !isTest(test)) return undefined
  const isMet = holds(test, sourceOf(test, names))
  if (isMet && test.isContinueToRule !== false) return undefined
  const action = isMet ? test.OnSuccessAction : test.OnFailedAction
  return action?.type === undefined ? error : nextOf(action, rules)
}

function testCondition(scene: RuleState, place: number, rules: readonly PreCheckRule[]): RuleState {
  const { answer, tested = [] } = scene
  const test = scene.conditions?.[place]
  if (!test || tested.includes(place)) return { ...scene, next: error }
  if (!isTest(test)) return { ...scene, next: nothing }
  const isMet = holds(test, answer)
  const action = isMet ? test.OnSuccessAction : test.OnFailedAction
  // An answer that is still awaited is no failure, so what is meant for one isn't done.
  const isOpen = isPending(answer) && !isMet && action?.type !== '5'
  return { ...scene, tested: [...tested, place], next: isOpen ? nothing : nextOf(action, rules) }
}

/** Goes through the rules of a step until something is left to do that the user sees. */
export async function runRules(
  rules: readonly PreCheckRule[],
  start: RuleState,
  names: () => PathContext,
  call: (rule: PreCheckRule) => Promise<ApiResponse>,
): Promise<RuleResult> {
  let scene = start
  for (let count = 0; ;) {
    const { next } = scene
    if ('action' in next) return { action: seenOf(next.action, names()), rule: scene.rule, answer: scene.answer }
    if ('condition' in next) {
      scene = testCondition(scene, next.condition, rules)
      continue
    }
    const { rule } = next
    count += 1
    if (!rule || rule === scene.rule || count > MOST_RULES) return { action: error.action }
    const instead = insteadOf(rule, rules, names())
    if (instead) {
      // What is done in place of the call follows on the last answer.
      scene = { rule, answer: scene.answer, next: instead }
      continue
    }
    if (!rule.preCheck) return { action: error.action }
    const answer = await call(rule)
    // Nothing was sent, so what the bank has said before still stands.
    if (answer === UNWANTED) return { rule: scene.rule, answer: scene.answer }
    const { conditions = [] } = rule
    const follows: Next = conditions.length > 0 ? { condition: 0 } : bankWords
    scene = { rule, answer, conditions, next: judge(answer).endsLogin ? nothing : follows }
  }
}
