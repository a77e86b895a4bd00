import type { Engine, Source } from './engine'
import type { Field } from './field'
import { lacksRate } from '../page/conversion'
import { findItem, isChosen, NO_CHOICE } from '../page/choices'
import { behind, holdersOf, listOf, offeredItems, writeList } from './listHolder'
import type { Holder } from './listHolder'
import type { ChoiceItem } from '../options/choiceOptions'
import { askForRate } from './rate'
import { createTelling } from './telling'

export const keyOf = ({ field, side }: Holder) => `${field.options.id} ${side ?? ''}`

/** The wallet that is chosen, or was as long as there was a list. */
function wantedIn({ sources }: Engine, holder: Holder) {
  const { selectedValue, status } = listOf(holder)
  return isChosen(selectedValue) || status === 'ready' ? selectedValue : sources.get(keyOf(holder))?.wanted
}

/** A new list keeps what is chosen, if it has that. */
export function offer(engine: Engine, holder: Holder, items: readonly ChoiceItem[]) {
  const wanted = holder.side && wantedIn(engine, holder)
  writeList(engine, holder, { options: items, status: 'ready' })
  if (!holder.side) return
  const chosen = findItem(offeredItems(engine, holder), wanted)
  writeList(engine, holder, { selectedValue: chosen ?? NO_CHOICE })
}

/** Offers what the bank has said without being asked for this list, such as the bills of a number that it has checked. */
export function offerTold(engine: Engine, holder: Holder, read: () => readonly ChoiceItem[]) {
  engine.sources.delete(keyOf(holder))
  engine.toldLists.set(keyOf(holder), read)
  offer(engine, holder, read())
}

export function ask(engine: Engine, holder: Holder, given: Source, hasFollowed = false) {
  const { sources } = engine
  const key = keyOf(holder)
  const telling = createTelling(engine, [holder.field, given.chosenIn], sources.get(key)?.telling)
  const source = { ...given, telling, renew: () => renew(engine, holder, given, telling.changedBy()) }
  sources.set(key, source)
  return engine.askOnce(given.call(telling.tell), ({ answer, isAccepted }) => {
    if (sources.get(key) !== source) return
    const accepted = isAccepted ? answer : undefined
    if (accepted) offer(engine, holder, source.parse(accepted))
    else writeList(engine, holder, { status: 'failed' })
    if (!hasFollowed) source.use?.(accepted)
  })
}

export function load(engine: Engine, holder: Holder, source: Source) {
  const wanted = holder.side && wantedIn(engine, holder)
  writeList(engine, holder, { status: 'loading', options: [] })
  // Nobody knows yet whether the wallet is also one of the present customer's.
  if (holder.side) writeList(engine, holder, { selectedValue: NO_CHOICE, balance: undefined })
  return ask(engine, holder, { ...source, wanted })
}

/** The page asks for another list by now, such as that of another customer. Only what that one has stays chosen. */
function renew(engine: Engine, holder: Holder, source: Source, changedBy: readonly Field[]) {
  const { fields } = engine
  if (changedBy.length === 0) return
  const why = { act: fields.presentCause().act, fields: changedBy, isWaiting: true }
  fields.change(() => {
    if (!holder.side) fields.suspend(holder.field)
    engine.holdSubmit(load(engine, holder, source))
  }, why)
}

/** Reads a list anew in another language. What followed from it has happened, and may have been typed over. */
export function reread(engine: Engine, holder: Holder) {
  const source = engine.sources.get(keyOf(holder))
  const read = engine.toldLists.get(keyOf(holder))
  if (source) engine.holdSubmit(ask(engine, holder, source, true))
  else if (read) offer(engine, holder, read())
}

/** Asks again for what could not be had: the list, or what its choice brings into other fields. */
export function reload(engine: Engine, holder: Holder) {
  const { errands, fields, sources } = engine
  const { field, side } = holder
  const source = sources.get(keyOf(holder))
  if (!engine.isOpen()) return
  fields.change(() => {
    fields.write(field, { error: undefined })
    if (!side && field.options.bindStatus === 'failed') errands.get(field)?.again()
    else if (source) engine.holdSubmit(load(engine, holder, source))
  })
}

/** Nobody hears the answers that are still to come. Whoever opens the form again asks anew. */
export function stopLoading(engine: Engine) {
  const { fields } = engine
  const isWaiting = (field: Field) =>
    field.options.bindStatus === 'loading' ||
    behind(engine, field).some((target) => target.options.status === 'loading')
  fields.all.filter(isWaiting).forEach((field) => {
    field.followed = ''
  })
  fields.change(() => {
    for (const field of fields.all) {
      if (field.options.bindStatus === 'loading') fields.write(field, { bindStatus: undefined })
      for (const holder of holdersOf(field)) {
        if (listOf(holder).status === 'loading') writeList(engine, holder, { status: undefined })
      }
    }
  })
}

/** Whether other fields would be sent without what belongs to a choice, because an answer could not be had. */
export const isIncomplete = ({ sources }: Engine, field: Field) =>
  field.isShown &&
  (field.options.bindStatus === 'failed' ||
    (field.options.status === 'failed' && sources.get(keyOf({ field }))?.isNeeded?.() === true))

/** Asks again for what a choice or an amount would be sent without, and for the wallets to choose from. */
export function reloadIncomplete(engine: Engine) {
  const shown = engine.fields.all.filter(({ isShown }) => isShown)
  const lacksList = (holder: Holder) =>
    holder.side ? listOf(holder).status === 'failed' : isIncomplete(engine, holder.field)
  shown
    .flatMap(holdersOf)
    .filter(lacksList)
    .forEach((holder) => reload(engine, holder))
  shown.filter(({ options }) => lacksRate(options)).forEach((field) => askForRate(engine, field))
}
