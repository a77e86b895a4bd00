import { useSyncExternalStore } from 'react'

/**
 * A value that views subscribe to, such as the open overlays, the side menu, or the progress of a payment. Data from
 * requests and settings is in the store.
 */
export function createValue<Type>(first: Type) {
  let value = first
  const listeners = new Set<() => void>()
  return {
    get: () => value,
    set(next: Type) {
      value = next
      listeners.forEach((listener) => listener())
    },
    onChange(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

export type Value<Type> = ReturnType<typeof createValue<Type>>

export const useValue = <Type>({ onChange, get }: Value<Type>) => useSyncExternalStore(onChange, get)
