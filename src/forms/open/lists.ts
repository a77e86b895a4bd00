import { getValueUsingKey } from '@/core/values/paths'
import type { ApiResponse } from '@/network/types'
import { assignValue } from '../page/assignValue'
import { findChoice, isChosen, NO_CHOICE, sameValue } from '../page/choices'
import type { Engine, Source } from './engine'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { changeCall, changeCallsOf, changeSource } from '../request/listCalls'
import { listOf, offeredItems, writeList } from './listHolder'
import type { Holder } from './listHolder'
import type { ChangeCall, ChoiceItem } from '../page/options'
import { parseListResponse } from '../page/parseListResponse'
import type { FieldOptions } from '../page/types'

const keyOf = ({ field, side }: Holder) => `${field.options.id} ${side ?? ''}`

export function load(engine: Engine, holder: Holder, source: Source): Promise<void> {
  engine.sources.set(keyOf(holder), source)
  writeList(engine, holder, { status: 'loading', options: [] })
  return engine.askOnce(source.call(), ({ answer, isAccepted }) => {
    if (engine.sources.get(keyOf(holder)) !== source) return
    const accepted = isAccepted ? answer : undefined
    if (accepted) offer(engine, holder, source.parse(accepted))
    else writeList(engine, holder, { status: 'failed' })
    source.use?.(accepted)
  })
}

/** Reads a list anew in another language. What followed from it has happened, and may have been typed over. */
export function reread(engine: Engine, holder: Holder) {
  const source = engine.sources.get(keyOf(holder))
  if (source) void load(engine, holder, { ...source, use: undefined })
}

export function reload(engine: Engine, holder: Holder) {
  const source = engine.sources.get(keyOf(holder))
  return source && engine.fields.change(() => load(engine, holder, source))
}

export const stopLoading = (engine: Engine, field: Field) => {
  for (const side of [undefined, 'from', 'to'] as const) {
    if (listOf({ field, side }).status === 'loading') writeList(engine, { field, side }, { status: undefined })
  }
}

/** A new list keeps what is chosen, if it has that. Else it takes the default. */
export function offer(engine: Engine, holder: Holder, items: readonly ChoiceItem[]) {
  const { field, side } = holder
  writeList(engine, holder, { options: items, status: 'ready' })
  const offered = offeredItems(engine, holder)
  const { updatedValue, defaultValue, searchValue, defaultFirstSelected } = field.options
  if (inputTypes[field.input_type].holds === 'choices') {
    const ticked = Array.isArray(updatedValue) ? updatedValue : []
    engine.fields.write(field, { updatedValue: ticked.filter((value) => findChoice(offered, value)) })
    return
  }
  const chosen = listOf(holder).selectedValue?.value
  if (side) return writeList(engine, holder, { selectedValue: findChoice(offered, chosen) ?? NO_CHOICE })
  const values = [updatedValue, defaultValue, searchValue]
  const item =
    values.map((value) => findChoice(offered, value)).find(isChosen) ?? (defaultFirstSelected ? offered[0] : undefined)
  if (item) take(engine, field, item, false)
  else engine.fields.write(field, { updatedValue: '', selectedValue: NO_CHOICE })
}

/** Each name gets the value at the path of the same position; both lists are joined by "|". */
export function bindValues({ fields }: Engine, names = '', paths = '', source: unknown) {
  if (names === '' || paths === '') return
  const values = paths.split('|').map((path) => getValueUsingKey(path, source))
  names.split('|').forEach((name, index) =>
    fields.findAll(name).forEach((field) => {
      fields.write(field, assignValue(field.input_type, field.options, values[index]))
    }),
  )
}

/** Fields that come up with a choice start from their defaults. */
export function clearDependentComponents(
  { fields }: Engine,
  field: Field,
  isConcerned: (ruleValue: string) => boolean,
) {
  const { name } = field.options
  for (const watcher of fields.watchersOf(field)) {
    const { isDependent, dependency = [], defaultValue } = watcher.options
    if (!isDependent || !dependency.some((rule) => rule.name === name && isConcerned(rule.value ?? ''))) continue
    fields.write(watcher, { ...assignValue(watcher.input_type, watcher.options, defaultValue), error: undefined })
  }
}

/** Without a value and without a list to choose from. */
export function emptied({ input_type }: Field): FieldOptions {
  const { holds } = inputTypes[input_type]
  if (!holds) return { updatedValue: '' }
  return { updatedValue: holds === 'choices' ? [] : '', selectedValue: NO_CHOICE, options: [], status: undefined }
}

/** Empties the fields whose lists hang on a choice, and those behind them, each once. */
export function clearBehind(engine: Engine, field: Field, cleared = new Set<Field>([field])) {
  for (const { setOptionsIn } of changeCallsOf(field.options)) {
    const target = engine.fields.find(setOptionsIn)
    if (!target || cleared.has(target)) continue
    cleared.add(target)
    engine.sources.delete(keyOf({ field: target }))
    engine.fields.write(target, emptied(target))
    clearBehind(engine, target, cleared)
  }
}

function runChangeCall(engine: Engine, field: Field, item: ChoiceItem, change: ChangeCall) {
  const { fields } = engine
  const target = fields.find(change.setOptionsIn)
  const call = () => changeCall(change, item, fields.valueOf)
  const use = (answer: ApiResponse | undefined) =>
    answer && bindValues(engine, change.changeBindIn, change.changeResponseField, answer)
  if (!target) {
    return engine.ask(call(), ({ answer, isAccepted }) => {
      if (isAccepted && sameValue(field.options.updatedValue, item.value)) use(answer)
    })
  }
  const { type } = field.options
  const parse = (answer: ApiResponse) =>
    parseListResponse(answer, changeSource(change, field.options, target.options), { type })
  return load(engine, { field: target }, { call, parse, use })
}

/** Chooses an item: picked by the user, or found as the default in a new list. */
export function take(engine: Engine, field: Field, item: ChoiceItem, isPick: boolean) {
  const { selectedValue, updatedValue } = field.options
  const isNew = isPick || !sameValue(selectedValue?.value, item.value)
  engine.fields.write(field, { updatedValue: item.value, selectedValue: item })
  if (!sameValue(updatedValue, item.value))
    clearDependentComponents(engine, field, (value) => sameValue(value, item.value))

  const calls = changeCallsOf(field.options)
  if (isPick) clearBehind(engine, field)
  if (calls.length === 0 && isNew) {
    bindValues(engine, field.options.changeBindIn, field.options.changeResponseField, item)
  }
  for (const call of calls) {
    const target = engine.fields.find(call.setOptionsIn)
    const isOpen = target ? !target.options.options?.length && target.options.status !== 'loading' : isNew
    // If no answer comes, the values of the last pick must not pass for those of this one.
    if (isPick) bindValues(engine, call.changeBindIn, call.changeResponseField, undefined)
    if (isPick || isOpen) void runChangeCall(engine, field, item, call)
  }
}
