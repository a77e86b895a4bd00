import { BankTypes } from '@/core/constants'
import { readText } from '@/core/values/readers'
import { isRecord, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { inputTypes } from '@/forms/page/inputTypes'
import { requestKey } from '@/forms/page/requestKey'
import type { FormSubmitPayload, OpenField, SavedData } from '@/forms/page/types'
import { readWords } from '@/forms/request/readWords'
import type { Flow } from './getFlowConfiguration'
import type { Transaction } from './types'

/** Whom the payment is made for, and what the screen adds to the form. */
export type Sender = Readonly<{
  userIdentifier: string
  /** `data` is the beginning of every request; the form wins. */
  request?: SavedData
  /** They win over the page's hidden fields and labels, but not over what the user has given there. */
  details?: SavedData
  bankType?: unknown
  /** Name of the bank that `bankType` is about. */
  extraParam?: unknown
}>

/** Records within both are laid over each other, too. */
const merge = (below: SavedData, above: SavedData): SavedData =>
  Object.fromEntries(
    [...Object.entries(below), ...Object.entries(above)].map(([name, value]) => {
      const [lower, upper] = [readOwn(below, name), readOwn(above, name)]
      return [name, isRecord(lower) && isRecord(upper) ? merge(lower, upper) : value]
    }),
  )

/** The wallet that the last fitting entry names. */
const walletOf = ({ wallets }: Flow, request: SavedData) =>
  (wallets.enabled &&
    wallets.list?.findLast(({ field = '', value }) => value !== undefined && readOwn(request, field) === value)
      ?.externalId) ||
  'EMONEY'

const isHidden = ({ input_type, options: { type } }: OpenField) => input_type === 'hidden' || type === 'hidden'

/** It sends what it says, and as it says it: "Ks 1,000.00", or a number behind stars. */
const isLabel = ({ input_type }: OpenField) => inputTypes[input_type].show !== undefined

/** The names of all that a field says: also of the amount that its value comes to, which may stand in a hidden field. */
function namesOf({ input_type, options: { name = '', hiddenFieldName = '', updatedValue } }: OpenField) {
  const amounts = [...hiddenFieldName.split('|'), ...(input_type === 'text-conversion' ? ['amount'] : [])]
  const names = [name, ...(isEmpty(updatedValue) ? [] : amounts)].map((one) => one.trim())
  return [...names, ...names.map(requestKey)]
}

/** What the form sends, without that which only these fields say. */
function readWithout(isLeftOut: (field: OpenField) => boolean, { request, fields }: FormSubmitPayload): SavedData {
  const sent = fields.filter(({ isShown }) => isShown)
  const kept = sent.filter((field) => !isLeftOut(field)).flatMap(namesOf)
  const leftOut = sent.filter(isLeftOut).flatMap(namesOf)
  return Object.fromEntries(Object.entries(request).filter(([name]) => kept.includes(name) || !leftOut.includes(name)))
}

/** Whether a count on the page has put the price of all pieces into the amount. */
function isPriceOfAll(fields: readonly OpenField[]) {
  const sent = fields.filter(({ isShown }) => isShown)
  const priced = sent
    .filter(({ input_type }) => input_type === 'quantity')
    .flatMap(({ options: { hiddenFieldName = '' } }) => hiddenFieldName.split('|').map((name) => name.trim()))
  return sent.some(({ options: { name = '' } }) => requestKey(name) === 'amount' && priced.includes(name))
}

/** Names both sides as the bank wants them. A number that the user sees stays as it is. */
function withPeople(data: SavedData, seen: SavedData, { switchMobile }: Flow, sender: Sender): SavedData {
  const { userIdentifier: own, bankType, extraParam } = sender
  const counterpart = ['mobile', 'toUser'].find((name) => Object.hasOwn(data, name))
  const isSwitched = switchMobile && counterpart !== undefined
  const userIdentifier = isSwitched ? data[counterpart] : own
  const isOfBank = typeof bankType === 'number' && bankType !== BankTypes.meter_beneficiary
  const bankName = isOfBank ? readText(extraParam) : undefined
  return {
    ...data,
    userIdentifier,
    ...(isSwitched && { [counterpart]: own }),
    ...(bankName && { bankName }),
    ...(bankName && counterpart && !Object.hasOwn(seen, counterpart) && { [counterpart]: userIdentifier }),
  }
}

/** A new payment with what the form sent, or without a form. */
export function startTransaction(payload: FormSubmitPayload | undefined, flow: Flow, sender: Sender): Transaction {
  const { userIdentifier, request } = sender
  const given = isRecord(request?.data) ? request.data : {}
  function readForm(form: FormSubmitPayload) {
    const typed = readWithout((field) => isHidden(field) || isLabel(field), form)
    const known = { ...form.request, ...sender.details, ...typed }
    return merge(given, withPeople(known, readWithout(isHidden, form), flow, sender))
  }
  const data = payload ? readForm(payload) : { userIdentifier, ...given }
  return {
    request: data,
    ...(payload && { words: readWords(payload.fields), isPriceOfAll: isPriceOfAll(payload.fields) }),
    hiddenRequest: payload?.hiddenRequest ?? {},
    isDelete: payload?.isDelete,
    transactionId: '',
    walletId: walletOf(flow, data),
    charges: { fees: '0', discount: '0' },
  }
}
