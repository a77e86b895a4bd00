import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import type { ApiResponse } from './types'

/** The raw result of a request. */
export type AnswerStatus =
  | Readonly<{ kind: 'unsent' | 'offline' | 'timedOut' | 'lost'; error?: unknown }>
  /** `body` is the parsed JSON, the plain text if it isn't JSON, or `undefined` if it is empty. */
  | Readonly<{ kind: 'answered'; status: number; body?: unknown }>

/** The bank's statuses for an expired login. */
export const loginErrCode: readonly number[] = [401, 498]

/** With these statuses, the app replaces the body with its own error. */
const serverFailures: readonly number[] = [404, 500, 502, 503]

export const staticResponseObj = (status = 404): ApiResponse =>
  Object.freeze({
    errCode: status,
    responseCode: 1,
    message: 'Please try after sometime.',
    statusCode: status,
  })

/** The app's own error code: the phone had no network. */
export const OFFLINE = 'network'

/** The user has declined the change, so it wasn't sent. Compare by identity: other errors may have the same content. */
export const UNWANTED: ApiResponse = staticResponseObj()

/** Replaces an answer that couldn't be decrypted. The bank may or may not have done what the app asked for. */
export const UNREADABLE = Object.freeze({ responseCode: 1, errCode: -150015 })

const PENDING: ApiResponse = { errCode: '-11000', responseCode: 2, message: 'Pending', statusCode: 200 }

/** Whether the bank's answer was lost, and the app made this one in its place. */
export const isLost = ({ errCode }: ApiResponse) => errCode === PENDING.errCode

type Coded = Readonly<{ responseCode?: unknown; errCode?: unknown }>

/** The bank writes a code as a number or as a text. */
const hasCode = (answer: Coded | undefined, code: number) => readText(answer?.responseCode)?.trim() === String(code)

export const isSuccess = (answer: Coded) => hasCode(answer, 0)

/** The bank hasn't finished yet, or its answer was lost, so the result is unknown. */
export const isPending = (answer: Coded | undefined) => hasCode(answer, 2)

/** The bank has refused, by its response code, or by an error code without one. */
export const isRefusal = (answer: Coded) =>
  isEmpty(answer.responseCode) ? !isEmpty(answer.errCode) : hasCode(answer, 1)

/** Any HTTP status for success, such as 201 for a new record. */
export const isFine = (status: unknown) => Number(status) >= 200 && Number(status) < 300

/** With this status, a gateway reports that its server was too slow. */
const TIMED_OUT = 408
const gatewayFailures: readonly number[] = [TIMED_OUT, 502, 504]

/**
 * Whether the bank may have made a change, although the answer doesn't say so. If the request itself was turned away, such
 * as for its size, it hasn't. Otherwise only the bank's own answer counts: not a gateway's, and a crashed server's only if it
 * is a refusal.
 */
function isInDoubt(status: number, body: unknown) {
  if (status >= 400 && status < 500 && status !== TIMED_OUT) return false
  if (gatewayFailures.includes(status) || !isRecord(body) || body === UNREADABLE) return true
  return !isRefusal(body) && (status >= 500 || isEmpty(body.responseCode))
}

/**
 * Turns the result of a request into the app's answer. If the answer to a read is lost, that is a failure, since the
 * app can ask again. For a change (`changes`), it is pending: the money may have moved. After a time-out, both are
 * pending.
 */
export function getFormattedResponse(outcome: AnswerStatus, changes = false): ApiResponse {
  if (outcome.kind === 'offline') return { ...staticResponseObj(), errCode: OFFLINE }
  if (outcome.kind !== 'answered') {
    const isPending = outcome.kind === 'timedOut' || (outcome.kind === 'lost' && changes)
    return isPending ? PENDING : staticResponseObj()
  }
  const { status, body } = outcome
  if (changes && isInDoubt(status, body)) return PENDING
  if (loginErrCode.includes(status)) return { statusCode: status }
  if (serverFailures.includes(status) || !isRecord(body)) return staticResponseObj(status)
  // No spread: as compiled for phones, it would let a member "__proto__" replace the record's prototype.
  const members = Object.entries(body).filter(([name]) => name !== 'statusCode' && name !== 'message')
  const message = readText(body.message)
  return Object.fromEntries([
    ['statusCode', Number(body.statusCode) || status],
    ...members,
    ...(message === undefined ? [] : [['message', message] as const]),
  ]) as ApiResponse
}
