import { deepFreeze } from '@/core/values/freeze'
import { logger } from '@/core/log/logger'
import { parseJson } from '@/core/values/json'
import { isRecord } from '@/core/values/objects'
import { isOnline } from '@/platform/device/network'
import { cacheOptions } from '@/platform/app/cacheOptions'
import { withTimeLimit } from '@/platform/app/timeLimit'
import { getFormattedResponse, UNREADABLE, UNWANTED } from './answer'
import type { AnswerStatus } from './answer'
import { cacheEdition, isForEverybody, keepAnswer, storedAnswer } from './cache'
import type { ServerCall } from './call'
import { mayChange } from './consent'
import { context, getWebPageUrl } from './context'
import { ApiEndpoints } from './endpoints'
import { requestHeaders } from './headers'
import { mockFor } from './mocks'
import { decrypt } from './payloadCipher'
import { protectedBody } from './protectedBody'
import { logAnswer, logRequest } from './requestLog'
import { ActivitySocket } from './socket'
import type { ApiResponse } from './types'

type SendOptions = Readonly<{
  /** The request changes something at the bank, so a lost answer is pending, not failed. */
  changes?: boolean
  /** Replace the app's own headers. */
  headers?: Readonly<Record<string, string>>
  /** In milliseconds. */
  timeLimit?: number
}>

/** Sends a request once. Never throws. Every answer is frozen. */
export async function send(
  call: ServerCall,
  authorization = '',
  { changes = false, headers, timeLimit = 150_000 }: SendOptions = {},
): Promise<ApiResponse> {
  if (changes && !(await mayChange(call))) return UNWANTED
  const started = Date.now()
  const edition = cacheEdition()
  let log = ''
  let outcome: AnswerStatus = { kind: 'unsent' }
  try {
    const mock = mockFor(call.method, call.path)
    if (mock) return mock
    const stored = storedAnswer(call)
    if (stored) {
      logAnswer(call.path, stored, started, 'Cached ')
      return stored
    }
    const request = await prepare(call, authorization, headers)
    log = request.log
    outcome = changes && !(await isOnline()) ? { kind: 'offline' } : await exchange(request, timeLimit)
    // Not for a change, which may have reached the bank before the network failed.
    if (outcome.kind === 'lost' && !changes && !(await isOnline())) outcome = { kind: 'offline' }
  } catch (error) {
    outcome = { kind: 'unsent', error }
  }
  if (outcome.kind !== 'answered' || outcome.status !== 200) logger(`Failed Response ${call.path}:`, outcome)
  const answer = getFormattedResponse(outcome, changes)
  logAnswer(call.path, answer, started)
  const body = outcome.kind === 'answered' ? outcome.body : undefined
  if (!isRecord(body) || body.responseCode !== 0) ActivitySocket.logError(call.path, log, body)
  return deepFreeze(keepAnswer(call, answer, edition))
}

/** Throws if the request has no address, or can't be encrypted as the bank requires. */
async function prepare(call: ServerCall, authorization: string, given: SendOptions['headers']) {
  const { method, path, body } = call
  const address = getWebPageUrl()
  if (!address || !path) throw new Error('The request has no address')
  // Always appended to the bank's address, so that a configured "https://…" can't send the user's token elsewhere.
  const url = address + path.replace(/^\/+/, '')
  const isForm = body instanceof FormData
  const record = isForm || method !== 'POST' ? body : await protectedBody(body?.data ?? {}, context().maskedFields)
  const headers = await requestHeaders(authorization, { isJson: !!record && !isForm, given })
  const log = logRequest(url, call, record, headers)
  const kept = cacheOptions(headers, isForEverybody(call, headers.get('authorization')))
  return { url, log, init: { method, body: isForm ? body : record && JSON.stringify(record), ...kept } }
}

type Prepared = Awaited<ReturnType<typeof prepare>>

const exchange = ({ url, init }: Prepared, timeLimit: number) =>
  withTimeLimit(timeLimit, async (signal): Promise<AnswerStatus> => {
    try {
      const response = await fetch(url, { ...init, credentials: 'include', signal })
      const text = parse(await response.text())
      const body = init.method === 'POST' ? await decrypted(text) : text
      if (url.includes(ApiEndpoints.downloadFile)) addFileType(body, response.headers)
      return { kind: 'answered', status: response.status, body }
    } catch (error) {
      return { kind: signal.aborted ? 'timedOut' : 'lost', error }
    }
  })

function parse(text: string): unknown {
  if (text.trim() === '') return undefined
  try {
    return parseJson(text)
  } catch {
    return text
  }
}

/** The bank may encrypt the texts in its answer to a POST. */
async function decrypted(body: unknown) {
  if (!context().cipher.opensAnswers || !isRecord(body) || !body.encryptedData) return body
  try {
    return (await decrypt(body)).data
  } catch (error) {
    logger('ECC decrypt:', error)
    return UNREADABLE
  }
}

/** The bank sends the type of a downloaded file in its own headers. */
function addFileType(body: unknown, headers: Headers) {
  if (!isRecord(body) || !isRecord(body.data)) return
  const type = headers.get('file-content-type')
  const extension = headers.get('file-extention')
  if (type !== null) body.data.fileContentType = type
  if (extension !== null) body.data.fileExtension = extension
}
