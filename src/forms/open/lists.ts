import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import type { Engine } from './engine'
import { STALE } from './field'
import type { Field } from './field'
import { lacksRate } from '../page/conversion'
import { findItem, isChosen, NO_CHOICE } from '../page/choices'
import { listOwnersOf, listOf, offeredItems, writeList } from './listOwner'
import type { ListOwner } from './listOwner'
import type { ChoiceItem } from '../options/choiceOptions'
import { askForRate } from './rate'
import type { Lookup } from './lookups'

/** How to load a list. */
export type ListSource = Pick<Lookup, 'parentField' | 'isNeeded' | 'previousWallet'> &
  Readonly<{
    call: (valueOf: (name: string) => unknown) => ApiCallOptions
    /** Also reads the answer again in another language. */
    parse: (answer: ApiResponse) => readonly ChoiceItem[]
    /** Does more with the answer, such as filling other fields. It gets `undefined` after a failure. */
    use?: (answer: ApiResponse | undefined) => void
  }>

/** The chosen wallet. While there is no list, the wallet that was chosen before. */
function findPreviousWallet({ lookups }: Engine, owner: ListOwner) {
  const { selectedValue, status } = listOf(owner)
  return isChosen(selectedValue) || status === 'ready'
    ? selectedValue
    : lookups.get(owner.field, owner.side)?.previousWallet
}

/**
 * Writes a new list. On a side of a wallet field, the chosen wallet stays if the list has it. In other fields,
 * `currentValue` finds the choice again.
 */
export function setItems(engine: Engine, owner: ListOwner, items: readonly ChoiceItem[]) {
  const previousWallet = owner.side && findPreviousWallet(engine, owner)
  writeList(engine, owner, { options: items, status: 'ready' })
  if (!owner.side) return
  const chosen = findItem(offeredItems(engine, owner), previousWallet)
  writeList(engine, owner, { selectedValue: chosen ?? NO_CHOICE })
}

/** Offers a list that came with another answer, such as the bills of a number that the bank has validated. */
export function setItemsFromAnswer(engine: Engine, field: Field, read: () => readonly ChoiceItem[]) {
  const translate = () => setItems(engine, { field }, read())
  engine.lookups.start(field, 'list', { translate })
  translate()
}

/** Asks the bank for a list. The old one stays until the answer comes. */
function requestList(engine: Engine, owner: ListOwner, source: ListSource, why?: 'translation' | 'renewal') {
  const { isNewest, valueOf } = engine.lookups.start(owner.field, owner.side, {
    ...source,
    refresh: (changedBy) =>
      changedBy ? reloadList(engine, owner, source, changedBy) : renewList(engine, owner, source),
    retry: () => engine.holdSubmit(loadList(engine, owner, source)),
    translate: () => engine.holdSubmit(requestList(engine, owner, source, 'translation')),
  })
  return engine.queryCached(source.call(valueOf), ({ content }) => {
    if (!isNewest()) return
    if (!content && why === 'renewal') return engine.lacksNewRecords()
    if (content) setItems(engine, owner, source.parse(content))
    else writeList(engine, owner, { status: 'failed' })
    // In another language, the user may have typed over what has followed from the answer.
    if (why !== 'translation') source.use?.(content)
  })
}

export function loadList(engine: Engine, owner: ListOwner, source: ListSource) {
  const previousWallet = owner.side && findPreviousWallet(engine, owner)
  writeList(engine, owner, { status: 'loading', options: [] })
  // The present customer may not have the wallet.
  if (owner.side) writeList(engine, owner, { selectedValue: NO_CHOICE, balance: undefined })
  return requestList(engine, owner, { ...source, previousWallet })
}

/** Loads the list of another customer, for example. A choice that the new list lacks is cleared. */
function reloadList(engine: Engine, owner: ListOwner, source: ListSource, changedBy: readonly Field[]) {
  const { fields } = engine
  const why = { userAction: fields.currentCause().userAction, via: changedBy, awaitsAnswer: true }
  fields.batch(() => {
    if (!owner.side) fields.awaitList(owner.field)
    engine.holdSubmit(loadList(engine, owner, source))
  }, why)
}

/** Asks for the same list again after records of the bank have changed. If the answer is lost, the old list stays. */
const renewList = (engine: Engine, owner: ListOwner, source: ListSource) =>
  listOf(owner).status === 'ready' ? requestList(engine, owner, source, 'renewal') : loadList(engine, owner, source)

/** Asks again after a failure: for the list, or for the values that the choice fills into other fields. */
export function retryList(engine: Engine, { field, side }: ListOwner) {
  const { fields, isOpen, lookups } = engine
  if (!isOpen()) return
  fields.batch(() => {
    fields.patch(field, { error: undefined })
    lookups.get(field, !side && field.options.bindStatus === 'failed' ? 'values' : side)?.retry?.()
  })
}

/** The form has closed: late answers are ignored, and the lists load again when it reopens. */
export function stopLoading(engine: Engine) {
  const { fields, lookups } = engine
  fields.batch(() => {
    for (const field of fields.all) {
      if (field.options.bindStatus === 'loading') {
        field.appliedValue = STALE
        fields.patch(field, { bindStatus: undefined })
      }
      for (const owner of listOwnersOf(field)) {
        if (listOf(owner).status !== 'loading') continue
        writeList(engine, owner, { status: undefined })
        const { parentField } = lookups.get(field, owner.side) ?? {}
        // This choice loads the list again when the form reopens.
        if (parentField) parentField.appliedValue = STALE
      }
    }
  })
}

/** Whether other fields lack the values of a choice, because a lookup has failed. */
export const hasFailedLookup = ({ lookups }: Engine, field: Field) =>
  field.isVisible &&
  (field.options.bindStatus === 'failed' ||
    (field.options.status === 'failed' && lookups.get(field)?.isNeeded?.() === true))

/** Asks again for everything that a submit needs and that has failed: values of choices, wallets, and rates. */
export function retryFailedLookups(engine: Engine) {
  const visible = engine.fields.all.filter(({ isVisible }) => isVisible)
  const hasFailed = (owner: ListOwner) =>
    owner.side ? listOf(owner).status === 'failed' : hasFailedLookup(engine, owner.field)
  visible
    .flatMap(listOwnersOf)
    .filter(hasFailed)
    .forEach((owner) => retryList(engine, owner))
  visible.filter(({ options }) => lacksRate(options)).forEach((field) => askForRate(engine, field))
}
