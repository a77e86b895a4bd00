import { isEmpty } from '@/core/values/validators'
import { assignValue } from '../page/assignValue'
import { shownItem } from '../page/choiceItems'
import { findChoice, isChosen, NO_CHOICE, sameValue } from '../page/choices'
import { dynamicFilter } from '../page/dynamicFilter'
import { standing } from './field'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import type { ChoiceItem } from '../options/choiceOptions'
import type { FieldOptions, SavedData } from '../page/types'

const itemsWith = (value: unknown, items: readonly ChoiceItem[] = []) =>
  items.filter((item) => sameValue(item.value, value))

/** The choice in the present list. One that a new list lacks gives way to the default. */
function heldChoice(field: Field, options: FieldOptions): FieldOptions {
  const { input_type, configured, notes, brought } = field
  const { user, offer } = field.given
  const form = brought.at(-1)
  // A picked item may have no value, or share it with others. Else it is looked up: what it says may have changed.
  if (user?.item && (user.list === options.options || isEmpty(user.value))) {
    const alike = itemsWith(user.value, options.options)
    return { updatedValue: user.value, selectedValue: alike.length === 1 ? alike[0] : user.item }
  }
  if (user && isEmpty(user.value)) return { updatedValue: '', selectedValue: NO_CHOICE }
  if (!user && !form && !offer && !notes.options) return {}

  const defaults = form ? [form.value] : [configured.updatedValue, configured.defaultValue, offer?.value]
  const values = [user?.value, ...defaults].filter((value) => !isEmpty(value))
  if (options.status !== 'ready') return assignValue(input_type, options, values[0])
  const offered = dynamicFilter(options.options ?? [], options.filter)
  // Of several with one value, the one at the place of the picked one.
  const place = user?.item ? itemsWith(user.value, user.list).indexOf(user.item) : -1
  const item =
    itemsWith(user?.value, offered)[place] ??
    [...values, options.searchValue].map((value) => findChoice(offered, value)).find(isChosen) ??
    (options.defaultFirstSelected ? offered[0] : undefined)
  const isKept = options.staysUnlisted && !user && !form && !field.isOutdated
  return { updatedValue: item ? item.value : isKept ? values[0] : '', selectedValue: item ?? NO_CHOICE }
}

/** What a field holds, of all that it was given. `options` are those without it. */
export function heldValue(field: Field, options: FieldOptions, savedData: SavedData): FieldOptions {
  const { input_type, configured, given, isOutdated } = field
  const { holds, show } = inputTypes[input_type]
  if (isOutdated && options.status !== 'ready') return assignValue(input_type, options, '')
  if (holds === 'choice') {
    const held = heldChoice(field, options)
    const item = held.selectedValue ?? options.selectedValue
    const isRaw = isChosen(item) && item !== given.user?.item
    return isRaw ? { ...held, selectedValue: shownItem(item, options, savedData) } : held
  }
  const present = standing(field) ?? (isEmpty(configured.updatedValue) ? given.offer : undefined)
  const held = present ? assignValue(input_type, options, present.value) : {}
  // Its value is what it shows.
  if (show) return present ? { defaultValue: held.defaultValue } : {}
  const ticked = held.updatedValue ?? options.updatedValue
  if (present?.file) return { ...held, file: present.file, apiCalled: present.apiCalled }
  if (holds !== 'choices' || options.status !== 'ready' || !Array.isArray(ticked)) return held
  return { ...held, updatedValue: ticked.filter((value) => findChoice(options.options, value)) }
}
