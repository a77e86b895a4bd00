import { Receipt } from '../constants'
import { asText } from '../values/convert'
import type { Ink } from '../theme/inks'
import { readOwn } from '../values/objects'

const { PENDING, SUCCESS, FAILED, REVERSED, ROLLBACK, REJECTED, EXPIRED, APPROVED } = Receipt.StatusDetailed

type StatusIcon = 'IC_CHECKMARK' | 'IC_CANCEL' | 'IC_ALERT' | 'IC_REVERSED' | 'IC_Refund' | 'SEARCH_ICON'

/** How a payment or request that has come this far is drawn and called. */
export type Status = Readonly<{
  /** Of a line in a list. */
  icon: StatusIcon
  iconInk: Ink
  /** Of the word on a receipt. */
  ink: Ink
  /** Key of the word. Only the bank may have a text for it. */
  text: string
  /** One of `Receipt.StatusDetailed`, which decides what can be done with the receipt; NaN for none. */
  detailed: number
}>

type Look = Omit<Status, 'text' | 'detailed'>
const done: Look = { icon: 'IC_CHECKMARK', iconInk: 'tone', ink: 'tone' }
const failed: Look = { icon: 'IC_CANCEL', iconInk: 'moneyOut', ink: 'moneyOut' }
const late: Look = { icon: 'IC_ALERT', iconInk: 'late', ink: 'late' }
const returned: Look = { icon: 'IC_REVERSED', iconInk: 'tone', ink: 'tone' }
const neutral: Look = { icon: 'IC_ALERT', iconInk: 'quiet', ink: 'tone' }

const waiting: Status = { ...neutral, ink: 'late', text: 'passbook.pending', detailed: PENDING }
const refused = { ...neutral, ink: 'moneyOut' } as const

/** By the bank's words. */
const statuses: Readonly<Record<string, Partial<Status>>> = {
  Success: { ...done, text: 'common.successful', detailed: SUCCESS },
  Failed: { ...failed, text: 'common.failed', detailed: FAILED },
  Pending: { ...late, text: 'passbook.pending', detailed: PENDING },
  Reversed: { ...returned, text: 'common.reversed', detailed: REVERSED },
  Rollback: { ...returned, text: 'common.rollback', detailed: ROLLBACK },
  Refunded: { ...returned, icon: 'IC_Refund' },
  'Fully Refunded': done,
  PROCESSED: waiting,
  WAITING_FOR_APPROVAL: waiting,
  CSR_WAITING_FOR_APPROVAL: waiting,
  APPROVED: { text: 'passbook.requestApprove', detailed: APPROVED },
  REJECTED: { ...refused, text: 'passbook.requestReject', detailed: REJECTED },
  EXPIRED_REQUEST: { ...refused, text: 'passbook.requestExpired', detailed: EXPIRED },
}

/** Any other word has its text, if there is one, under the word itself. A number is the detailed status. */
export function statusOf(word: unknown): Status {
  const name = asText(word ?? '')
  const known = readOwn(statuses, name) as Partial<Status> | undefined
  return { ...neutral, text: `passbook.${name}`, detailed: parseInt(name), ...known }
}

/** A payment that failed, waits or was taken back must not look like the others of its service. */
export function standsOut(word: unknown) {
  const { detailed } = statusOf(word)
  return detailed !== SUCCESS && !Number.isNaN(detailed)
}

/** A request to pay has codes in place of words. */
const requests: Readonly<Record<string, string>> = { 1: 'WAITING_FOR_APPROVAL', 2: 'APPROVED', 3: 'REJECTED' }
export const statusOfRequest = (code: unknown) => statusOf(readOwn(requests, asText(code)) ?? code)

/** Some lists have codes in place of words. */
const codes: readonly Look[] = [late, done, failed, { ...done, icon: 'SEARCH_ICON' }]

/** Nothing for a code that means nothing. */
export const lookOfCode = (code: unknown): Look | undefined => readOwn(codes, asText(code)) as Look | undefined
