import { BankTypes } from '@/core/constants'
import { isRecord, merge, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { isHidden } from '@/forms/page/isHidden'
import { requestKey } from '@/forms/page/requestKey'
import type { FormSubmitPayload, ReadField, SavedData } from '@/forms/page/types'
import { readDisplayValues } from '@/forms/request/readDisplayValues'
import { fieldsToSend } from '@/forms/request/fieldsToSend'
import { addedAmounts } from '../receipt/addedAmounts'
import { bankIn, broughtBy } from './broughtBy'
import { isLabel, namesAsked, readWithout } from './formFields'
import type { PaymentFlags } from './getFlowConfiguration'
import { holdsOwnId, OWN_ID } from './ownId'
import { isPriceOfAll, notAdded } from './paidAmounts'
import type { PaymentPage, Transaction } from './types'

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
const walletOf = ({ wallets }: PaymentFlags, request: SavedData) =>
  (wallets.enabled &&
    wallets.list?.findLast(({ field = '', value }) => value !== undefined && readOwn(request, field) === value)
      ?.externalId) ||
  'EMONEY'

/** What stands in the fields in sight. A switch that nobody has touched is off. */
const heldIn = (said: readonly ReadField[]): SavedData =>
  Object.fromEntries(
    said
      .filter((field) => !isHidden(field) && !isLabel(field))
      .map(({ input_type, options: { name = '', updatedValue } }) =>
        isEmpty(updatedValue) ? [name, input_type === 'switch' ? false : undefined] : [name, updatedValue],
      ),
  )

/** Names both sides as the bank wants them. */
function namePeople(
  data: SavedData,
  form: FormSubmitPayload,
  { switchMobile }: PaymentFlags,
  sender: Sender,
): Pick<Transaction, 'request' | 'switched'> {
  const { userIdentifier: own, bankType, extraParam } = sender
  const isOfBank = typeof bankType === 'number' && bankType !== BankTypes.meter_beneficiary
  const bankName = isOfBank ? bankIn(form.fields, extraParam) : undefined
  const seen = [...Object.keys(readWithout(isHidden, form)), ...namesAsked(form)]
  const request = {
    ...data,
    userIdentifier: own,
    ...(bankName && !seen.includes('bankName') && { bankName }),
  }
  const sides = ['mobile', 'toUser'].filter((name) => Object.hasOwn(data, name))
  const counterpart = sides.find((name) => !isEmpty(data[name])) ?? sides[0]
  if (counterpart === undefined) return { request }
  const other = data[counterpart]
  const isOwnAccount = bankName !== undefined && !seen.includes(counterpart)
  if (!switchMobile) return { request: isOwnAccount ? { ...request, [counterpart]: own } : request }
  return { request, switched: { userIdentifier: other, [counterpart]: isOwnAccount ? other : own } }
}

/** No earlier payment, caller or code brings its own id along. */
function withOwnId(data: SavedData, fields: FormSubmitPayload['fields'], { requestTransactionId }: Sender): SavedData {
  const names = fields
    .filter((field) => field.isVisible && holdsOwnId(field))
    .map(({ options }) => requestKey(options.name ?? ''))
  const held = [OWN_ID, ...names].filter((name) => Object.hasOwn(data, name))
  return { ...data, ...Object.fromEntries(held.map((name) => [name, requestTransactionId])) }
}

/** What the form sends, and the names of both sides. */
function readForm(form: FormSubmitPayload, flow: PaymentFlags, sender: Sender) {
  const typed = readWithout((field) => isHidden(field) || isLabel(field), form)
  const known = { ...form.request, ...broughtBy(sender.details, form, typed), ...typed }
  return namePeople(known, form, flow, sender)
}

/** A new payment with what the form sent, or without a form. */
export function startTransaction(
  payload: FormSubmitPayload | undefined,
  page: PaymentPage,
  sender: Sender,
): Transaction {
  const { flow, confirm_configuration, receipt_configuration } = page
  const fields = payload?.fields ?? []
  const said = fieldsToSend(fields)
  const { userIdentifier, request: opened } = sender
  const given = isRecord(opened?.data) ? opened.data : {}
  const typed = payload && readForm(payload, flow, sender)
  const data = typed ? merge(broughtBy(given, payload, typed.request), typed.request) : { userIdentifier, ...given }
  const request = withOwnId(data, fields, sender)
  // What goes out after all, because the screen was opened with it, has its line.
  const hidden = Object.entries(payload?.hiddenRequest ?? {}).filter(([name]) => !Object.hasOwn(request, name))
  const sent = { request, displayValues: readDisplayValues(said), hiddenRequest: Object.fromEntries(hidden) }
  return {
    ...sent,
    switched: typed?.switched,
    held: heldIn(said),
    isQuantityIncluded: isPriceOfAll(said),
    added: addedAmounts([confirm_configuration, receipt_configuration], sent, notAdded(said)),
    requestTransactionId: sender.requestTransactionId,
    isDelete: payload?.isDelete,
    startsWithCode: payload?.customCall,
    transactionId: '',
    walletId: walletOf(flow, request),
    charges: { fees: '0', discount: '0' },
  }
}
