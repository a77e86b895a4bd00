import { redactFields } from './redact'
import { isEmpty } from '../values/validators'

type LoggerOptions = { enabled: boolean; maskedFields: () => readonly string[] }

let options: LoggerOptions = { enabled: false, maskedFields: () => [] }

export function configureLogger(given: LoggerOptions): void {
  options = given
}

/** A copy without secrets. All logs and reports pass through here. Never throws. */
export function redact<T>(value: T): T {
  try {
    return redactFields(value, options.maskedFields()) as T
  } catch {
    return '***' as T // it can't be searched for secrets, so it isn't logged
  }
}

export function logger(first: unknown, second?: unknown): void {
  if (!options.enabled) return
  try {
    const values = redact(isEmpty(second) ? [first] : [first, second])
    console.log(values.map((value) => (typeof value === 'string' ? value : JSON.stringify(value))).join(' '))
  } catch {
    // A value without a JSON text can't be logged, but must not stop the caller.
  }
}
