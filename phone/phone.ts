import { setImmediate as turn, setTimeout as wait } from 'node:timers/promises'
import { expect } from 'vitest'
import { startApp } from './app.ts'
import type { Options } from './app.ts'
import type { EventEmitter } from './native/expo.ts'
import { SCREEN } from './views.ts'
import { replyTo } from './webPage.ts'

/** How long a journey waits for something, by the phone's clock, in milliseconds. */
const TIMEOUT = 15_000
/** How long the bank may take to answer, in real time. */
const LONGEST_ANSWER = 60_000
/** How long a user reads before a tap, in milliseconds. Confirmations ignore earlier taps. */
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

/** Opens the app on a phone, whose time moves only while the journey waits for something. */
export async function openPhone(options: Options) {
  const { bank, kept, device, faults, calls, work } = await startApp(options)
  const { clock, views, pending, held } = device
  let rootTag = 1

  /** Waits until nothing more is due at the present time, and the bank has answered. */
  async function rest() {
    const end = Date.now() + LONGEST_ANSWER
    while (Date.now() < end) {
      await turn()
      if (work()) continue
      if (pending.size === 0) return
      await wait(1)
    }
    throw new Error(`Not answered: ${Array.from(pending, ({ url }) => url).join(', ')}`)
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
    const end = clock.now() + TIMEOUT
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
    /** The calls of native functions, such as "share". */
    calls,
    letPass,
    /** Waits for a text that equals or matches this one. */
    see: (text: Name) => until(text, () => views.texts().find(isLike(text))),
    /** Waits for a text of which the user can copy a part, selects one, and gives the text that stands there then. */
    async select(name: Name) {
      const find = () => views.selectable(options.system).find(({ text }) => isLike(name)(text))
      const { view, text } = await until(name, find)
      // iPhones report a change if they have taken some letters from another font, such as Burmese ones.
      if (options.system === 'ios') views.fire(view, 'topChange', { text, eventCount: 1 })
      return (await until(name, find)).text
    },
    /** Waits for a label, which a screen reader reads instead of a view's texts. */
    seeLabel: (label: Name) => until(label, () => views.labels().find(isLike(label))),
    /** Waits until the tab with this label is the chosen one. */
    seeSelected: (label: Name) => until(label, () => views.selected().find(isLike(label))),
    /** All that a screen reader has read since the last call: announcements, and views that got the focus. */
    async listen() {
      await letPass(READING)
      return views.takeSpoken()
    },
    /** All that a screen reader reads if the user goes from view to view, from the top to the end. */
    async readAll() {
      await letPass(READING)
      return views.readable()
    },
    async press(label: Name) {
      await tap(label)
      await rest()
    },
    /** Presses, and puts the app into the background for this time before the bank has answered. */
    async pressAndLeave(label: Name, ms: number) {
      await tap(label)
      device.emit('appStateDidChange', { app_state: 'background' })
      await letPass(ms)
      device.emit('appStateDidChange', { app_state: 'active' })
      await rest()
    },
    /** Presses as a screen reader does: Android clicks the view. iPhones touch it, unless it handles the press itself. */
    async activate(label: Name) {
      await until(label, () => views.enabled(isLike(label)))
      await letPass(READING)
      const view = await until(label, () => views.enabled(isLike(label)))
      if (options.system === 'android') views.fire(view, 'topClick')
      else if (view.props.onAccessibilityTap) views.fire(view, 'topAccessibilityTap')
      else views.tap(await until(label, () => views.control(isLike(label))))
      await rest()
    },
    /** A screen reader moves to the next view. */
    async readNext() {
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
    /** Taps an input, which opens the keyboard. */
    async tapInto(label: Name) {
      views.fire(await until(label, () => views.input(isLike(label))), 'topFocus')
      await this.openKeyboard()
    },
    /** Types key by key, and replaces the old text. */
    async type(label: Name, text: string) {
      for (const [place, key] of Array.from(text).entries()) {
        const input = await until(label, () => views.input(isLike(label)))
        const before = place === 0 ? '' : String(input.props.text ?? '')
        views.fire(input, 'topChange', { text: before + key, eventCount: place + 1 })
        await rest()
      }
    },
    /** Types a time into an iPhone's wheel, and turns it again. */
    async typeIntoWheel(time: string) {
      const timestamp = new Date(`2026-01-01T${time}`).getTime()
      const wheel = await until('wheel', views.wheel)
      views.fire(wheel, 'topChange', { timestamp })
      views.fire(wheel, 'topPickerDismiss')
      await rest()
    },
    /** The camera sees a QR code. */
    async scan(data: string) {
      views.fire(await until('camera', views.camera), 'topBarcodeScanned', { type: 'qr', data })
      await rest()
    },
    /** The web view with this label sends an event about its page, such as "topLoadingError". */
    async emitPageEvent(label: Name, event: string, payload: Readonly<Record<string, unknown>> = {}) {
      views.fire(await until(label, () => views.webView(isLike(label))), event, payload)
      await rest()
    },
    /** The app's reply, if a page at this address gets it. */
    async takeReply(url: string) {
      await letPass(READING)
      return replyTo(url, views.takeScripts())
    },
    /**
     * Simulates a slow network: the next request whose address contains this part waits on the phone, until the journey
     * sends or loses it.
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
    /** The options that open the phone again, after the app has restarted itself. */
    afterRestart(): Options {
      expect(calls.at(-1)?.name).toBe('reload')
      return { ...options, time: new Date(clock.now()), kept }
    },
    /** Android closes the app's window, but not its script. Then a link opens a new window. */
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
    /** The bank pushes a message while the app is open. */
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
      // The script accepts only records of its own engine.
      const response: unknown = own.parse(JSON.stringify({ notification }))
      device.lastNotice.response = response
      modules.ExpoNotificationsEmitter?.emit('onDidReceiveNotificationResponse', response)
      await rest()
    },
    async openKeyboard({ isSliding = false } = {}) {
      views.slideFrom(isSliding ? SCREEN.height : 0)
      const endCoordinates = { screenX: 0, screenY: KEYBOARD_TOP, width: SCREEN.width, height: KEYBOARD_HEIGHT }
      for (const event of ['keyboardWillShow', 'keyboardDidShow']) device.emit(event, { endCoordinates, duration: 250 })
      await rest()
    },
    /** The space that the views around a control or an input leave below it, in points. */
    roomBelow: async (label: string) =>
      views.roomBelow(await until(label, () => views.control(isLike(label)) ?? views.input(isLike(label)))),
  }
}

export type Phone = Awaited<ReturnType<typeof openPhone>>
