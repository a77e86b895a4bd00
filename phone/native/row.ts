import type { Clock } from '../clock.ts'
import type { Globals } from '../engine.ts'
import type { Views } from '../views.ts'

export type System = 'android' | 'ios'

/** What the rows share with each other and with the journeys. */
export type Device = Readonly<{
  system: System
  isExpoGo: boolean
  /** What the app was built with. */
  config: Readonly<{ version: string; extra: object }>
  clock: Clock
  views: Views
  globals: Globals
  /** Sends a native event to the script. */
  emit: (event: string, ...payload: unknown[]) => void
  /** Makes the journey fail. */
  fail: (fault: string) => void
  /** Requests that the bank hasn't answered yet. */
  pending: Set<{ url: string }>
  /** Requests that the phone holds back, by a part of their address. */
  held: Map<string, Promise<void>>
  /** What the app stores, in the plain and in the secure store. */
  stored: Map<string, string>
  /** The response to the last notice that the user has opened. */
  lastNotice: { response: unknown }
  /** By their address. */
  files: Map<string, string | Uint8Array>
  /** Whether the user has stored a fingerprint on the phone. */
  hasFingerprint: boolean
  /** What is left in the built-in printer, in receipts. `undefined` if there is no printer. */
  roll?: { receipts: number }
  /** The folder with the app's packaged files. */
  assets: string
  /** A function that only records its calls, so that a journey can check them. */
  noted: (name: string) => (...args: unknown[]) => Promise<void>
}>

type Module = Readonly<Record<string, unknown>>

/** Native modules by the names that their packages ask for. Without a row a module is missing, as on a phone. */
export type Rows = Readonly<{
  /** React Native's own, and those of packages with the same kind of modules. */
  native?: Readonly<Record<string, Module>>
  /** Those of packages with Expo's kind of modules. */
  expo?: Readonly<Record<string, Module>>
  /** How the names of native views start. */
  views?: readonly string[]
}>

/** Functions that do nothing. */
export const mute = (...names: string[]): Module => Object.fromEntries(names.map((name) => [name, () => {}]))

export const events = mute('addListener', 'removeListeners')

export const constants = (values: Module): Module => ({ ...values, getConstants: () => values })

const granted = async () => ({ status: 'granted', granted: true, canAskAgain: true, expires: 'never' })

/** The user allows everything. */
export const permissions = { getPermissionsAsync: granted, requestPermissionsAsync: granted }
export const allow = (...names: string[]): Module => Object.fromEntries(names.map((name) => [name, granted]))
