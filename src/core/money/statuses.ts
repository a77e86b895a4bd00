import { Receipt } from '../constants'
import { asText } from '../values/convert'
import type { UiColor } from '../theme/uiColors'
import { readOwn } from '../values/objects'
import { isEmpty } from '../values/validators'

const { PENDING, SUCCESS, FAILED, REVERSED, ROLLBACK, REJECTED, EXPIRED, APPROVED } = Receipt.StatusDetailed

/** `pending` also stands for an unknown result. */
export type PaymentStatus = 'success' | 'failed' | 'pending'

type StatusIcon = 'IC_CHECKMARK' | 'IC_CANCEL' | 'IC_ALERT' | 'IC_REVERSED' | 'IC_Refund' | 'SEARCH_ICON'

/** The icon, the colours and the name of a status. */
export type Status = Readonly<{
  /** Of a line in a list. */
  icon: StatusIcon
  iconColor: UiColor
  /** Of the word on a receipt. */
  color: UiColor
  /** Key of the word. Its text may only exist in the bank's text table. */
  text: string
  /** One of `Receipt.StatusDetailed`, which decides what the receipt offers; NaN for none. */
  detailed: number
  /** The result of a new payment whose answer has this status, if it means one. */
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

/** By the bank's words, in lower case. */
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

/** The bank has three numberings for the same words. */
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

/** The status of a record, such as a line of the history. The text key of an unknown word contains the word itself. */
export const statusOf = statusBy('record')
export const statusOfRequest = statusBy('request')

/** Whether a list must mark the payment, because it failed, is pending or was reversed. */
export function standsOut(word: unknown) {
  const { detailed } = statusOf(word)
  return detailed !== SUCCESS && !Number.isNaN(detailed)
}

type NamedLook = Look & Partial<Pick<Status, 'text'>>

/** Some lists have status codes of their own for their icons. The last one has no name. */
const looks: readonly NamedLook[] = [...[0, 1, 2].map(statusOf), { ...done, icon: 'SEARCH_ICON' }]

/** `undefined` for an unknown code. */
export const lookOfCode = (code: unknown) => readOwn(looks, asText(code)) as NamedLook | undefined

/** The payment's result by a word or a code of an answer; `undefined` for an unknown one. */
export const readPaymentStatus = (value: unknown): PaymentStatus | undefined => findStatus(value, 'answer')?.payment

/**
 * The payment's result by the bank's answer. An unknown response code counts as pending: the money may have moved. A
 * missing one counts as failed, since `src/network/answer.ts` has already written "pending" where there is a doubt.
 */
export const paymentStatusOf = ({ responseCode }: Readonly<{ responseCode?: unknown }>): PaymentStatus =>
  isEmpty(responseCode) ? 'failed' : (readPaymentStatus(responseCode) ?? 'pending')

/** Changes a success to pending if another part of the answer contradicts it. */
export const confirmedStatus = (status: PaymentStatus, otherStatus: unknown): PaymentStatus =>
  status === 'success' && (readPaymentStatus(otherStatus) ?? status) !== status ? 'pending' : status
