import { Receipt } from '../constants'
import { asText } from '../values/convert'
import type { UiColor } from '../theme/uiColors'
import { readOwn } from '../values/objects'
import { isEmpty } from '../values/validators'

const { PENDING, SUCCESS, FAILED, REVERSED, ROLLBACK, REJECTED, EXPIRED, APPROVED } = Receipt.StatusDetailed

/** How a payment has ended, or that nobody knows yet. */
export type PaymentStatus = 'success' | 'failed' | 'pending'

type StatusIcon = 'IC_CHECKMARK' | 'IC_CANCEL' | 'IC_ALERT' | 'IC_REVERSED' | 'IC_Refund' | 'SEARCH_ICON'

/** How a payment or request that has come this far is drawn and called. */
export type Status = Readonly<{
  /** Of a line in a list. */
  icon: StatusIcon
  iconColor: UiColor
  /** Of the word on a receipt. */
  color: UiColor
  /** Key of the word. Only the bank may have a text for it. */
  text: string
  /** One of `Receipt.StatusDetailed`, which decides what can be done with the receipt; NaN for none. */
  detailed: number
  /** What it says of a payment that was just made, if anything. */
  payment?: PaymentStatus
}>

type Look = Pick<Status, 'icon' | 'iconColor' | 'color'>
const done: Look = { icon: 'IC_CHECKMARK', iconColor: 'accentText', color: 'accentText' }
const failed: Look = { icon: 'IC_CANCEL', iconColor: 'moneyOut', color: 'moneyOut' }
const late: Look = { icon: 'IC_ALERT', iconColor: 'pending', color: 'pending' }
const returned: Look = { icon: 'IC_REVERSED', iconColor: 'accentText', color: 'accentText' }
const neutral: Look = { icon: 'IC_ALERT', iconColor: 'textMuted', color: 'accentText' }

const waiting = {
  ...neutral,
  color: 'pending',
  text: 'passbook.pending',
  detailed: PENDING,
  payment: 'pending',
} as const
const refused = { ...neutral, color: 'moneyOut', payment: 'failed' } as const

/** By the bank's words, in small letters. */
const statuses: Readonly<Record<string, Status>> = {
  success: { ...done, text: 'common.successful', detailed: SUCCESS, payment: 'success' },
  failed: { ...failed, text: 'common.failed', detailed: FAILED, payment: 'failed' },
  pending: { ...late, text: 'passbook.pending', detailed: PENDING, payment: 'pending' },
  reversed: { ...returned, text: 'common.reversed', detailed: REVERSED, payment: 'failed' },
  rollback: { ...returned, text: 'common.rollback', detailed: ROLLBACK, payment: 'failed' },
  refunded: { ...returned, icon: 'IC_Refund', text: 'passbook.Refunded', detailed: NaN },
  'fully refunded': { ...done, text: 'passbook.Fully Refunded', detailed: NaN },
  processed: waiting,
  waiting_for_approval: waiting,
  csr_waiting_for_approval: waiting,
  approved: { ...neutral, text: 'passbook.requestApprove', detailed: APPROVED, payment: 'success' },
  rejected: { ...refused, text: 'passbook.requestReject', detailed: REJECTED },
  expired_request: { ...refused, text: 'passbook.requestExpired', detailed: EXPIRED },
}

/** The bank counts the same words in three ways. */
const numbers = {
  /** `responseCode` of an answer, and `Receipt.Status`. */
  answer: ['success', 'failed', 'pending'],
  /** The status of a record: `Receipt.StatusDetailed`. */
  record: ['pending', 'success', 'failed', 'reversed', 'rollback', 'rejected', 'expired_request', 'approved'],
  /** The status of a request to pay. */
  request: ['', 'waiting_for_approval', 'approved', 'rejected'],
} as const

/** A number may come as a text, and a word in any letter case. */
function findStatus(value: unknown, kind: keyof typeof numbers) {
  const word = asText(value ?? '')
    .trim()
    .toLowerCase()
  const name = /^\d+$/.test(word) ? numbers[kind][Number(word)] : word
  return readOwn(statuses, name ?? '') as Status | undefined
}

const statusBy =
  (kind: 'record' | 'request') =>
  (value: unknown): Status => {
    const name = asText(value ?? '')
    return findStatus(value, kind) ?? { ...neutral, text: `passbook.${name}`, detailed: parseInt(name) }
  }

/** Of a record, such as a line of the history. Any other word has its text, if there is one, under the word itself. */
export const statusOf = statusBy('record')
export const statusOfRequest = statusBy('request')

/** A payment that failed, waits or was taken back must not look like the others of its service. */
export function standsOut(word: unknown) {
  const { detailed } = statusOf(word)
  return detailed !== SUCCESS && !Number.isNaN(detailed)
}

/** The pictures of some lists have numbers of their own. */
const looks: readonly Look[] = [late, done, failed, { ...done, icon: 'SEARCH_ICON' }]

/** Nothing for a code that means nothing. */
export const lookOfCode = (code: unknown): Look | undefined => readOwn(looks, asText(code)) as Look | undefined

/** What a word or a code of an answer says of a payment, if anything. */
export const readPaymentStatus = (value: unknown): PaymentStatus | undefined => findStatus(value, 'answer')?.payment

/**
 * How a payment has ended, by the bank's answer to it. A code that nobody knows is no refusal: the money may have moved.
 * An answer without one is: if that left any doubt, `src/network/answer.ts` has called it pending.
 */
export const paymentStatusOf = ({ responseCode }: Readonly<{ responseCode?: unknown }>): PaymentStatus =>
  isEmpty(responseCode) ? 'failed' : (readPaymentStatus(responseCode) ?? 'pending')

/** The same, but for a success that the answer calls something else at another place: then nobody knows. */
export const confirmedStatus = (status: PaymentStatus, told: unknown): PaymentStatus =>
  status === 'success' && (readPaymentStatus(told) ?? status) !== status ? 'pending' : status
