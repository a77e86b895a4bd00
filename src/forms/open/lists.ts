import type { Engine, ListSource } from './engine'
import { STALE } from './field'
import type { Field } from './field'
import { lacksRate } from '../page/conversion'
import { findItem, isChosen, NO_CHOICE } from '../page/choices'
import { dependentLists, listOwnersOf, listOf, offeredItems, writeList } from './listOwner'
import type { ListOwner } from './listOwner'
import type { ChoiceItem } from '../options/choiceOptions'
import { askForRate } from './rate'
import { trackParams } from './lookupParams'

export const listOwnerKey = ({ field, side }: ListOwner) => `${field.options.id} ${side ?? ''}`

/** The wallet that is chosen, or was as long as there was a list. */
function wantedIn({ sources }: Engine, holder: ListOwner) {
  const { selectedValue, status } = listOf(holder)
  return isChosen(selectedValue) || status === 'ready' ? selectedValue : sources.get(listOwnerKey(holder))?.wanted
}

/** A new list keeps what is chosen, if it has that. */
export function setItems(engine: Engine, holder: ListOwner, items: readonly ChoiceItem[]) {
  const wanted = holder.side && wantedIn(engine, holder)
  writeList(engine, holder, { options: items, status: 'ready' })
  if (!holder.side) return
  const chosen = findItem(offeredItems(engine, holder), wanted)
  writeList(engine, holder, { selectedValue: chosen ?? NO_CHOICE })
}

/** Offers what the bank has said without being asked for this list, such as the bills of a number that it has checked. */
export function setItemsFromAnswer(engine: Engine, holder: ListOwner, read: () => readonly ChoiceItem[]) {
  engine.sources.delete(listOwnerKey(holder))
  engine.toldLists.set(listOwnerKey(holder), read)
  setItems(engine, holder, read())
}

export function ask(engine: Engine, holder: ListOwner, given: ListSource, hasFollowed = false) {
  const { sources } = engine
  const key = listOwnerKey(holder)
  const telling = trackParams(engine, [holder.field, given.chosenIn], sources.get(key)?.telling)
  const source = { ...given, telling, renew: () => reloadIfChanged(engine, holder, given, telling.changedBy()) }
  sources.set(key, source)
  return engine.queryCached(given.call(telling.read), ({ answer, isAccepted }) => {
    if (sources.get(key) !== source) return
    const accepted = isAccepted ? answer : undefined
    if (accepted) setItems(engine, holder, source.parse(accepted))
    else writeList(engine, holder, { status: 'failed' })
    if (!hasFollowed) source.use?.(accepted)
  })
}

export function loadList(engine: Engine, holder: ListOwner, source: ListSource) {
  const wanted = holder.side && wantedIn(engine, holder)
  writeList(engine, holder, { status: 'loading', options: [] })
  // Nobody knows yet whether the wallet is also one of the present customer's.
  if (holder.side) writeList(engine, holder, { selectedValue: NO_CHOICE, balance: undefined })
  return ask(engine, holder, { ...source, wanted })
}

/** The page asks for another list by now, such as that of another customer. Only what that one has stays chosen. */
function reloadIfChanged(engine: Engine, holder: ListOwner, source: ListSource, changedBy: readonly Field[]) {
  const { fields } = engine
  if (changedBy.length === 0) return
  const why = { userAction: fields.currentCause().userAction, via: changedBy, awaitsAnswer: true }
  fields.batch(() => {
    if (!holder.side) fields.awaitList(holder.field)
    engine.holdSubmit(loadList(engine, holder, source))
  }, why)
}

/** Reads a list anew in another language. What followed from it has happened, and may have been typed over. */
export function translateList(engine: Engine, holder: ListOwner) {
  const source = engine.sources.get(listOwnerKey(holder))
  const read = engine.toldLists.get(listOwnerKey(holder))
  if (source) engine.holdSubmit(ask(engine, holder, source, true))
  else if (read) setItems(engine, holder, read())
}

/** Asks again for what could not be had: the list, or what its choice brings into other fields. */
export function retryList(engine: Engine, holder: ListOwner) {
  const { errands, fields, sources } = engine
  const { field, side } = holder
  const source = sources.get(listOwnerKey(holder))
  if (!engine.isOpen()) return
  fields.batch(() => {
    fields.patch(field, { error: undefined })
    if (!side && field.options.bindStatus === 'failed') errands.get(field)?.again()
    else if (source) engine.holdSubmit(loadList(engine, holder, source))
  })
}

/** Nobody hears the answers that are still to come. Whoever opens the form again asks anew. */
export function stopLoading(engine: Engine) {
  const { fields } = engine
  const isWaiting = (field: Field) =>
    field.options.bindStatus === 'loading' ||
    dependentLists(engine, field).some((target) => target.options.status === 'loading')
  fields.all.filter(isWaiting).forEach((field) => {
    field.appliedValue = STALE
  })
  fields.batch(() => {
    for (const field of fields.all) {
      if (field.options.bindStatus === 'loading') fields.patch(field, { bindStatus: undefined })
      for (const holder of listOwnersOf(field)) {
        if (listOf(holder).status === 'loading') writeList(engine, holder, { status: undefined })
      }
    }
  })
}

/** Whether other fields would be sent without what belongs to a choice, because an answer could not be had. */
export const hasFailedLookup = ({ sources }: Engine, field: Field) =>
  field.isVisible &&
  (field.options.bindStatus === 'failed' ||
    (field.options.status === 'failed' && sources.get(listOwnerKey({ field }))?.isNeeded?.() === true))

/** Asks again for what a choice or an amount would be sent without, and for the wallets to choose from. */
export function retryFailedLookups(engine: Engine) {
  const shown = engine.fields.all.filter(({ isVisible }) => isVisible)
  const lacksList = (holder: ListOwner) =>
    holder.side ? listOf(holder).status === 'failed' : hasFailedLookup(engine, holder.field)
  shown
    .flatMap(listOwnersOf)
    .filter(lacksList)
    .forEach((holder) => retryList(engine, holder))
  shown.filter(({ options }) => lacksRate(options)).forEach((field) => askForRate(engine, field))
}
