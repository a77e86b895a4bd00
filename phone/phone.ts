import { setImmediate as turn, setTimeout as wait } from 'node:timers/promises'
import { expect } from 'vitest'
import { startApp } from './app.ts'
import type { Options } from './app.ts'
import type { EventEmitter } from './native/expo.ts'
import { SCREEN } from './views.ts'
import { replyTo } from './webPage.ts'

/** How long a journey looks for something, by the phone's time, in milliseconds. */
const PATIENCE = 15_000
/** How long the bank may take to answer, by the real time. */
const LONGEST_ANSWER = 60_000
/** A finger comes after the eyes, in milliseconds. A consent takes no tap before. */
const READING = 500

const KEYBOARD_HEIGHT = 336
/** In points from the top. */
export const KEYBOARD_TOP = SCREEN.height - KEYBOARD_HEIGHT

type Name = string | RegExp

const isLike = (name: Name) => (text: string) => (typeof name === 'string' ? text === name : name.test(text))

function noticeOf(title: string, data: Readonly<Record<string, string>>) {
  const content = { title, body: title, data }
  return { request: { identifier: title, content, trigger: { type: 'push', payload: data } } }
}

/** A phone with the app open, as its user has it in hand. Time passes only while something is looked for. */
export async function openPhone(options: Options) {
  const { bank, device, faults, calls, work } = await startApp(options)
  const { clock, views, asked, held } = device
  let rootTag = 1

  /** Until all is done that can be done before time passes, and the bank has answered. */
  async function rest() {
    const end = Date.now() + LONGEST_ANSWER
    while (Date.now() < end) {
      await turn()
      if (work()) continue
      if (asked.size === 0) return
      await wait(1)
    }
    throw new Error(`Not answered: ${Array.from(asked, ({ url }) => url).join(', ')}`)
  }

  async function letPass(ms: number) {
    const end = clock.now() + ms
    await rest()
    while (clock.now() < end) {
      clock.moveOn(end)
      await rest()
    }
  }

  async function until<Found>(name: Name, find: () => Found | undefined) {
    const end = clock.now() + PATIENCE
    for (;;) {
      await rest()
      expect(faults).toEqual([])
      const found = find()
      if (found !== undefined) return found
      if (clock.now() >= end) {
        const seen = `Texts: ${views.texts().join(' | ')}\nLabels: ${views.labels().join(' | ')}`
        throw new Error(`Not found: ${name}\n${seen}`)
      }
      clock.moveOn(end)
    }
  }

  async function tap(label: Name) {
    await until(label, () => views.control(isLike(label)))
    await letPass(READING)
    views.tap(await until(label, () => views.control(isLike(label))))
  }

  return {
    bank,
    /** By their address. */
    files: device.files,
    /** What the app had the phone do, such as "share". */
    calls,
    letPass,
    /** A whole text, or a pattern in one. */
    see: (text: Name) => until(text, () => views.texts().find(isLike(text))),
    /** A text of which a part can be chosen and copied. */
    seeChoosable: (text: Name) => until(text, () => views.choosable(options.system).find(isLike(text))),
    /** What a screen reader says in place of a view's texts. */
    hear: (label: Name) => until(label, () => views.labels().find(isLike(label))),
    /** All that a screen reader has said by itself, or was led to, since it was asked last. */
    async listen() {
      await letPass(READING)
      return views.takeHeard()
    },
    async press(label: Name) {
      await tap(label)
      await rest()
    },
    /** The phone goes into a pocket before the bank has answered, and comes out again after so long. */
    async pressAndLeave(label: Name, ms: number) {
      await tap(label)
      device.emit('appStateDidChange', { app_state: 'background' })
      await letPass(ms)
      device.emit('appStateDidChange', { app_state: 'active' })
      await rest()
    },
    /** As a screen reader does it: Android clicks the view, and no finger touches it. */
    async activate(label: Name) {
      await until(label, () => views.control(isLike(label)))
      await letPass(READING)
      views.fire(await until(label, () => views.control(isLike(label))), 'topClick')
      await rest()
    },
    /** A screen reader goes from one thing to the next. */
    async stepOn() {
      const { modules } = device.globals.expo as { modules: Record<string, EventEmitter> }
      modules.ReaderSteps?.emit('step')
      await rest()
    },
    /** Two quick taps. The second one lands on what the first has uncovered. */
    async pressTwice(label: Name, uncovered: Name) {
      await this.press(label)
      await letPass(READING / 2)
      views.tap(await until(uncovered, () => views.control(isLike(uncovered))))
      await rest()
    },
    /** Key by key, in place of what stands there. */
    async type(label: Name, text: string) {
      for (const [place, key] of Array.from(text).entries()) {
        const input = await until(label, () => views.input(isLike(label)))
        const before = place === 0 ? '' : String(input.props.text ?? '')
        views.fire(input, 'topChange', { text: before + key, eventCount: place + 1 })
        await rest()
      }
    },
    /** The user holds the phone over a code. */
    async scan(data: string) {
      views.fire(await until('camera', views.camera), 'topBarcodeScanned', { type: 'qr', data })
      await rest()
    },
    /** The web view with this label tells of its page, such as "topLoadingError". */
    async tellOfPage(label: Name, event: string, payload: Readonly<Record<string, unknown>> = {}) {
      views.fire(await until(label, () => views.webView(isLike(label))), event, payload)
      await rest()
    },
    /** What the page that shows by now hears of the app. */
    async hearInPage(url: string) {
      await letPass(READING)
      return replyTo(url, views.takeScripts())
    },
    /**
     * The network is slow: the next request whose address has this part stays on the phone, while time passes, until the
     * journey lets it go or loses it.
     */
    hold(part: string) {
      const { promise, resolve, reject } = Promise.withResolvers<void>()
      held.set(part, promise)
      return { send: resolve, lose: () => reject(new Error('The connection was lost')) }
    },
    /** Android's own button. */
    async pressBack() {
      device.emit('hardwareBackPress')
      await rest()
    },
    /** Android has closed the app's window, but not its script, and a link opens another window. */
    async reopenBy(link: string) {
      const {
        JSON: own,
        nativeModuleProxy,
        RN$stopSurface,
        RN$AppRegistry,
      } = device.globals as typeof device.globals & {
        nativeModuleProxy: { IntentAndroid: object }
        RN$stopSurface: (rootTag: number) => void
        RN$AppRegistry: { runApplication: (name: string, options: unknown) => void }
      }
      RN$stopSurface(rootTag)
      rootTag += 10
      Object.assign(nativeModuleProxy.IntentAndroid, { getInitialURL: async () => link })
      RN$AppRegistry.runApplication('main', own.parse(`{ "rootTag": ${rootTag}, "initialProps": {}, "fabric": true }`))
      await rest()
    },
    /** The bank pushes a message while the app is in front. */
    async receive(title: string, data: Readonly<Record<string, string>>) {
      const { JSON: own, expo } = device.globals
      const { modules } = expo as { modules: Record<string, EventEmitter> }
      const notification: unknown = own.parse(JSON.stringify(noticeOf(title, data)))
      modules.ExpoNotificationsEmitter?.emit('onDidReceiveNotification', notification)
      await rest()
    },
    /** The user opens the notice of a message that the bank has pushed. */
    async openNotice(title: string, data: Readonly<Record<string, string>>) {
      const notification = noticeOf(title, data)
      const { JSON: own, expo } = device.globals
      const { modules } = expo as { modules: Record<string, EventEmitter> }
      // The script takes only its own engine's records for records.
      const response: unknown = own.parse(JSON.stringify({ notification }))
      device.lastNotice.response = response
      modules.ExpoNotificationsEmitter?.emit('onDidReceiveNotificationResponse', response)
      await rest()
    },
    async openKeyboard() {
      const endCoordinates = { screenX: 0, screenY: KEYBOARD_TOP, width: SCREEN.width, height: KEYBOARD_HEIGHT }
      for (const event of ['keyboardWillShow', 'keyboardDidShow']) device.emit(event, { endCoordinates, duration: 250 })
      await rest()
    },
    /** How much room the views round a control or an input leave below it, in points. */
    roomBelow: async (label: string) =>
      views.roomBelow(await until(label, () => views.control(isLike(label)) ?? views.input(isLike(label)))),
  }
}

export type Phone = Awaited<ReturnType<typeof openPhone>>
