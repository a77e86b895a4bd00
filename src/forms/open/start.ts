/*
 * Starts what a field loads by itself: wallets, a list, a suggested balance or a conversion
 * lookup, depending on its type. A list comes from the first source that applies, in the order
 * bank call, user's account, and choice that the page already brings. The calls run on without
 * being awaited, and their results reach the field through the engine and the list functions.
 */
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { judge } from '@/network/judge'
import { loadWallets, offerBalance } from './balances'
import { shownItem } from '../page/choiceItems'
import { findChoice, isChosen } from '../page/choices'
import type { Engine } from './engine'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { ownCall } from '../request/listCalls'
import { offeredItems } from './listHolder'
import { load, offer, take } from './lists'
import { ACCOUNT, parseListResponse } from '../page/parseListResponse'
import { userAccount } from '../page/userAccount'

/** Whether the field asks the bank for its list. Some types do so only where the page brings none. */
function loadsList({ input_type, options }: Field) {
  if (options.externalURL?.URL === undefined) return false
  if (input_type === 'listView') return options.isExternal === true
  // A `select` with a URL asks the bank even if the page brings options, while a radio with two
  // options of its own keeps those.
  return input_type === 'select' || !options.options?.length
}

function startList(engine: Engine, field: Field) {
  const { options, configured } = field
  const { externalURL = {}, type, responseBindFrom, status, selectedValue } = options
  // Makes a repeated start harmless: a list that is loading or ready isn't asked for again.
  if (status === 'loading' || status === 'ready') return
  if (loadsList(field)) {
    const call = () => ownCall(externalURL, engine.fields.valueOf)
    // Reads the options when the answer is parsed, since they may have been replaced after the
    // call began.
    const parse = (answer: unknown) => parseListResponse(answer, field.options.externalURL, { type })
    return void load(engine, { field }, { call, parse })
  }
  if (responseBindFrom === ACCOUNT) {
    const account = userAccount()
    if (!judge(account, { isList: true }).accepted) return
    const source = { ...externalURL, listKey: ACCOUNT }
    return offer(engine, { field }, parseListResponse(account, source, { accountOptions: configured.options }))
  }
  // A choice that the field already has wins over the bound value. An empty bound value is looked
  // up in an empty list, so it can't match an item whose own value is empty.
  const bound = responseBindFrom && getValueUsingKey(responseBindFrom, engine.savedData())
  const chosen = isChosen(selectedValue)
    ? shownItem(selectedValue, options, engine.savedData())
    : findChoice(isEmpty(bound) ? [] : offeredItems(engine, { field }), bound)
  // Other fields may hang on a choice that came with the page.
  if (chosen && inputTypes[field.input_type].holds === 'choice') take(engine, field, chosen, false)
}

/** The conversion lookup only decides whether a result shows. */
function askForConversion(engine: Engine, field: Field) {
  const { conversionURL } = field.options
  if (conversionURL === undefined) return
  void engine.askOnce({ url: `users/${conversionURL}`, method: 'GET' }, ({ isAccepted }) => {
    // An accepted answer changes nothing. After a refusal the "=" is removed.
    if (!isAccepted) engine.fields.write(field, { separator: undefined })
  })
}

/** What a field asks for by itself, once it is on the screen. */
export function start(engine: Engine, field: Field) {
  const { input_type, options } = field
  // Comes before the test of `holds`, so a wallet never gets to `startList`.
  if (input_type === 'wallet-widget') loadWallets(engine, field)
  else if (inputTypes[input_type].holds) startList(engine, field)
  else if (inputTypes[input_type].isTyped) {
    offerBalance(engine, field)
    if (options.separator === '=') askForConversion(engine, field)
  }
}
