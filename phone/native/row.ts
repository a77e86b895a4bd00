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
  /** Tells the script of a native event. */
  emit: (event: string, ...payload: unknown[]) => void
  /** A journey fails on it. */
  fail: (fault: string) => void
  /** What the bank hasn't answered yet. */
  asked: Set<{ url: string }>
  /** Requests that the phone keeps back, by a part of their address. */
  held: Map<string, Promise<void>>
  /** What the app left on the phone when it ran last. */
  stored: Readonly<Record<string, string>>
  /** Of the notice that was opened last. */
  lastNotice: { response: unknown }
  /** By their address. */
  files: Map<string, string | Uint8Array>
  /** What is left in the printer that is built in, in receipts. Without one, there is none. */
  roll?: { receipts: number }
  /** The folder with the app's packaged files. */
  assets: string
  /** A function that only notes its call, so that a journey can see what the app had the phone do. */
  noted: (name: string) => (...args: unknown[]) => Promise<void>
}>

type Module = Readonly<Record<string, unknown>>

/** Native modules by the names that their packages ask for. Without a row a module is missing, as on a phone. */
export type Rows = Readonly<{
  /** React Native's, and those of packages that are made in its way. */
  native?: Readonly<Record<string, Module>>
  /** Those that are made with Expo's tools. */
  expo?: Readonly<Record<string, Module>>
  /** How the names of native views begin. */
  views?: readonly string[]
}>

/** Functions that are there and do nothing. */
export const mute = (...names: string[]): Module => Object.fromEntries(names.map((name) => [name, () => {}]))

export const events = mute('addListener', 'removeListeners')

export const constants = (values: Module): Module => ({ ...values, getConstants: () => values })

const granted = async () => ({ status: 'granted', granted: true, canAskAgain: true, expires: 'never' })

/** Of a user who allows everything. */
export const permissions = { getPermissionsAsync: granted, requestPermissionsAsync: granted }
export const allow = (...names: string[]): Module => Object.fromEntries(names.map((name) => [name, granted]))
