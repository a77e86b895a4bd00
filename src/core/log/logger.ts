import { redactFields } from './redact'
import { isEmpty } from '../values/validators'

type LoggerOptions = { enabled: boolean; maskedFields: () => readonly string[] }

let options: LoggerOptions = { enabled: false, maskedFields: () => [] }

export function configureLogger(given: LoggerOptions): void {
  options = given
}

/** The one gate for whatever is logged, printed or reported: a copy without secrets. Never throws. */
export function redact<T>(value: T): T {
  try {
    return redactFields(value, options.maskedFields()) as T
  } catch {
    return '***' as T // what can't be read through can't be shown either
  }
}

export function logger(first: unknown, second?: unknown): void {
  if (!options.enabled) return
  try {
    const values = redact(isEmpty(second) ? [first] : [first, second])
    console.log(values.map((value) => (typeof value === 'string' ? value : JSON.stringify(value))).join(' '))
  } catch {
    // What has no JSON text isn't worth a failure of the caller.
  }
}
