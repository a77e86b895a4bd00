import { getValueUsingKey } from '@/core/values/paths'
import { isRecord } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { isChosen, isSameItem, sameValue } from '../page/choices'
import { dropValidation, expireValidation, hasRemoteValidation } from './remoteValidation'
import type { ApiResponse } from '@/network/types'
import type { Engine, Errand, ListSource } from './engine'
import { REAPPLY, activeValue } from './field'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { sentValue } from '../request/buildRequest'
import { changeCallOf, changeCallsOf, changeSource } from '../request/listCalls'
import { dependentLists } from './listOwner'
import { listOwnerKey, loadList } from './lists'
import type { ChangeCall, ChoiceItem } from '../options/choiceOptions'
import { parseListResponse } from '../page/parseListResponse'
import { trackParams } from './lookupParams'

/** Writes into all fields of these names, which are joined by "|". */
export const bind = ({ fields }: Engine, names: string | undefined, value: unknown) =>
  fields.findAll(names).forEach((field) => fields.setValue(field, 'form', { value }))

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
export function fillsOtherFields(engine: Engine, field: Field, passed: readonly Field[] = []): boolean {
  if (!field.isVisible || isEmpty(field.options.updatedValue) || passed.includes(field)) return false
  return (
    bindingsOf(field).length > 0 ||
    dependentLists(engine, field).some((one) => fillsOtherFields(engine, one, [...passed, field]))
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
function clearDependentLists(engine: Engine, field: Field, cleared = new Set(engine.fields.currentCause().via)) {
  for (const target of dependentLists(engine, field)) {
    if (cleared.has(target)) continue
    cleared.add(target)
    engine.sources.delete(listOwnerKey({ field: target }))
    engine.fields.empty(target)
    clearDependentLists(engine, target, cleared)
  }
}

function loadDependentList(engine: Engine, field: Field, target: Field, item: ChoiceItem, change: ChangeCall) {
  const { type } = field.options
  // Lists may hang on each other in a circle.
  if (engine.fields.currentCause().via.includes(target)) return
  const source: ListSource = {
    chosenIn: field,
    call: (tell) => changeCallOf(change, item, tell),
    parse: (answer) => parseListResponse(answer, changeSource(change, field.options, target.options), { type }),
    use: (answer) => answer && engine.fields.causedBy(field, () => bindValues(engine, change, answer)),
    isNeeded: () => hasBinding(change) || fillsOtherFields(engine, target),
  }
  engine.holdSubmit(loadList(engine, { field: target }, source))
}

/**
 * Writes what the bank has said of a choice. That also follows from whatever the bank was told: else two choices that
 * answer each other would never come to an end.
 */
function fillFromAnswer(engine: Engine, field: Field, change: ChangeCall, answer?: ApiResponse) {
  const told = engine.errands.get(field)?.telling.values ?? []
  const from = [...told].flatMap(([, said]) => said.from)
  const why = { userAction: field.cause.userAction, via: [...from, ...field.cause.via, field], awaitsAnswer: !answer }
  engine.fields.batch(() => bindValues(engine, change, answer), why)
}

/** Asks the bank for values of other fields. Meanwhile the choice waits, as for a list. */
function lookUpValues(engine: Engine, field: Field, item: ChoiceItem, changes: readonly ChangeCall[]) {
  const { errands, fields, listedBy } = engine
  const telling = trackParams(engine, [field], errands.get(field)?.telling)
  const errand: Errand = {
    telling,
    again: () => lookUpValues(engine, field, item, changes),
    renew(isOld = false) {
      const binding = changes.filter(hasBinding)
      if (telling.changedBy().length > 0 || (isOld && binding.length > 0)) {
        lookUpValues(engine, field, itemOf(field) ?? item, binding)
      }
    },
  }
  const isNewest = () => engine.isOpen() && errands.get(field) === errand
  errands.set(field, errand)
  fields.patch(field, { bindStatus: 'loading' })
  let status: 'ready' | 'failed' = 'ready'
  const answers = changes.map((change) =>
    // A call that brings nothing may send a code, and isn't made twice.
    engine.query(changeCallOf(change, item, hasBinding(change) ? telling.read : listedBy), ({ answer, isAccepted }) => {
      if (!isNewest()) return
      if (isAccepted) fillFromAnswer(engine, field, change, answer)
      else status = 'failed'
    }),
  )
  const all = Promise.all(answers).then(() => {
    if (isNewest()) fields.batch(() => fields.patch(field, { bindStatus: status }))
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
  const isAgain = last === REAPPLY
  const calls = item ? changeCallsOf(field.options) : []
  if (!isOpening) {
    if (field.isVisible && !isAgain) clearDependentComponents(engine, field)
    clearDependentLists(engine, field)
    fields.patch(field, { bindStatus: undefined })
  }
  /** Those that need the list. At first, the page may have brought it. */
  const lacking = ({ setOptionsIn }: ChangeCall) =>
    fields.findAll(setOptionsIn).filter(({ options }) => !isOpening || !options.options?.length)
  const hasTarget = ({ setOptionsIn }: ChangeCall) => fields.findAll(setOptionsIn).length > 0
  const rest = calls.filter((call) => lacking(call).length === 0 && (hasBinding(call) || !hasTarget(call)))
  if (item && rest.length > 0) lookUpValues(engine, field, item, rest)
  else errands.delete(field)
  if (!item) return fields.withdraw(field)
  if (calls.length === 0) return bindValues(engine, field.options, item)

  // If no answer comes, the values of the last choice must not pass for those of this one.
  if (!isOpening && !isAgain) calls.forEach((call) => fillFromAnswer(engine, field, call))
  for (const call of calls) lacking(call).forEach((target) => loadDependentList(engine, field, target, item, call))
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
export function updateDependents(engine: Engine, field: Field) {
  const { fields } = engine
  const { input_type, options, given, isVisible, appliedValue } = field
  const { holds, isTyped } = inputTypes[input_type]
  const isOne = holds === 'choice' || input_type === 'checkbox_cashback'
  // Most texts concern nobody else.
  const hasFollowers = isOne || hasRemoteValidation(field) || (isTyped && options.changeBindIn !== undefined)
  if (!engine.isOpen() || !hasFollowers) return
  const item = isOne && isVisible ? itemOf(field) : undefined
  // An item may have no value.
  const ownValue = isOne ? item && (isEmpty(item.value) ? item : item.value) : sentValue(field)
  const value = isVisible ? ownValue : undefined
  // It may have been emptied before, while the bank was still asked.
  if (!isVisible) fields.causedBy(field, () => dropValidation(engine, field))
  if (isSameChoice(value, appliedValue)) {
    // The same choice may say something else now, such as another price.
    if (item && changeCallsOf(options).length === 0) fields.causedBy(field, () => bindValues(engine, options, item))
    return
  }
  field.appliedValue = value ?? ''
  fields.causedBy(field, () => {
    if (isOne) return followChoice(engine, field, item, appliedValue)
    if (!isVisible) return
    // Where the page itself gives the value, it also fills in the other fields.
    if (activeValue(field) ?? given.offer) bind(engine, options.changeBindIn, value)
    else fields.withdraw(field, fields.findAll(options.changeBindIn))
    expireValidation(engine, field)
  })
}
