import vm from 'node:vm'
import type { Clock } from './clock.ts'

/** What Node's engine has and the phones' engine lacks. */
const LACKING = {
  globalThis: [
    'Atomics',
    'SharedArrayBuffer',
    'WebAssembly',
    'Float16Array',
    'DisposableStack',
    'AsyncDisposableStack',
    'SuppressedError',
    'console', // React Native brings its own
  ],
  Intl: ['Segmenter', 'PluralRules', 'RelativeTimeFormat', 'ListFormat', 'DisplayNames', 'Locale', 'DurationFormat'],
  Array: ['fromAsync'],
  'Array.prototype': ['toSorted'],
  'Object.getPrototypeOf(Uint8Array.prototype)': ['toSorted', 'toReversed', 'with'],
  RegExp: ['escape'],
}

export type Globals = typeof globalThis & Record<string, unknown>

/** A JavaScript engine like the phones', with the time of this clock. */
export function createEngine(clock: Clock) {
  const context = vm.createContext()
  const globals: Globals = vm.runInContext('globalThis', context)
  for (const [holder, names] of Object.entries(LACKING)) {
    for (const name of names) vm.runInContext(`delete ${holder}.${name}`, context)
  }
  const { Date: EngineDate } = globals
  EngineDate.now = clock.now
  const Date = new Proxy(EngineDate, {
    apply: () => new EngineDate(clock.now()).toString(),
    construct: (_date, args, target) => Reflect.construct(EngineDate, args.length > 0 ? args : [clock.now()], target),
  })
  EngineDate.prototype.constructor = Date
  Object.assign(globals, { ...clock.globals, Date, TextEncoder, TextDecoder, atob, btoa })
  return {
    globals,
    run: (script: string, filename: string) => void vm.runInContext(script, context, { filename }),
  }
}
