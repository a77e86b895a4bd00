// Builds the rules of step-by-step services.
import type { Texts } from '../data/fields.ts'

type Action = Readonly<Record<string, unknown>>
/** A value of a request: the name of a field in the same step, or a record that describes another source. */
type Value = string | Readonly<Record<string, unknown>>

export const goTo = (step: number): Action => ({ type: '1', actionStep: String(step) })
/** Shows the message in the bank's answer. */
const showAnswer: Action = { type: '2', showMessage: { isFromResponse: true } }
export const openScreen = (redirectScreen: string | Texts): Action => ({ type: '3', redirection: { redirectScreen } })
export const runRule = (ruleIndex: number): Action => ({ type: '4', validateRule: { ruleIndex: String(ruleIndex) } })
export const testNext = (condition: number): Action => ({
  type: '5',
  validateCondition: { conditionIndex: String(condition) },
})
/** Shows a message, whose button opens a screen. The button's `title` is a key of the text table. */
export const showDialog = (message: Texts, redirectScreen: string, title?: string): Action => ({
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

/** Whether the answer's value at this path is greater than this. */
export const isGreater = (path: string, than: string, yes: Action, no: Action) => test(path, 'gt', than, yes, no)

/** Whether the answer's value at this path is true. */
export const isTrue = (path: string, yes: Action, no: Action) => test(path, 'eq', true, yes, no)

const mapped = (request: Readonly<Record<string, Value>>) =>
  Object.entries(request).map(([key, value]) => ({ key, ...(typeof value === 'string' ? { value } : value) }))

/** A value in the answer to an earlier rule. */
export const fromAnswer = (step: number, rule: number, value: string) => ({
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
  /** Conditions that `onAccepted` may continue with. */
  more?: readonly object[]
}>

/** Sends the first call, and the others if an action runs them. If the bank refuses one, its message is shown. */
export const rules = (...calls: readonly Call[]) => ({
  preCheckValidate: {
    enabled: true,
    initialRuleIndex: 1,
    rules: calls.map(({ path, request, header = {}, onAccepted, more = [] }, index) => ({
      ruleIndex: String(index + 1),
      preCheck: { url: `adapter/v1/${path}`, method: 'POST', request: mapped(request), header: mapped(header) },
      conditions: [test('responseCode', 'eq', '0', onAccepted, showAnswer), ...more],
    })),
  },
})
