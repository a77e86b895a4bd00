/** Freezes records and lists with their content. Bytes and files can't be frozen, and stay as they are. */
export function deepFreeze<T>(value: T): T {
  if (Object.isFrozen(value) || !isPlain(value)) return value
  Object.freeze(value)
  Object.values(value).forEach(deepFreeze)
  return value
}

/** A record or a list: no date, no file, no bytes. */
export const isPlain = (value: unknown): value is object =>
  Array.isArray(value) ||
  (typeof value === 'object' && value !== null && [Object.prototype, null].includes(Object.getPrototypeOf(value)))
