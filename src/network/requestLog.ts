import { logger } from '@/core/log/logger'
import type { ServerCall } from './call'
import { ApiEndpoints } from './endpoints'
import type { ApiResponse } from './types'

/** "getBalance" of "adapter/v1/getBalance". */
const endpointShortName = (path: string) => path.replace(/\?.*/s, '').split('/').slice(0, 3).at(-1) ?? ''

/** Returns the text of the log, still with secrets: `logger` and `ActivitySocket` remove them. */
export function logRequest(url: string, call: ServerCall, body: unknown, headers: Headers) {
  const shown = Array.from(headers).filter(([name]) => name !== 'authorization')
  const lines = [
    `URL : ${url}`,
    `Type : ${call.method}`,
    `Method : ${endpointShortName(call.path)}`,
    ...(body && !(body instanceof FormData) ? [`Request : ${JSON.stringify(body)}`] : []),
    `Headers : ${JSON.stringify(Object.fromEntries(shown))}`,
  ]
  const log = lines.join('\n') + '\n'
  logger(log)
  return log
}

/** Their answers contain pictures and files. */
const tooLong = [ApiEndpoints.getAllBanners, ApiEndpoints.downloadFile]

export function logAnswer(path: string, answer: ApiResponse, started: number, prefix = '') {
  const isShown = !tooLong.some((name) => path.includes(name))
  const line = `${prefix}${endpointShortName(path)} (${Date.now() - started} ms) ${answer.statusCode} :`
  logger(line, isShown ? answer : undefined)
}
