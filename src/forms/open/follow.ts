import { getValueUsingKey } from '@/core/values/paths'
import { isRecord } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { isChosen, isSameItem, sameValue } from '../page/choices'
import { forgetCheck, heedValue, isChecked } from './bankCheck'
import type { ApiResponse } from '@/network/types'
import type { Engine, Errand, Source } from './engine'
import { AGAIN, standing } from './field'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { sentValue } from '../request/buildRequest'
import { changeCall, changeCallsOf, changeSource } from '../request/listCalls'
import { behind } from './listHolder'
import { keyOf, load } from './lists'
import type { ChangeCall, ChoiceItem } from '../options/choiceOptions'
import { parseListResponse } from '../page/parseListResponse'
import { createTelling } from './telling'

/** Writes into all fields of these names, which are joined by "|". */
export const bind = ({ fields }: Engine, names: string | undefined, value: unknown) =>
  fields.findAll(names).forEach((field) => fields.enter(field, 'form', { value }))

type Binding = Pick<ChangeCall, 'changeBindIn' | 'changeResponseField'>

/** Each name gets the value at the path of the same position; both lists are joined by "|". */
function bindValues(engine: Engine, { changeBindIn, changeResponseField }: Binding, source: unknown) {
  if (changeBindIn === undefined || changeResponseField === undefined) return
  const values = changeResponseField.split('|').map((path) => getValueUsingKey(path, source))
  changeBindIn.split('|').forEach((name, index) => bind(engine, name, values[index]))
}

const hasBinding = ({ changeBindIn, changeResponseField }: Binding) =>
  changeBindIn !== undefined && changeResponseField !== undefined

/** What a choice brings into other fields: from itself, or from the answers to its calls. */
function bindingsOf({ options }: Field): readonly Binding[] {
  const calls = changeCallsOf(options)
  return (calls.length > 0 ? calls : [options]).filter(hasBinding)
}

/** Whether other fields would be sent without what belongs to this choice, or to one behind it. */
export function bringsValues(engine: Engine, field: Field, passed: readonly Field[] = []): boolean {
  if (!field.isShown || isEmpty(field.options.updatedValue) || passed.includes(field)) return false
  return (
    bindingsOf(field).length > 0 || behind(engine, field).some((one) => bringsValues(engine, one, [...passed, field]))
  )
}

/** Fields that come up with a choice start from their defaults. */
function clearDependentComponents({ fields }: Engine, field: Field) {
  const { name, updatedValue } = field.options
  const isConcerned = (value = '') =>
    field.input_type === 'radio' || (isEmpty(updatedValue) ? value === '' : sameValue(value, updatedValue))
  for (const watcher of fields.watchersOf(field)) {
    const { isDependent, dependency = [] } = watcher.options
    if (!isDependent || !dependency.some((rule) => rule.name === name && isConcerned(rule.value))) continue
    fields.release(watcher)
  }
}

/** Empties the fields whose lists hang on a choice, and those behind them, each once. */
function clearBehind(engine: Engine, field: Field, cleared = new Set(engine.fields.presentCause().fields)) {
  for (const target of behind(engine, field)) {
    if (cleared.has(target)) continue
    cleared.add(target)
    engine.sources.delete(keyOf({ field: target }))
    engine.fields.empty(target)
    clearBehind(engine, target, cleared)
  }
}

function loadBehind(engine: Engine, field: Field, target: Field, item: ChoiceItem, change: ChangeCall) {
  const { type } = field.options
  // Lists may hang on each other in a circle.
  if (engine.fields.presentCause().fields.includes(target)) return
  const source: Source = {
    chosenIn: field,
    call: (tell) => changeCall(change, item, tell),
    parse: (answer) => parseListResponse(answer, changeSource(change, field.options, target.options), { type }),
    use: (answer) => answer && engine.fields.following(field, () => bindValues(engine, change, answer)),
    isNeeded: () => hasBinding(change) || bringsValues(engine, target),
  }
  engine.holdSubmit(load(engine, { field: target }, source))
}

/**
 * Writes what the bank has said of a choice. That also follows from whatever the bank was told: else two choices that
 * answer each other would never come to an end.
 */
function bring(engine: Engine, field: Field, change: ChangeCall, answer?: ApiResponse) {
  const told = engine.errands.get(field)?.telling.told ?? []
  const from = [...told].flatMap(([, said]) => said.from)
  const why = { act: field.cause.act, fields: [...from, ...field.cause.fields, field], isWaiting: !answer }
  engine.fields.change(() => bindValues(engine, change, answer), why)
}

