import { choiceItems } from '../page/choiceItems'
import type { Engine } from './engine'
import type { Field } from './field'
import type { ChoiceItem, ExternalURL, FilterCondition } from '../options/choiceOptions'
import { changeCallsOf } from '../request/listCalls'
import type { ListStatus, SideName } from '../page/types'

/** What has a list to choose from: a field, or one side of a wallet field. */
export type ListOwner = Readonly<{ field: Field; side?: SideName }>

export const sides: readonly SideName[] = ['from', 'to']
export const listOwnersOf = (field: Field): readonly ListOwner[] => [
  { field },
  ...sides.map((side) => ({ field, side })),
]

/** The fields whose lists depend on the choice in this one. */
export const dependentLists = ({ fields }: Engine, { options }: Field) =>
  changeCallsOf(options).flatMap(({ setOptionsIn }) => fields.findAll(setOptionsIn))

type Listed = Readonly<{
  options?: readonly ChoiceItem[]
  selectedValue?: ChoiceItem
  status?: ListStatus
  balance?: string
}>

export const listOf = ({ field, side }: ListOwner): Listed & Readonly<{ externalURL?: ExternalURL }> =>
  (side ? field.options[side] : field.options) ?? {}

export const writeList = ({ fields }: Engine, { field, side }: ListOwner, changes: Listed) =>
  fields.patch(field, side ? { [side]: { ...field.options[side], ...changes } } : changes)

/** The items that the user can choose now: filtered, with values filled into their labels. */
export function offeredItems(engine: Engine, owner: ListOwner): readonly ChoiceItem[] {
  const { field, side } = owner
  const { options, externalURL } = listOf(owner)
  const filter: readonly FilterCondition[] | undefined = side ? externalURL?.filter : field.options.filter
  const displayAsMask = side ? undefined : field.options.displayAsMask
  return choiceItems({ options, filter, displayAsMask }, engine.savedData())
}
