import { logger, redact } from '../core/logger'
import type { ServerCall } from './call'

/** "getBalance" of "adapter/v1/getBalance". */
export const endpointShortName = (path: string) => path.split('/').slice(0, 3).at(-1)?.split('?')[0] ?? ''

/** Writes the request down without its secrets, and returns the text. */
export function logRequest(url: string, call: ServerCall, body: unknown, headers: Readonly<Record<string, string>>) {
  const shown = Object.entries(headers).filter(([name]) => name.toLowerCase() !== 'authorization')
  const lines = [
    `URL : ${redact(url)}`,
    `Type : ${call.method}`,
    `Method : ${endpointShortName(call.path)}`,
    ...(body && !(body instanceof FormData) ? [`Request : ${JSON.stringify(redact(body))}`] : []),
    `Headers : ${JSON.stringify(redact(Object.fromEntries(shown)))}`,
  ]
  const log = lines.join('\n') + '\n'
  logger(log)
  return log
}