/** Asks the bank for values of other fields. Meanwhile the choice waits, as for a list. */
function runErrand(engine: Engine, field: Field, item: ChoiceItem, changes: readonly ChangeCall[]) {
  const { errands, fields, listedBy } = engine
  const telling = createTelling(engine, [field], errands.get(field)?.telling)
  const errand: Errand = {
    telling,
    again: () => runErrand(engine, field, item, changes),
    renew(isOld = false) {
      const binding = changes.filter(hasBinding)
      if (telling.changedBy().length > 0 || (isOld && binding.length > 0)) {
        runErrand(engine, field, itemOf(field) ?? item, binding)
      }
    },
  }
  const isNewest = () => engine.isOpen() && errands.get(field) === errand
  errands.set(field, errand)
  fields.write(field, { bindStatus: 'loading' })
  let status: 'ready' | 'failed' = 'ready'
  const answers = changes.map((change) =>
    // A call that brings nothing may send a code, and isn't made twice.
    engine.ask(changeCall(change, item, hasBinding(change) ? telling.tell : listedBy), ({ answer, isAccepted }) => {
      if (!isNewest()) return
      if (isAccepted) bring(engine, field, change, answer)
      else status = 'failed'
    }),
  )
  const all = Promise.all(answers).then(() => {
    if (isNewest()) fields.change(() => fields.write(field, { bindStatus: status }))
  })
  engine.holdSubmit(all)
}

/** Of a cashback at most one is ticked. */
const itemOf = ({ options: { selectedValue, ticked } }: Field) =>
  isChosen(selectedValue) ? selectedValue : ticked?.[0]

function followChoice(engine: Engine, field: Field, item: ChoiceItem | undefined, last: unknown) {
  const { errands, fields } = engine
  const isOpening = last === undefined && !field.given.user
  // What the user has filled in below it since belongs to the same choice.
  const isAgain = last === AGAIN
  const calls = item ? changeCallsOf(field.options) : []
  if (!isOpening) {
    if (field.isShown && !isAgain) clearDependentComponents(engine, field)
    clearBehind(engine, field)
    fields.write(field, { bindStatus: undefined })
  }
  /** Those that need the list. At first, the page may have brought it. */
  const lacking = ({ setOptionsIn }: ChangeCall) =>
    fields.findAll(setOptionsIn).filter(({ options }) => !isOpening || !options.options?.length)
  const hasTarget = ({ setOptionsIn }: ChangeCall) => fields.findAll(setOptionsIn).length > 0
  const rest = calls.filter((call) => lacking(call).length === 0 && (hasBinding(call) || !hasTarget(call)))
  if (item && rest.length > 0) runErrand(engine, field, item, rest)
  else errands.delete(field)
  if (!item) return fields.withdraw(field)
  if (calls.length === 0) return bindValues(engine, field.options, item)

  // If no answer comes, the values of the last choice must not pass for those of this one.
  if (!isOpening && !isAgain) calls.forEach((call) => bring(engine, field, call))
  for (const call of calls) lacking(call).forEach((target) => loadBehind(engine, field, target, item, call))
}

/** Whether the field has brought along what belongs to this. An item without a value is another record whenever it is drawn. */
const isSameChoice = (value: unknown, followed: unknown) =>
  isRecord(value) && isRecord(followed)
    ? isSameItem(value, followed)
    : sameValue(value, followed) || (isEmpty(value) && isEmpty(followed))

/**
 * What a value brings with it, once, whoever gave it: the values, lists and checks of other fields. A hidden field
 * brings nothing.
 */
export function follow(engine: Engine, field: Field) {
  const { fields } = engine
  const { input_type, options, given, isShown, followed } = field
  const { holds, isTyped } = inputTypes[input_type]
  const isOne = holds === 'choice' || input_type === 'checkbox_cashback'
  // Most texts concern nobody else.
  const hasFollowers = isOne || isChecked(field) || (isTyped && options.changeBindIn !== undefined)
  if (!engine.isOpen() || !hasFollowers) return
  const item = isOne && isShown ? itemOf(field) : undefined
  // An item may have no value.
  const ownValue = isOne ? item && (isEmpty(item.value) ? item : item.value) : sentValue(field)
  const value = isShown ? ownValue : undefined
  // It may have been emptied before, while the bank was still asked.
  if (!isShown) fields.following(field, () => forgetCheck(engine, field))
  if (isSameChoice(value, followed)) {
    // The same choice may say something else now, such as another price.
    if (item && changeCallsOf(options).length === 0) fields.following(field, () => bindValues(engine, options, item))
    return
  }
  field.followed = value ?? ''
  fields.following(field, () => {
    if (isOne) return followChoice(engine, field, item, followed)
    if (!isShown) return
    // Where the page itself gives the value, it also fills in the other fields.
    if (standing(field) ?? given.offer) bind(engine, options.changeBindIn, value)
    else fields.withdraw(field, fields.findAll(options.changeBindIn))
    heedValue(engine, field)
  })
}
