import { BankTypes } from '@/core/constants'
import { isRecord, merge, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { sameValue } from '@/forms/page/choices'
import { isAsked } from '@/forms/page/fieldToSend'
import { isHidden } from '@/forms/page/isHidden'
import { requestKey } from '@/forms/page/requestKey'
import type { FormSubmitPayload, OpenField, ReadField, SavedData } from '@/forms/page/types'
import { readDisplayValues } from '@/forms/request/readDisplayValues'
import { fieldsToSend } from '@/forms/request/fieldsToSend'
import { addedAmounts } from '../receipt/addedAmounts'
import { callerValues } from './callerValues'
import { isLabel, requestNamesOf } from './formFields'
import type { PaymentFlags } from './getFlowConfiguration'
import { holdsIdempotencyKey, IDEMPOTENCY_KEY } from './idempotencyKey'
import { isQuantityIncluded, amountsNotAdded } from './paidAmounts'
import { paysNothing } from './paymentSteps'
import type { PaymentPage, Transaction } from './types'
import { withUnknownAmount } from './unknownAmount'

/** The user who pays, and the values that the previous screen adds to the form. */
export type Sender = Readonly<{
  userIdentifier: string
  /** Its `data` is added to the request. Values of the form take precedence. */
  request?: SavedData
  /** They take precedence over the values of the form that neither the user nor a lookup has filled in. */
  details?: SavedData
  /** A number if the payment belongs to an account at a bank. */
  bankType?: unknown
  /** The name of that bank, unless a visible field has one. */
  extraParam?: unknown
  /** The idempotency key of this payment. */
  requestTransactionId?: string
}>

/** Returns the wallet that pays: the page's last entry that matches a value of the request, or else the main wallet. */
const payingWallet = ({ wallets }: PaymentFlags, request: SavedData) =>
  (wallets.enabled &&
    wallets.list?.findLast(({ field = '', value }) => value !== undefined && readOwn(request, field) === value)
      ?.externalId) ||
  'EMONEY'

/** The values of the visible fields. A switch that the user hasn't touched is off. */
const fieldValuesOf = (sentFields: readonly ReadField[]): SavedData =>
  Object.fromEntries(
    sentFields
      .filter((field) => !isHidden(field) && !isLabel(field))
      .map(({ input_type, options: { name = '', updatedValue } }) =>
        isEmpty(updatedValue) ? [name, input_type === 'switch' ? false : undefined] : [name, updatedValue],
      ),
  )

/**
 * Adds the user and the other side of the payment. On a page for agents who serve a customer (`switchMobile`), the bank
 * gets the two the other way round: `switched` has these values.
 */
function addBothSides(
  data: SavedData,
  form: FormSubmitPayload,
  { switchMobile }: PaymentFlags,
  sender: Sender,
): Pick<Transaction, 'request' | 'switched'> {
  const { userIdentifier, bankType, extraParam } = sender
  const isOfBank = typeof bankType === 'number' && bankType !== BankTypes.meter_beneficiary && !isEmpty(extraParam)
  const isShown = (field: OpenField) =>
    field.isVisible && (isAsked(field) || (!isHidden(field) && !isEmpty(field.options.updatedValue)))
  const shownNames = form.fields.filter(isShown).flatMap(requestNamesOf)
  const request = {
    ...data,
    userIdentifier,
    ...(isOfBank && !shownNames.includes('bankName') && { bankName: extraParam }),
  }
  const counterpartNames = ['mobile', 'toUser'].filter((name) => Object.hasOwn(data, name))
  const counterpart = counterpartNames.find((name) => !isEmpty(data[name])) ?? counterpartNames[0]
  if (counterpart === undefined) return { request }
  const other = data[counterpart]
  // An account at a bank belongs to the user, unless the form shows whose it is.
  const isOwnAccount = isOfBank && !shownNames.includes(counterpart)
  if (!switchMobile) return { request: isOwnAccount ? { ...request, [counterpart]: userIdentifier } : request }
  return { request, switched: { userIdentifier: other, [counterpart]: isOwnAccount ? other : userIdentifier } }
}

/** Replaces idempotency keys that come from an earlier payment, the previous screen or a QR code with the payment's own. */
function withIdempotencyKey(
  data: SavedData,
  fields: FormSubmitPayload['fields'],
  { requestTransactionId }: Sender,
): SavedData {
  const names = fields
    .filter((field) => field.isVisible && holdsIdempotencyKey(field))
    .map(({ options }) => requestKey(options.name ?? ''))
  const keyNames = [IDEMPOTENCY_KEY, ...names].filter((name) => Object.hasOwn(data, name))
  return { ...data, ...Object.fromEntries(keyNames.map((name) => [name, requestTransactionId])) }
}

/** Those of the `displayValues` that have stars in place of some characters. A number that the user types has none. */
const maskedValues = (sentFields: readonly ReadField[], displayValues: SavedData): SavedData =>
  Object.fromEntries(
    sentFields
      .filter(({ options }) => options.displayAsMask?.enabled)
      .map(({ options }) => requestKey(options.name ?? ''))
      .filter((name) => !isEmpty(displayValues[name]))
      .map((name) => [name, displayValues[name]]),
  )

/** Builds the request from the form and the previous screen's details, and adds both sides. */
function readForm(form: FormSubmitPayload, flow: PaymentFlags, sender: Sender) {
  return addBothSides({ ...form.request, ...callerValues(sender.details, form) }, form, flow, sender)
}

/** Starts a payment with the values of the submitted form, or without a form. */
export function startTransaction(
  payload: FormSubmitPayload | undefined,
  page: PaymentPage,
  sender: Sender,
): Transaction {
  const { flow, confirm_configuration, receipt_configuration } = page
  const fields = payload?.fields ?? []
  const sentFields = fieldsToSend(fields)
  const { userIdentifier, request: callerRequest } = sender
  const callerData = isRecord(callerRequest?.data) ? callerRequest.data : {}
  const submitted = payload && readForm(payload, flow, sender)
  const data = submitted
    ? merge(callerValues(callerData, payload), submitted.request)
    : { userIdentifier, ...callerData }
  const started = {
    fieldValues: fieldValuesOf(sentFields),
    isDelete: payload?.isDelete,
    startsWithOtp: payload?.customCall,
  }
  const marked = paysNothing(page, { ...started, request: data }) ? data : withUnknownAmount(data, fields)
  const request = withIdempotencyKey(marked, fields, sender)
  // Receipts leave out hidden fields. But a value that the previous screen has added is sent, so the receipt shows it.
  const hidden = Object.entries(payload?.hiddenRequest ?? {}).filter(([name]) => !Object.hasOwn(request, name))
  // The stars of a label belong to its own value. If the previous screen has replaced that, the user has to see the new one.
  function isOwnValue({ options }: ReadField) {
    const key = requestKey(options.name ?? '')
    return sameValue(readOwn(payload?.request, key), readOwn(request, key))
  }
  const displayValues = readDisplayValues(sentFields.filter((field) => !isLabel(field) || isOwnValue(field)))
  const sent = { request, displayValues, hiddenRequest: Object.fromEntries(hidden) }
  return {
    ...started,
    ...sent,
    maskedValues: maskedValues(sentFields, displayValues),
    switched: submitted?.switched,
    isQuantityIncluded: isQuantityIncluded(sentFields),
    addedAmounts: addedAmounts([confirm_configuration, receipt_configuration], sent, amountsNotAdded(sentFields)),
    requestTransactionId: sender.requestTransactionId,
    transactionId: '',
    walletId: payingWallet(flow, request),
    charges: { fees: '0', discount: '0' },
  }
}
