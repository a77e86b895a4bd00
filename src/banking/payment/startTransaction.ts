import { BankTypes } from '@/core/constants'
import { readText } from '@/core/values/readers'
import { isRecord, merge, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { inputTypes } from '@/forms/page/inputTypes'
import { isAmount } from '@/forms/page/inputs/text'
import { isHidden } from '@/forms/page/isHidden'
import { requestKey } from '@/forms/page/requestKey'
import { isAsked } from '@/forms/page/speakerOf'
import type { FormSubmitPayload, OpenField, SavedData } from '@/forms/page/types'
import { convertedAmount } from '@/forms/request/convertedAmount'
import { readWords } from '@/forms/request/readWords'
import type { Flow } from './getFlowConfiguration'
import { holdsOwnId, OWN_ID } from './ownId'
import type { Transaction } from './types'

/** Whom the payment is made for, and what the screen adds to the form. */
export type Sender = Readonly<{
  userIdentifier: string
  /** `data` is the beginning of every request; the form wins. */
  request?: SavedData
  /** They win over the page's hidden fields and labels, but not over what the user has given there. */
  details?: SavedData
  bankType?: unknown
  /** Name of the bank that `bankType` is about, unless a field in sight names one. */
  extraParam?: unknown
  /** The id of this payment. */
  requestTransactionId?: string
}>

/** The wallet that the last fitting entry names. */
const walletOf = ({ wallets }: Flow, request: SavedData) =>
  (wallets.enabled &&
    wallets.list?.findLast(({ field = '', value }) => value !== undefined && readOwn(request, field) === value)
      ?.externalId) ||
  'EMONEY'

/** It sends what it says, and as it says it: "Ks 1,000.00", or a number behind stars. */
const isLabel = ({ input_type }: OpenField) => inputTypes[input_type].show !== undefined

/** The fields that get the amount to which a value comes. */
const targetsOf = ({ options: { hiddenFieldName = '' } }: OpenField) =>
  hiddenFieldName.split('|').map((name) => name.trim())

/** The names of all that a field says: also of the amount that its value comes to, which may stand in a hidden field. */
function namesOf(field: OpenField) {
  const { name = '', updatedValue } = field.options
  const amounts = [...targetsOf(field), ...(field.input_type === 'text-conversion' ? ['amount'] : [])]
  const names = [name.trim(), ...(isEmpty(updatedValue) ? [] : amounts)]
  return [...names, ...names.map(requestKey)]
}

/** What the form sends, without that which only these fields say. */
function readWithout(isLeftOut: (field: OpenField) => boolean, { request, fields }: FormSubmitPayload): SavedData {
  const sent = fields.filter(({ isShown }) => isShown)
  const kept = sent.filter((field) => !isLeftOut(field)).flatMap(namesOf)
  const leftOut = sent.filter(isLeftOut).flatMap(namesOf)
  return Object.fromEntries(Object.entries(request).filter(([name]) => kept.includes(name) || !leftOut.includes(name)))
}

/** Whether a count on the page has put the price of all pieces into the amount, maybe by way of another currency. */
function isPriceOfAll(fields: readonly OpenField[]) {
  const sent = fields.filter(({ isShown }) => isShown)
  const isPriced = (field: OpenField, passed: readonly OpenField[] = []): boolean =>
    requestKey(field.options.name ?? '') === 'amount' ||
    convertedAmount(field, sent).amount !== undefined ||
    sent.some(
      (target) =>
        !passed.includes(target) &&
        targetsOf(field).includes(target.options.name ?? '') &&
        isPriced(target, [...passed, target]),
    )
  return sent.some((field) => field.input_type === 'quantity' && isPriced(field, [field]))
}

/**
 * Amounts that cost nothing more: what a label says, what is paid as another amount to which it comes, and what else the page
 * sends of a chosen amount, such as its label.
 */
const notAdded = (fields: readonly OpenField[]) =>
  fields
    .filter(({ isShown }) => isShown)
    .flatMap((field) => {
      const { name = '', hiddenFieldName, convertedValue } = field.options
      const key = requestKey(name)
      const isConverted =
        field.input_type === 'text-conversion' || (hiddenFieldName !== undefined && !isEmpty(convertedValue))
      if (isLabel(field) || isConverted) return [key]
      const said = isAmount(key) ? inputTypes[field.input_type].entries?.(field.options, key) : undefined
      return Object.keys(said ?? {}).filter((one) => one !== key)
    })

const namesAsked = ({ fields }: FormSubmitPayload): readonly string[] =>
  fields.filter((field) => field.isShown && isAsked(field)).map(({ options }) => requestKey(options.name ?? ''))

const without = (names: readonly string[], data: SavedData = {}): SavedData =>
  Object.fromEntries(Object.entries(data).filter(([name]) => !names.includes(name)))

/** What else was sent of a choice goes with its value: the name of another payee must not stand for the page's number. */
const labelsOf = (names: readonly string[]) => names.flatMap((name) => [`${name}Label`, `${name}Data`])

/** What a caller has brought along of all that the form leaves open. */
function leftOpen(form: FormSubmitPayload, said: SavedData, data: SavedData | undefined) {
  const asked = namesAsked(form)
  return without([...asked, ...labelsOf([...asked, ...Object.keys(said)])], data)
}

/** Names both sides as the bank wants them. */
function namePeople(
  data: SavedData,
  form: FormSubmitPayload,
  { switchMobile }: Flow,
  sender: Sender,
): Pick<Transaction, 'request' | 'switched'> {
  const { userIdentifier: own, bankType, extraParam } = sender
  const isOfBank = typeof bankType === 'number' && bankType !== BankTypes.meter_beneficiary
  const bankName = isOfBank ? readText(extraParam) : undefined
  const seen = [...Object.keys(readWithout(isHidden, form)), ...namesAsked(form)]
  const request = {
    ...data,
    userIdentifier: own,
    ...(bankName && !seen.includes('bankName') && { bankName }),
  }
  const counterpart = ['mobile', 'toUser'].find((name) => Object.hasOwn(data, name))
  if (counterpart === undefined) return { request }
  const other = data[counterpart]
  const isOwnAccount = bankName !== undefined && !seen.includes(counterpart)
  if (!switchMobile) return { request: isOwnAccount ? { ...request, [counterpart]: own } : request }
  return { request, switched: { userIdentifier: other, [counterpart]: isOwnAccount ? other : own } }
}

/** No earlier payment, caller or code brings its own id along. */
function withOwnId(data: SavedData, fields: FormSubmitPayload['fields'], { requestTransactionId }: Sender): SavedData {
  const names = fields
    .filter((field) => field.isShown && holdsOwnId(field))
    .map(({ options }) => requestKey(options.name ?? ''))
  const held = [OWN_ID, ...names].filter((name) => Object.hasOwn(data, name))
  return { ...data, ...Object.fromEntries(held.map((name) => [name, requestTransactionId])) }
}

/** What the form sends, and the names of both sides. */
function readForm(form: FormSubmitPayload, flow: Flow, sender: Sender) {
  const typed = readWithout((field) => isHidden(field) || isLabel(field), form)
  const known = { ...form.request, ...leftOpen(form, typed, sender.details), ...typed }
  return namePeople(known, form, flow, sender)
}

/** A new payment with what the form sent, or without a form. */
export function startTransaction(payload: FormSubmitPayload | undefined, flow: Flow, sender: Sender): Transaction {
  const { userIdentifier, request: opened } = sender
  const given = isRecord(opened?.data) ? opened.data : {}
  const typed = payload && readForm(payload, flow, sender)
  const data = typed ? merge(leftOpen(payload, typed.request, given), typed.request) : { userIdentifier, ...given }
  const request = withOwnId(data, payload?.fields ?? [], sender)
  return {
    request,
    switched: typed?.switched,
    ...(payload && {
      words: readWords(payload.fields),
      isPriceOfAll: isPriceOfAll(payload.fields),
      notAdded: notAdded(payload.fields),
    }),
    // What goes out after all, because the screen was opened with it, has its line.
    hiddenRequest: without(Object.keys(request), payload?.hiddenRequest),
    requestTransactionId: sender.requestTransactionId,
    isDelete: payload?.isDelete,
    transactionId: '',
    walletId: walletOf(flow, request),
    charges: { fees: '0', discount: '0' },
  }
}
