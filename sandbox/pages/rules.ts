// What the rules of step-by-step services are written with.
import type { Texts } from '../data/fields.ts'

type Action = Readonly<Record<string, unknown>>
/** Where a value of a request comes from: its name in the step's own form, unless more is said. */
type Value = string | Readonly<Record<string, unknown>>

export const goTo = (step: number): Action => ({ type: '1', actionStep: String(step) })
/** Says what the answer says. */
const tellAnswer: Action = { type: '2', showMessage: { isFromResponse: true } }
export const openScreen = (redirectScreen: string | Texts): Action => ({ type: '3', redirection: { redirectScreen } })
export const runRule = (ruleIndex: number): Action => ({ type: '4', validateRule: { ruleIndex: String(ruleIndex) } })
export const testNext = (condition: number): Action => ({
  type: '5',
  validateCondition: { conditionIndex: String(condition) },
})
/** Says something, and leads on from there. The button's `title` is a key of the text table. */
export const tell = (message: Texts, redirectScreen: string, title?: string): Action => ({
  type: '6',
  validateDialog: {
    message,
    buttonConfiguration: { enabled: true, title, onSubmitAction: { enabled: true, redirectScreen } },
  },
})

const test = (responseParam: string, operator: string, conditionValue: string | boolean, yes: Action, no: Action) => ({
  responseParam,
  operator,
  conditionValue,
  OnSuccessAction: yes,
  OnFailedAction: no,
})

/** Whether the answer has more than this there. */
export const hasMore = (path: string, than: string, yes: Action, no: Action) => test(path, 'gt', than, yes, no)

/** Whether the answer says yes there. */
export const isSo = (path: string, yes: Action, no: Action) => test(path, 'eq', true, yes, no)

const mapped = (request: Readonly<Record<string, Value>>) =>
  Object.entries(request).map(([key, value]) => ({ key, ...(typeof value === 'string' ? { value } : value) }))

/** What an earlier rule was answered. */
export const answered = (step: number, rule: number, value: string) => ({
  value,
  isFromResponse: true,
  stepIndex: String(step),
  ruleIndex: String(rule),
})

type Call = Readonly<{
  path: string
  request: Readonly<Record<string, Value>>
  header?: Readonly<Record<string, Value>>
  onAccepted: Action
  /** Conditions that `onAccepted` may lead to. */
  more?: readonly object[]
}>

/** Asks the bank with these calls, one by one or as they lead on. Whatever it refuses, it says why. */
export const rules = (...calls: readonly Call[]) => ({
  preCheckValidate: {
    enabled: true,
    initialRuleIndex: 1,
    rules: calls.map(({ path, request, header = {}, onAccepted, more = [] }, place) => ({
      ruleIndex: String(place + 1),
      preCheck: { url: `adapter/v1/${path}`, method: 'POST', request: mapped(request), header: mapped(header) },
      conditions: [test('responseCode', 'eq', '0', onAccepted, tellAnswer), ...more],
    })),
  },
})
