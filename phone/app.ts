import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, inject, onTestFinished } from 'vitest'
import { storageInside } from '../e2e/storage.ts'
import type { Switches } from '../sandbox/switches.ts'
import { openBank } from '../sandbox/testClient.ts'
import { buildSettings } from '../settings/build.ts'
import type { BuildSettings } from '../settings/build.ts'
import { createClock } from './clock.ts'
import { createEngine } from './engine.ts'
import { install } from './native/index.ts'
import type { Device, System } from './native/row.ts'
import { createViews } from './views.ts'

export const AYE_CHAN = '09250000001'

/** One of the levels of React Native's log. */
const WARNING = 2

type Emitter = { emit: (...event: unknown[]) => void }

export type Options = {
  system: System
  /** Without the native parts that Expo Go lacks. */
  isExpoGo?: boolean
  /** Starts at home, logged in as Aye Chan, who has 250,000.00, or as `user`. Otherwise it is the first start. */
  isInside?: boolean
  /** By phone number. */
  user?: string
  /** The phone's time at the start. By default it is the present time. */
  time?: Date
  /** Whether the user has stored a fingerprint on the phone. By default, it is so. */
  hasFingerprint?: boolean
  /** The paper in the built-in printer, if the phone has one. */
  roll?: Device['roll']
  /** Settings of the bank. */
  switches?: Partial<Switches>
  /** Other settings of the build. */
  settings?: Partial<BuildSettings>
  /** The bank and the storage of a phone whose app has restarted itself (`afterRestart`). */
  kept?: Awaited<ReturnType<typeof openBank>> & Pick<Device, 'stored'>
}

/** Starts the app's own script with a new bank. Any error in the script fails the test. */
export async function startApp(options: Options) {
  const { system, isExpoGo = false, isInside = false, user = AYE_CHAN, time, roll, switches, settings } = options
  const faults: string[] = []
  const fail = (fault: unknown) => void faults.push(String((fault as Error | undefined)?.stack ?? fault))
  process.on('unhandledRejection', fail)
  onTestFinished(() => void process.off('unhandledRejection', fail))
  const guard = (work: () => void) => {
    try {
      work()
    } catch (error) {
      fail(error)
    }
  }

  const opened = options.kept ?? (await openBank())
  const { bank, logIn } = opened
  Object.assign(bank.switches, switches)
  const extra = { ...buildSettings({ SANDBOX_URL: bank.url }), ...settings }
  const login = { bank: bank.url, flavour: extra.flavour, phone: user, time }
  const begin = async () => (isInside ? storageInside({ ...login, token: await logIn(user) }) : {})
  const stored = options.kept?.stored ?? new Map(Object.entries(await begin()))

  const clock = createClock(time?.getTime())
  const views = createViews(system, clock, fail)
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
    pending: new Set(),
    held: new Map(),
    lastNotice: { response: null },
    stored,
    files: new Map(),
    hasFingerprint: options.hasFingerprint ?? true,
    roll,
    assets: join(inject('scripts'), 'assets'),
    noted:
      (name) =>
      async (...args) =>
        void calls.push({ name, args }),
  }
  Object.assign(engine.globals, {
    HermesInternal: { hasPromise: () => true }, // otherwise React Native uses its own promises
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, make: () => Emitter) => callable.set(name, make),
    nativeLoggingHook(text: string, level: number) {
      // Some packages warn at each start that Expo Go doesn't support all their features.
      if (level >= WARNING && !(isExpoGo && text.includes('Expo Go'))) fail(text)
    },
  })
  install(device)
  onTestFinished(() => expect(faults).toEqual([]))

  const folder = join(inject('scripts'), '_expo/static/js', system)
  const [name = ''] = readdirSync(folder)
  guard(() => {
    engine.run(readFileSync(join(folder, name), 'utf8'), join(folder, name))
    engine.run(`RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true })`, 'start')
  })

  return {
    bank,
    kept: { ...opened, stored },
    device,
    faults,
    calls,
    /** Does one thing that is due now. Returns false if there is none. */
    work() {
      let isDone = true
      guard(() => (isDone = clock.runDue() || views.layOut()))
      return isDone
    },
  }
}
