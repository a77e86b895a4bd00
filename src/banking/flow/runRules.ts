import { getScreenAndParams } from '@/core/records/configured'
import { logger } from '@/core/log/logger'
import { getValueUsingKey } from '@/core/values/paths'
import { readOwn } from '@/core/values/objects'
import { isEmpty, isValidOperator } from '@/core/values/validators'
import { paymentStatusOf } from '@/core/money/statuses'
import { isPending, UNWANTED } from '@/network/answer'
import { isFromBank } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { RESULT_SCREEN } from '../payment/redirection'
import { sameContent } from './flow'
import { ActionKinds } from './rules'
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
  mayHavePaid?: boolean
  conditions?: readonly RuleCondition[]
  /** Positions of the conditions that were tested on this answer. */
  tested?: readonly number[]
}>

/** The last answer, and the action that the rules end with. There is none if the bank itself hasn't answered. */
export type RuleResult = Readonly<{
  action?: RuleAction
  rule?: PreCheckRule
  answer?: ApiResponse
  /** The bank has accepted at least one of the calls, or its answer was lost or pending. Any of them may be the payment. */
  mayHavePaid?: boolean
}>

/** The type of the action that shows an error in the bank's configuration. */
export const MISCONFIGURED = 'misconfigured'

const nothingLeft: Next = { action: undefined }
/** If the bank has no action for a rule's answer, the user sees its message: otherwise they would pay again. */
const showAnswer: RuleAction = { type: ActionKinds.showMessage, showMessage: { isFromResponse: true } }
const error = { action: { type: MISCONFIGURED } } satisfies Next

/** Returns an action that the user sees, an error for a misconfigured one, or nothing. */
function visibleAction(action: RuleAction | undefined, { state }: PathContext) {
  const { type = '', actionStep, redirection, validateDialog } = action ?? {}
  if (type === ActionKinds.goToStep)
    return Number(actionStep) > 0 && Number(actionStep) <= Number(state.stepLength) ? action : error.action
  if (type === ActionKinds.openScreen) return redirection?.redirectScreen === undefined ? undefined : action
  if (type === ActionKinds.showDialog) return validateDialog?.buttonConfiguration?.enabled ? action : error.action
  return [...Object.values<string>(ActionKinds), MISCONFIGURED].includes(type) ? action : undefined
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

/** Finds what an action leads to: another rule, another condition, or the end of the rules. */
function followAction(action: RuleAction | undefined, rules: readonly PreCheckRule[]): Next {
  const name = action?.validateRule?.ruleIndex
  const number = Number(action?.validateCondition?.conditionIndex)
  if (action?.type === ActionKinds.runRule)
    return { rule: rules.find(({ ruleIndex }) => name !== undefined && ruleIndex === name) }
  if (action?.type === ActionKinds.testCondition) return number >= 0 ? { condition: Math.max(number - 1, 0) } : error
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
  logger(`checkPreCondition => The test gives ${isMet}`)
  if (isMet && test.isContinueToRule !== false) return undefined
  const action = isMet ? test.OnSuccessAction : test.OnFailedAction
  return action?.type === undefined ? error : followAction(action, rules)
}

/** Whether the same page follows every answer: a step of the service, or the result page. */
function hasOnePage({ OnSuccessAction, OnFailedAction }: RuleCondition) {
  const { type, redirection } = OnSuccessAction ?? {}
  const opensResult =
    type === ActionKinds.openScreen && getScreenAndParams(redirection?.redirectScreen).screenName === RESULT_SCREEN
  return (type === ActionKinds.goToStep || opensResult) && sameContent(OnSuccessAction, OnFailedAction)
}

/** Tests one condition on the last answer, and finds what follows. */
function testCondition(state: RuleState, index: number, rules: readonly PreCheckRule[]): RuleState {
  const { answer, tested = [] } = state
  const test = state.conditions?.[index]
  if (!test || tested.includes(index)) return { ...state, next: error }
  if (!hasTest(test)) return { ...state, next: nothingLeft }
  const isMet = isConditionMet(test, answer)
  logger(`checkPostURLConditions => The test gives ${isMet}`)
  const action = isMet ? test.OnSuccessAction : test.OnFailedAction
  // A pending payment may still succeed. If the test takes it for a refusal, its action would say so, or pay in another way.
  // The call that opens a service doesn't pay, and a page that follows every answer shows the status itself.
  const isUndecided =
    state.rule &&
    isPending(answer) &&
    isMet === isConditionMet(test, { responseCode: 1 }) &&
    action?.type !== ActionKinds.testCondition &&
    !hasOnePage(test)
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
    const { next, rule: lastRule, answer: lastAnswer, mayHavePaid } = state
    const endWith = (action?: RuleAction) => ({ action, rule: lastRule, answer: lastAnswer, mayHavePaid })
    if ('action' in next) {
      logger(`checkSuccessFailureAction => Ends with the type ${next.action?.type ?? 'none'}`)
      return endWith(visibleAction(next.action, getContext()) ?? (lastRule && lastAnswer && showAnswer))
    }
    if ('condition' in next) {
      logger(`checkRulesAndConditions => Initiated with condition ${next.condition}`)
      state = testCondition(state, next.condition, rules)
      continue
    }
    const { rule } = next
    count += 1
    logger(`checkRule => Initiated with ${rule ? rules.indexOf(rule) : 'no rule'}`)
    if (!rule || rule === lastRule || count > MAX_RULES) return endWith(error.action)
    const instead = actionInsteadOfCall(rule, rules, getContext())
    if (instead) {
      // Nothing new was asked, so the last answer still counts.
      state = { rule, answer: lastAnswer, mayHavePaid, next: instead }
      continue
    }
    if (!rule.preCheck) return endWith(error.action)
    const answer = await call(rule)
    if (answer === UNWANTED) return endWith()
    const result = { rule, answer, mayHavePaid: mayHavePaid || paymentStatusOf(answer) !== 'failed' }
    // Only the bank's own answers can be tested.
    if (!isFromBank(answer)) return result
    const { conditions = [] } = rule
    state = { ...result, conditions, next: conditions.length > 0 ? { condition: 0 } : nothingLeft }
  }
}
