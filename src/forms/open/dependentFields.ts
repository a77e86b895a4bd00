import { getValueUsingKey } from '@/core/values/paths'
import { isRecord } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { isChosen, isSameItem, sameValue } from '../page/choices'
import { dropValidation, expireValidation, hasRemoteValidation } from './remoteValidation'
import type { ApiResponse } from '@/network/types'
import type { Engine } from './engine'
import { REAPPLY, activeValue } from './field'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { sentValue } from '../request/buildRequest'
import { changeCallOf, changeCallsOf, changeSource } from '../request/listCalls'
import { dependentLists } from './listOwner'
import { loadList } from './lists'
import type { ListSource } from './lists'
import type { ChangeCall, ChoiceItem } from '../options/choiceOptions'
import { parseListResponse } from '../page/parseListResponse'
import { lookupValueOf } from './requestValues'

/** Fills all fields of these names, which are joined by "|". */
export const bind = ({ fields }: Engine, names: string | undefined, value: unknown) =>
  fields.findAll(names).forEach((field) => fields.setValue(field, 'form', { value }))

type Binding = Pick<ChangeCall, 'changeBindIn' | 'changeResponseField'>

/** Fills each named field with the value at the path of the same position. Names and paths are joined by "|". */
function bindValues(engine: Engine, { changeBindIn, changeResponseField }: Binding, source: unknown) {
  if (changeBindIn === undefined || changeResponseField === undefined) return
  const values = changeResponseField.split('|').map((path) => getValueUsingKey(path, source))
  changeBindIn.split('|').forEach((name, index) => bind(engine, name, values[index]))
}

const hasBinding = ({ changeBindIn, changeResponseField }: Binding) =>
  changeBindIn !== undefined && changeResponseField !== undefined

/** What a choice fills into other fields: from its item, or from the answers to its calls. */
function bindingsOf({ options }: Field): readonly Binding[] {
  const calls = changeCallsOf(options)
  return (calls.length > 0 ? calls : [options]).filter(hasBinding)
}

/** Whether this choice fills other fields, or a choice from a list that depends on it does. */
export function fillsOtherFields(engine: Engine, field: Field, passed: readonly Field[] = []): boolean {
  if (!field.isVisible || isEmpty(field.options.updatedValue) || passed.includes(field)) return false
  return (
    bindingsOf(field).length > 0 ||
    dependentLists(engine, field).some((one) => fillsOtherFields(engine, one, [...passed, field]))
  )
}

/** Clears what the user entered in the fields that a choice shows, so that they start with their defaults. */
function clearDependentComponents({ fields }: Engine, field: Field) {
  const { name, updatedValue } = field.options
  const matchesChoice = (value = '') =>
    field.input_type === 'radio' || (isEmpty(updatedValue) ? value === '' : sameValue(value, updatedValue))
  for (const watcher of fields.watchersOf(field)) {
    const { isDependent, dependency = [] } = watcher.options
    if (!isDependent || !dependency.some((rule) => rule.name === name && matchesChoice(rule.value))) continue
    fields.clearOlderValue(watcher)
  }
}

/** Clears the lists that depend on this choice, and the lists that depend on those. */
function clearDependentLists(engine: Engine, field: Field, cleared = new Set(engine.fields.currentCause().via)) {
  for (const target of dependentLists(engine, field)) {
    if (cleared.has(target)) continue
    cleared.add(target)
    engine.lookups.remove(target)
    engine.fields.clearList(target)
    clearDependentLists(engine, target, cleared)
  }
}

function loadDependentList(engine: Engine, field: Field, target: Field, item: ChoiceItem, change: ChangeCall) {
  const { type } = field.options
  // Lists may depend on each other in a circle.
  if (engine.fields.currentCause().via.includes(target)) return
  const source: ListSource = {
    parentField: field,
    call: (valueOf) => changeCallOf(change, item, valueOf),
    parse: (answer) => parseListResponse(answer, changeSource(change, field.options, target.options), { type }),
    use: (answer) => answer && engine.fields.causedBy(field, () => bindValues(engine, change, answer)),
    isNeeded: () => hasBinding(change) || fillsOtherFields(engine, target),
  }
  engine.holdSubmit(loadList(engine, { field: target }, source))
}

/**
 * Fills other fields with the answer about a choice. Without one, it only clears what the choice has filled in before. The
 * cause includes the fields whose values were sent: otherwise two choices that fill each other would never stop.
 */
function fillFromAnswer(engine: Engine, field: Field, change: ChangeCall, answer?: ApiResponse) {
  const { fields, lookups } = engine
  const via = [...lookups.sourcesOf(field, 'values'), ...field.cause.via, field]
  function fill() {
    if (answer) return bindValues(engine, change, answer)
    const filled = hasBinding(change) ? fields.findAll(change.changeBindIn) : []
    fields.clearFilledBy(field, filled)
    // The page's default isn't what the bank has refused to tell, such as a price.
    const defaults = filled.filter((one) => !activeValue(one) && !isEmpty(one.options.updatedValue))
    defaults.forEach((one) => fields.setValue(one, 'form', { value: undefined }))
  }
  fields.batch(fill, { userAction: field.cause.userAction, via, awaitsAnswer: !answer })
}

