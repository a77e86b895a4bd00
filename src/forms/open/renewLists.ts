import { renewValidations } from './remoteValidation'
import type { Engine } from './engine'
import { listOwnersOf } from './listOwner'

/**
 * Asks again for everything that the bank has sent to the page, since its records have changed, such as a saved payee's
 * number. What the user has typed over it stays.
 */
async function renewAll(engine: Engine) {
  const { fields, isOpen, lookups } = engine
  const answers = fields.batch(() => [
    ...fields.all.flatMap(listOwnersOf).map(({ field, side }) => lookups.get(field, side)?.refresh?.()),
    ...renewValidations(engine),
  ])
  await Promise.all(answers)
  // The new lists may change what is sent for these.
  if (isOpen()) fields.batch(() => fields.all.forEach((field) => lookups.get(field, 'values')?.refresh?.()))
}

/** Asks again for all lists, if records have changed since they were asked for. */
export function renewLists(engine: Engine) {
  if (!engine.isOpen() || !engine.hasNewRecords()) return
  engine.refreshLookups()
  engine.holdSubmit(renewAll(engine))
}
