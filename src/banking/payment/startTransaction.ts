import { BankTypes } from '@/core/constants'
import { readText } from '@/core/values/readers'
import { isRecord, readOwn } from '@/core/values/objects'
import type { FormSubmitPayload, SavedData } from '@/forms/page/types'
import type { Flow } from './getFlowConfiguration'
import type { Transaction } from './types'

/** Whom the payment is made for, and what the screen adds to the form. */
export type Sender = Readonly<{
  userIdentifier: string
  /** `data` is the beginning of every request; the form wins. */
  request?: SavedData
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

/** Names both sides as the bank wants them. */
function withPeople(data: SavedData, { switchMobile }: Flow, sender: Sender): SavedData {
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
    ...(bankName && { bankName, ...(counterpart && { [counterpart]: userIdentifier }) }),
  }
}

/** A new payment with what the form sent, or without a form. */
export function startTransaction(payload: FormSubmitPayload | undefined, flow: Flow, sender: Sender): Transaction {
  const { userIdentifier, request } = sender
  const given = isRecord(request?.data) ? request.data : {}
  const data = payload
    ? merge(given, withPeople({ ...payload.request, ...sender.details }, flow, sender))
    : { userIdentifier, ...given }
  return {
    request: data,
    hiddenRequest: payload?.hiddenRequest ?? {},
    isDelete: payload?.isDelete,
    transactionId: '',
    walletId: walletOf(flow, data),
    charges: { fees: '0', discount: '0' },
  }
}
