import type { Engine } from './engine'

/** Keeps the state of one file, for each open form. Other files can't reach it. */
export function perForm<State>(create: () => State) {
  const states = new WeakMap<Engine, State>()
  return (engine: Engine): State => {
    const state = states.get(engine) ?? create()
    states.set(engine, state)
    return state
  }
}
