import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import type { ApiResponse } from './types'

/** How one request ended, before anybody judges it. */
export type AnswerStatus =
  | Readonly<{ kind: 'unsent' | 'offline' | 'timedOut' | 'lost'; error?: unknown }>
  /** `body` is the parsed JSON, the text itself where it is none, or undefined for an empty one. */
  | Readonly<{ kind: 'answered'; status: number; body?: unknown }>

/** Statuses by which the bank says that the login has expired. */
export const loginErrCode: readonly number[] = [401, 498]

/** The bank's word is not in the body of these. */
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

/** The user didn't want the change, so it has never left the phone. No answer of the bank's can be this one. */
export const UNWANTED: ApiResponse = staticResponseObj()

/** In place of an answer that came encrypted and couldn't be opened. It says nothing of what the bank has done. */
export const UNREADABLE = Object.freeze({ responseCode: 1, errCode: -150015 })

const PENDING: ApiResponse = { errCode: '-11000', responseCode: 2, message: 'Pending', statusCode: 200 }

/** The answer to a change got lost, so these are the app's own words and not the bank's. */
export const isLost = ({ errCode }: ApiResponse) => errCode === PENDING.errCode

type Coded = Readonly<{ responseCode?: unknown; errCode?: unknown }>

/** Banks write the same code as a number or as a text. */
const hasCode = (answer: Coded | undefined, code: number) => readText(answer?.responseCode)?.trim() === String(code)

export const isSuccess = (answer: Coded) => hasCode(answer, 0)

/** The bank has still to do it, or its answer got lost: nobody knows how it ends. */
export const isPending = (answer: Coded | undefined) => hasCode(answer, 2)

/** The bank says no: by its response code, or by an error code alone. */
export const isRefusal = (answer: Coded) =>
  isEmpty(answer.responseCode) ? !isEmpty(answer.errCode) : hasCode(answer, 1)

/** Any status that means "done", such as 201 for what is new. */
export const isFine = (status: unknown) => Number(status) >= 200 && Number(status) < 300

/** By these a gateway speaks: it has lost its server, or waited too long. */
const gatewayFailures: readonly number[] = [408, 502, 504]

/**
 * Whether a change may have been made although this answer doesn't say so. "No such path" and "no valid
 * login" leave no doubt. Else the bank's own word is needed: a gateway's doesn't count, a crashed server's
 * only if it refuses.
 */
function isInDoubt(status: number, body: unknown) {
  if (status === 404 || loginErrCode.includes(status)) return false
  if (gatewayFailures.includes(status) || !isRecord(body) || body === UNREADABLE) return true
  return !isRefusal(body) && (status >= 500 || (status < 400 && isEmpty(body.responseCode)))
}

/**
 * What the app is told about an outcome. A lost answer to a question is a failure: it can be asked again. A
 * lost answer to a change (`changes`) is pending: the money may have moved.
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
  // Not a spread: compiled for phones, it would let a member "__proto__" change the record's nature.
  const members = Object.entries(body).filter(([name]) => name !== 'statusCode' && name !== 'message')
  const message = readText(body.message)
  return Object.fromEntries([
    ['statusCode', Number(body.statusCode) || status],
    ...members,
    ...(message === undefined ? [] : [['message', message] as const]),
  ]) as ApiResponse
}
