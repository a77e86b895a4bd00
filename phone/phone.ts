import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { setImmediate as turn, setTimeout as wait } from 'node:timers/promises'
import { expect, inject, onTestFinished } from 'vitest'
import { storageInside } from '../e2e/storage.ts'
import { openBank } from '../sandbox/testClient.ts'
import { buildSettings } from '../settings/build.ts'
import { createClock } from './clock.ts'
import { createEngine } from './engine.ts'
import { install } from './native/index.ts'
import type { Device, System } from './native/row.ts'
import { createViews, SCREEN } from './views.ts'

export const AYE_CHAN = '09250000001'

/** How long a journey looks for something, by the phone's time, in milliseconds. */
const PATIENCE = 15_000
/** How long the bank may take to answer, by the real time. */
const LONGEST_ANSWER = 60_000

/** A finger comes after the eyes, in milliseconds. A consent takes no tap before. */
const READING = 500

/** Levels of React Native's log. */
const WARNING = 2

/** Where the keyboard begins, in points from the top. */
export const KEYBOARD_TOP = SCREEN.height - 336

type Emitter = { emit: (...event: unknown[]) => void }

type Options = {
  system: System
  /** Without the native parts that Expo Go lacks. */
  isExpoGo?: boolean
  /** At home as Aye Chan, who has 250,000.00; else at the first start. */
  isInside?: boolean
}

/** The app's own script on a phone, with a bank of its own. Whatever goes wrong in it fails the test. */
export async function openPhone({ system, isExpoGo = false, isInside = false }: Options) {
  const faults: string[] = []
  const fail = (fault: unknown) => void faults.push(String((fault as Error | undefined)?.stack ?? fault))
  process.on('unhandledRejection', fail)
  onTestFinished(() => void process.off('unhandledRejection', fail))

  const { bank, logIn } = await openBank()
  const user = { bank: bank.url, flavour: 'consumer', phone: AYE_CHAN }
  const stored = isInside ? storageInside({ ...user, token: await logIn(AYE_CHAN) }) : {}
  const extra = buildSettings({
    BANK_WEB_SERVICE_URL: `${bank.url}/api/`,
    BANK_SOCKET_URL: bank.url,
    BANK_IP_ECHO_URL: `${bank.url}/ip`,
    BANK_IMAGE_SERVER: bank.url,
    BANK_TIME_SERVERS: `${bank.url} ${bank.url}`,
    BANK_STORE_URL: `${bank.url}/store`,
  })
  const guard = (work: () => void) => {
    try {
      work()
    } catch (error) {
      fail(error)
    }
  }

  const clock = createClock()
  const views = createViews(clock, fail)
  const engine = createEngine(clock)
  const calls: { name: string; args: unknown[] }[] = []
  const callable = new Map<string, () => Emitter>()
  const device: Device = {
    system,
    isExpoGo,
    config: { version: '1.0.0', extra },
    clock,
    views,
    globals: engine.globals,
    emit: (...event) => guard(() => callable.get('RCTDeviceEventEmitter')!().emit(...event)),
    fail,
    asked: new Set(),
    stored,
    files: new Map(),
    assets: join(inject('scripts'), 'assets'),
    noted:
      (name) =>
      async (...args) =>
        void calls.push({ name, args }),
  }
  Object.assign(engine.globals, {
    HermesInternal: { hasPromise: () => true }, // else React Native brings promises of its own
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, make: () => Emitter) => callable.set(name, make),
    nativeLoggingHook(text: string, level: number) {
      // Some packages say at each start that Expo Go isn't enough for all that they can do.
      if (level >= WARNING && !(isExpoGo && text.includes('Expo Go'))) fail(text)
    },
  })
  install(device)

  onTestFinished(() => expect(faults).toEqual([]))

  const folder = join(inject('scripts'), '_expo/static/js', system)
  const script = join(
    folder,
    readdirSync(folder).find((name) => name.endsWith('.js'))!,
  )
  guard(() => {
    engine.run(readFileSync(script, 'utf8'), script)
    engine.run(`RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true })`, 'start')
  })

  /** Until all is done that can be done before time passes, and the bank has answered. */
  async function rest() {
    for (const end = Date.now() + LONGEST_ANSWER; Date.now() < end;) {
      await turn()
      let isDue = false
      guard(() => (isDue = clock.runDue() || views.layOut()))
      if (isDue) continue
      if (device.asked.size === 0) return
      await wait(1)
    }
    throw new Error(`Not answered: ${[...device.asked]}`)
  }

  async function letPass(ms: number) {
    const end = clock.now() + ms
    await rest()
    while (clock.now() < end) {
      clock.moveOn(end)
      await rest()
    }
  }

  /** Lets time pass until this is found. */
  async function until<Found>(what: string | RegExp, find: () => Found | undefined) {
    const end = clock.now() + PATIENCE
    for (;;) {
      await rest()
      expect(faults).toEqual([])
      const found = find()
      if (found !== undefined) return found
      if (clock.now() >= end) {
        const seen = `Texts: ${views.texts().join(' | ')}\nLabels: ${views.labels().join(' | ')}`
        throw new Error(`Not found: ${what}\n${seen}`)
      }
      clock.moveOn(end)
    }
  }

  const isLike = (name: string | RegExp) => (text: string) =>
    typeof name === 'string' ? text === name : name.test(text)

  return {
    bank,
    files: device.files,
    /** What the app had the phone do, such as "share". */
    calls,
    letPass,
    /** A whole text, or a part of one. */
    see: (text: string | RegExp) => until(text, () => views.texts().find(isLike(text))),
    async press(label: string | RegExp) {
      await until(label, () => views.control(label))
      await letPass(READING)
      views.tap(await until(label, () => views.control(label)))
      await rest()
    },
    async type(label: string | RegExp, text: string) {
      views.fire(await until(label, () => views.input(label)), 'topChange', { text, eventCount: 1 })
      await rest()
    },
    /** What a screen reader says in place of a view's texts. */
    hear: (label: string | RegExp) => until(label, () => views.labels().find(isLike(label))),
    /** Android's own button. */
    async pressBack() {
      device.emit('hardwareBackPress')
      await rest()
    },
    async openKeyboard() {
      const endCoordinates = { screenX: 0, screenY: KEYBOARD_TOP, width: SCREEN.width, height: 336 }
      for (const event of ['keyboardWillShow', 'keyboardDidShow']) device.emit(event, { endCoordinates, duration: 250 })
      await rest()
    },
    /** How much room the views round a control or an input leave below it, in points. */
    roomBelow: async (label: string) =>
      views.roomBelow(await until(label, () => views.control(label) ?? views.input(label))),
  }
}

export type Phone = Awaited<ReturnType<typeof openPhone>>