/** Asks the bank for values of other fields. Meanwhile, the choice shows that it is loading. */
function lookUpValues(engine: Engine, field: Field, item: ChoiceItem, changes: readonly ChangeCall[]) {
  const { fields, isOpen, lookups } = engine
  const binding = changes.filter(hasBinding)
  const { isNewest, valueOf } = lookups.start(field, 'values', {
    refresh: () => binding.length > 0 && lookUpValues(engine, field, itemOf(field) ?? item, binding),
    retry: () => lookUpValues(engine, field, item, changes),
  })
  fields.patch(field, { bindStatus: 'loading' })
  const valueNow = (name: string) => lookupValueOf(fields, name)
  let status: 'ready' | 'failed' = 'ready'
  const answers = changes.map((change) =>
    // A call that fills no fields may send an OTP, so it isn't repeated when the values change.
    engine.query(
      changeCallOf(change, item, hasBinding(change) ? valueOf : valueNow),
      ({ answer, isAccepted, content }) => {
        if (!isNewest()) return
        if (content) fillFromAnswer(engine, field, change, isAccepted ? answer : undefined)
        else status = 'failed'
      },
    ),
  )
  const all = Promise.all(answers).then(() => {
    if (isOpen() && isNewest()) fields.batch(() => fields.patch(field, { bindStatus: status }))
  })
  engine.holdSubmit(all)
}

/** The chosen item. A cashback field has at most one tick. */
const itemOf = ({ options: { selectedValue, ticked } }: Field) =>
  isChosen(selectedValue) ? selectedValue : ticked?.[0]

/**
 * Updates what depends on a choice: clears what belonged to the last one, and then fills other fields and loads their
 * lists. `lastValue` is the value for which this was done before.
 */
function applyChoice(engine: Engine, field: Field, item: ChoiceItem | undefined, lastValue: unknown) {
  const { fields, lookups } = engine
  const isOpening = lastValue === undefined && !field.values.user
  // The user has chosen the same item again. What they typed in the fields that it shows still belongs to it.
  const isAgain = lastValue === REAPPLY
  const calls = item ? changeCallsOf(field.options) : []
  if (!isOpening) {
    if (field.isVisible && !isAgain) clearDependentComponents(engine, field)
    clearDependentLists(engine, field)
    fields.patch(field, { bindStatus: undefined })
  }
  /** The fields that need the list of this call. When the form opens, the page may contain it. */
  const targetsToLoad = ({ setOptionsIn }: ChangeCall) =>
    fields.findAll(setOptionsIn).filter(({ options }) => !isOpening || !options.options?.length)
  const hasTarget = ({ setOptionsIn }: ChangeCall) => fields.findAll(setOptionsIn).length > 0
  const callsForValues = calls.filter(
    (call) => targetsToLoad(call).length === 0 && (hasBinding(call) || !hasTarget(call)),
  )
  if (item && callsForValues.length > 0) lookUpValues(engine, field, item, callsForValues)
  else lookups.remove(field, 'values')
  if (!item) return fields.clearFilledBy(field)
  if (calls.length === 0) return bindValues(engine, field.options, item)

  // Clear the values of the last choice, in case no answer comes for this one.
  if (!isOpening && !isAgain) calls.forEach((call) => fillFromAnswer(engine, field, call))
  for (const call of calls)
    targetsToLoad(call).forEach((target) => loadDependentList(engine, field, target, item, call))
}

/** Whether dependent fields are up to date. An item without a value may be a new record after each redraw. */
const isApplied = (value: unknown, applied: unknown) =>
  isRecord(value) && isRecord(applied)
    ? isSameItem(value, applied)
    : sameValue(value, applied) || (isEmpty(value) && isEmpty(applied))

/**
 * Updates the fields that depend on this one, once for each value: their values, lists and validations. A hidden field
 * fills nothing.
 */
export function updateDependents(engine: Engine, field: Field) {
  const { fields } = engine
  const { input_type, options, values, isVisible, appliedValue } = field
  const { selection, isTyped } = inputTypes[input_type]
  const isOne = selection === 'one' || input_type === 'checkbox_cashback'
  // Most texts fill no other fields.
  const hasDependents = isOne || hasRemoteValidation(field) || (isTyped && options.changeBindIn !== undefined)
  if (!engine.isOpen() || !hasDependents) return
  const item = isOne && isVisible ? itemOf(field) : undefined
  // An item may have no value.
  const ownValue = isOne ? item && (isEmpty(item.value) ? item : item.value) : sentValue(field)
  const value = isVisible ? ownValue : undefined
  // Also if its value was cleared before, since the validation may still be running.
  if (!isVisible) fields.causedBy(field, () => dropValidation(engine, field))
  if (isApplied(value, appliedValue)) {
    // The same item may have changed, such as its price.
    if (item && changeCallsOf(options).length === 0) fields.causedBy(field, () => bindValues(engine, options, item))
    return
  }
  field.appliedValue = value ?? ''
  fields.causedBy(field, () => {
    if (isOne) return applyChoice(engine, field, item, appliedValue)
    if (!isVisible) return
    // The page's default fills nothing, since the page has defaults for the other fields, too.
    if (activeValue(field) ?? values.suggestion) bind(engine, options.changeBindIn, value)
    else fields.clearFilledBy(field, fields.findAll(options.changeBindIn))
    expireValidation(engine, field)
  })
}
