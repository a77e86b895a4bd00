type Listener = (...payload: unknown[]) => void

/** Expo's own classes, which its modules and their objects extend. */
export class EventEmitter {
  private readonly listeners = new Map<string, Set<Listener>>()
  addListener(event: string, listener: Listener) {
    const existing = this.listeners.get(event) ?? new Set()
    this.listeners.set(event, existing.add(listener))
    return { remove: () => this.removeListener(event, listener) }
  }
  removeListener(event: string, listener: Listener) {
    this.listeners.get(event)?.delete(listener)
  }
  removeAllListeners(event: string) {
    this.listeners.delete(event)
  }
  emit(event: string, ...payload: unknown[]) {
    this.listeners.get(event)?.forEach((listener) => listener(...payload))
  }
}
export class NativeModule extends EventEmitter {}
export class SharedObject extends EventEmitter {
  release() {}
}
export class SharedRef extends SharedObject {}
