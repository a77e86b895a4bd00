const listeners = new Set<() => void>()

/** Tells of every touch as it begins, wherever it lands. */
export function onTouch(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** For the view round the whole app. */
export const tellTouch = () => listeners.forEach((listener) => listener())
