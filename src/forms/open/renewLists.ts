import { isEmpty } from '@/core/values/validators'
import { renewValidations } from './remoteValidation'
import type { Engine } from './engine'
import type { Field } from './field'
import { listOwnersOf } from './listOwner'
import type { ListOwner } from './listOwner'
import { ask, listOwnerKey, loadList } from './lists'

/** Whoever has taken back their choice, such as a saved payee, needs no list for it. */
const isCleared = ({ values: { user } }: Field) => user !== undefined && isEmpty(user.value)

/**
 * Records of the bank have changed, such as a saved payee's number, so all that the page was told of them is asked for
 * again. What the user has typed over it since stays.
 */
async function askAgain(engine: Engine) {
  const { errands, fields, isOpen, sources } = engine
  const askForList = (holder: ListOwner) => {
    const source = sources.get(listOwnerKey(holder))
    if (!source) return []
    // Without the list, nobody knows whether the chosen record is still the same. A default goes with its list.
    const wasChosen = source.isNeeded?.() === true || !isEmpty(holder.field.options.updatedValue)
    const isNeeded = () => wasChosen && !isCleared(holder.field)
    return holder.side ? loadList(engine, holder, source) : ask(engine, holder, { ...source, isNeeded })
  }
  const answers = fields.batch(() => [
    ...fields.all.flatMap(listOwnersOf).flatMap(askForList),
    ...renewValidations(engine),
  ])
  await Promise.all(answers)
  // They may be told what the new list says of the choice.
  if (isOpen()) fields.batch(() => errands.forEach(({ renew }) => renew(true)))
}

/** Asks again for all lists, if records have changed since they were asked for. */
export function renewLists(engine: Engine) {
  if (!engine.isOpen() || !engine.hasNewRecords()) return
  engine.refreshLookups()
  engine.holdSubmit(askAgain(engine))
}
