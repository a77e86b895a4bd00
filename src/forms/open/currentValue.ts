import { isEmpty } from '@/core/values/validators'
import { assignValue } from '../page/assignValue'
import { shownItem } from '../page/choiceItems'
import { findChoice, isChosen, isSameItem, NO_CHOICE, sameValue } from '../page/choices'
import { dynamicFilter } from '../page/dynamicFilter'
import { activeValue } from './field'
import type { Field, SelectedItem } from './field'
import { inputTypes } from '../page/inputTypes'
import type { ChoiceItem } from '../options/choiceOptions'
import type { FieldOptions, SavedData } from '../page/types'

const itemsWith = (value: unknown, items: readonly ChoiceItem[] = []) =>
  items.filter((item) => sameValue(item.value, value))

/**
 * Finds a chosen item in the present list. If several items have its value and the language has changed, it is the one
 * at the same position among them.
 */
function findAgain({ options, filter }: FieldOptions, { value, item, list }: SelectedItem) {
  const alike = itemsWith(value, dynamicFilter(options ?? [], filter))
  if (!item) return alike[0]
  const before = itemsWith(value, dynamicFilter(list ?? [], filter))
  const atPosition = alike.length === before.length ? alike[before.indexOf(item)] : undefined
  return alike.find((one) => isSameItem(one, item)) ?? atPosition
}

/** The choice in the present list. If the list lacks the user's choice, the user has to choose again. */
function currentChoice(field: Field, options: FieldOptions): FieldOptions {
  const { input_type, configured, overrides, values: entered } = field
  const { user, suggestion } = entered
  const form = entered.form.at(-1)
  // An item may have no value.
  if (user && isEmpty(user.value)) return { updatedValue: '', selectedValue: user.item ?? NO_CHOICE }
  if (!user && !form && !suggestion && !overrides.options) return {}

  const offered = dynamicFilter(options.options ?? [], options.filter)
  const again = user && findAgain(options, user)
  if (again) return { updatedValue: again.value, selectedValue: again }
  if (user) {
    // Another item is never chosen for the user, even if it has the same value.
    const isGone = options.status === 'ready' || findChoice(offered, user.value) !== undefined
    return isGone ? { updatedValue: '', selectedValue: NO_CHOICE } : assignValue(input_type, options, user.value)
  }
  const defaults = form ? [form.value] : [configured.updatedValue, configured.defaultValue, suggestion?.value]
  const values = defaults.filter((value) => !isEmpty(value))
  if (options.status !== 'ready') return assignValue(input_type, options, values[0])
  const wanted = [...values, options.searchValue].filter((value) => !isEmpty(value))
  // The first item can't replace a payee that the list lacks. It may replace a default that belonged to another choice.
  const takesFirst = options.defaultFirstSelected && (wanted.length === 0 || field.awaitsList)
  const item = wanted.map((value) => findChoice(offered, value)).find(isChosen) ?? (takesFirst ? offered[0] : undefined)
  const isKept = options.staysUnlisted && !form && !field.awaitsList
  return { updatedValue: item ? item.value : isKept ? values[0] : '', selectedValue: item ?? NO_CHOICE }
}

/** The ticked items of the present list. Items that it lacks are cleared, unless the list is still loading. */
function currentTicks({ values: { user } }: Field, options: FieldOptions, values: unknown, savedData: SavedData) {
  const ticks = user?.ticks ?? (Array.isArray(values) ? values.map((value: unknown) => ({ value })) : [])
  const ticked = ticks.map((tick) => findAgain(options, tick)).filter(isChosen)
  const isLoaded =
    options.status === 'ready' || (options.externalURL === undefined && (options.options ?? []).length > 0)
  const isListed = Array.isArray(values) && isLoaded
  return {
    ticked: ticked.map((item) => shownItem(item, options, savedData)),
    // If the user hasn't ticked anything, the field isn't sent.
    ...(isListed && { updatedValue: user || ticked.length > 0 ? ticked.map(({ value }) => value) : undefined }),
  }
}

/** Decides which of a field's values counts. `options` doesn't contain that value yet. */
export function currentValue(field: Field, options: FieldOptions, savedData: SavedData): FieldOptions {
  const { input_type, configured, values, awaitsList } = field
  const { selection, compute } = inputTypes[input_type]
  if (awaitsList && options.status !== 'ready') return assignValue(input_type, options, '')
  if (selection === 'one') {
    const held = currentChoice(field, options)
    const item = held.selectedValue ?? options.selectedValue
    return isChosen(item) ? { ...held, selectedValue: shownItem(item, options, savedData) } : held
  }
  const present = activeValue(field) ?? (isEmpty(configured.updatedValue) ? values.suggestion : undefined)
  const held = present ? assignValue(input_type, options, present.value) : {}
  // The value of a label is the text that it shows.
  if (compute) return present ? { defaultValue: held.defaultValue } : {}
  if (present?.file) return { ...held, file: present.file, apiCalled: present.apiCalled }
  if (selection !== 'several') return held
  return { ...held, ...currentTicks(field, options, held.updatedValue ?? options.updatedValue, savedData) }
}
