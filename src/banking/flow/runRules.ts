import { getValueUsingKey } from '@/core/values/paths'
import { readOwn } from '@/core/values/objects'
import { isEmpty, isValidOperator } from '@/core/values/validators'
import { isPending, UNWANTED } from '@/network/answer'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { PreCheckRule, PreCondition, RuleAction, RuleCondition } from './rules'

type Data = Readonly<Record<string, unknown>>

/** The data that paths are read in: `state` is the flow, `props` are the parameters of its screen. */
export type PathContext = Readonly<{ state: Data; props: Data }>

type Next =
  /** The rules end here, with an action or without one. */
  | Readonly<{ action: RuleAction | undefined }>
  | Readonly<{ rule: PreCheckRule | undefined }>
  /** Its position in the list. */
  | Readonly<{ condition: number }>

/** How far the rules have run. They may start with a rule, or with the conditions for an answer that has already come. */
export type RuleState = Readonly<{
  next: Next
  rule?: PreCheckRule
  answer?: ApiResponse
  conditions?: readonly RuleCondition[]
  /** Positions of the conditions that were tested on this answer. */
  tested?: readonly number[]
}>

/** The action that the rules end with, and the last answer. Without an action, the app shows the answer's message. */
export type RuleResult = Readonly<{
  action?: RuleAction
  rule?: PreCheckRule
  answer?: ApiResponse
  /** The answer that tells how the payment went, if a call may have moved money. */
  payment?: ApiResponse
  /** The step has sent this order before, and that payment is still in doubt. */
  isRetry?: boolean
}>

/** The type of the action that shows an error in the bank's configuration. */
export const MISCONFIGURED = 'misconfigured'

const nothingLeft: Next = { action: undefined }
/** After a call without conditions, the user sees the bank's message. */
const showBankMessage: Next = { action: { type: '2', showMessage: { isFromResponse: true } } }
const error = { action: { type: MISCONFIGURED } } satisfies Next

/**
 * Returns an action that the user sees, an error for a misconfigured one, or nothing. An action that shows nothing must
 * not look like the end of a payment.
 */
function visibleAction(action: RuleAction | undefined, { state }: PathContext) {
  const { type = '', actionStep, redirection, validateDialog } = action ?? {}
  if (type === '1')
    return Number(actionStep) > 0 && Number(actionStep) <= Number(state.stepLength) ? action : error.action
  if (type === '3') return redirection?.redirectScreen === undefined ? undefined : action
  if (type === '6') return validateDialog?.buttonConfiguration?.enabled ? action : error.action
  return ['2', MISCONFIGURED].includes(type) ? action : undefined
}

/** More rules than this can only mean that they lead in a circle. */
const MAX_RULES = 20

const hasTest = ({ responseParam, operator }: RuleCondition) => responseParam !== undefined && operator !== undefined

function isConditionMet(
  { responseParam = '', operator, conditionValue = '', isLengthCheck }: RuleCondition,
  data: unknown,
) {
  const paths = responseParam.split('|')
  const value =
    isLengthCheck && paths.length > 1
      ? paths.flatMap((path) => getValueUsingKey(path, data)).filter((found) => !isEmpty(found))
      : (getValueUsingKey(responseParam, data) ?? '')
  return isValidOperator(value, operator, conditionValue, { isEmptyOperatorAsEquals: true, isLengthCheck })
}

/** Finds what an action leads to. "4" leads to another rule and "5" to another condition; all others end the rules. */
function followAction(action: RuleAction | undefined, rules: readonly PreCheckRule[]): Next {
  const name = action?.validateRule?.ruleIndex
  const number = Number(action?.validateCondition?.conditionIndex)
  if (action?.type === '4') return { rule: rules.find(({ ruleIndex }) => name !== undefined && ruleIndex === name) }
  if (action?.type === '5') return number >= 0 ? { condition: Math.max(number - 1, 0) } : error
  return { action }
}

/** The data that a pre-condition tests: the flow's answers or requests, the flow itself, or its screen's parameters. */
function testedData({ type = '2', stepIndex, ruleIndex }: PreCondition, { state, props }: PathContext): unknown {
  const { requestObjStepWise: requests, responseObjStepWise: answers, activeStep } = state
  if (type === '1') return stepIndex && ruleIndex ? readOwn(readOwn(answers, stepIndex), ruleIndex) : answers
  if (type === '2') return readOwn(requests, stepIndex ?? String(Number(activeStep) + 1))
  return type === '3' ? state : type === '4' ? props : undefined
}

/** Returns what to do instead of a rule's call, or nothing if its pre-condition allows the call. */
function actionInsteadOfCall(
  { preCondition: test }: PreCheckRule,
  rules: readonly PreCheckRule[],
  context: PathContext,
) {
  if (!test?.enabled || !hasTest(test)) return undefined
  const isMet = isConditionMet(test, testedData(test, context))
  if (isMet && test.isContinueToRule !== false) return undefined
  const action = isMet ? test.OnSuccessAction : test.OnFailedAction
  return action?.type === undefined ? error : followAction(action, rules)
}

/** Tests one condition on the last answer, and finds what follows. */
function testCondition(state: RuleState, index: number, rules: readonly PreCheckRule[]): RuleState {
  const { answer, tested = [] } = state
  const test = state.conditions?.[index]
  if (!test || tested.includes(index)) return { ...state, next: error }
  if (!hasTest(test)) return { ...state, next: nothingLeft }
  const isMet = isConditionMet(test, answer)
  const action = isMet ? test.OnSuccessAction : test.OnFailedAction
  // A pending answer isn't a failure, so the action for failures doesn't run.
  const isUndecided = isPending(answer) && !isMet && action?.type !== '5'
  return { ...state, tested: [...tested, index], next: isUndecided ? nothingLeft : followAction(action, rules) }
}

/** Runs the rules of a step, with their calls to the bank, until they end with an action that the user sees. */
export async function runRules(
  rules: readonly PreCheckRule[],
  start: RuleState,
  getContext: () => PathContext,
  call: (rule: PreCheckRule) => Promise<ApiResponse>,
): Promise<RuleResult> {
  let state = start
  for (let count = 0; ;) {
    const { next } = state
    if ('action' in next)
      return { action: visibleAction(next.action, getContext()), rule: state.rule, answer: state.answer }
    if ('condition' in next) {
      state = testCondition(state, next.condition, rules)
      continue
    }
    const { rule } = next
    count += 1
    if (!rule || rule === state.rule || count > MAX_RULES) return { action: error.action }
    const instead = actionInsteadOfCall(rule, rules, getContext())
    if (instead) {
      // Nothing new was asked, so the last answer still counts.
      state = { rule, answer: state.answer, next: instead }
      continue
    }
    if (!rule.preCheck) return { action: error.action }
    const answer = await call(rule)
    // Nothing was sent, so the last answer still counts.
    if (answer === UNWANTED) return { rule: state.rule, answer: state.answer }
    const { conditions = [] } = rule
    const afterCall: Next = conditions.length > 0 ? { condition: 0 } : showBankMessage
    state = { rule, answer, conditions, next: judge(answer).endsLogin ? nothingLeft : afterCall }
  }
}
