import type { Locator, Page } from 'playwright-core'

// In milliseconds.
/** A second tap on the same button, right after the first, does nothing. */
const DOUBLE_TAP = 300
/** A control that has just appeared ignores taps and keys for this time. */
export const GUARD = 500
/** After an accepted press, a button ignores others for this time. */
export const LOCK = 2500
export const MINUTE = 60_000

/** The requests of each page whose clock the journey controls. */
const traffic = new WeakMap<Page, { sent: number; ended: number }>()

/**
 * Buttons recognise a second tap by `performance.now`. Here that clock moves only when a journey moves it, so a journey
 * that forgets to wait always fails, and not only on fast machines.
 */
function stopStopwatch(reading: number) {
  let now = 0
  let isHasty = false
  performance.now = () => now
  addEventListener('time passes', (event) => (now += (event as CustomEvent<number>).detail))
  addEventListener('haste', (event) => (isHasty = (event as CustomEvent<boolean>).detail))
  // Users read a control before they press it.
  const read = (isFirst: boolean) => {
    if (isFirst && !isHasty) now += reading
  }
  addEventListener('mousedown', ({ detail }) => read(detail < 2), true)
  addEventListener('keydown', ({ key }) => read(key === 'Enter' || key === ' '), true)
}

/** For users who tap without reading. Meanwhile, only `letPass` moves the clock. */
export async function inHaste(page: Page, act: () => Promise<void>) {
  const setHasty = (isHasty: boolean) =>
    page.evaluate((detail) => dispatchEvent(new CustomEvent('haste', { detail })), isHasty)
  await setHasty(true)
  await act()
  await setHasty(false)
}

/** Call this before the page is loaded. Its clock runs, but can be moved. */
export async function takeClock(page: Page) {
  const requests = { sent: 0, ended: 0 }
  traffic.set(page, requests)
  page.on('request', () => requests.sent++)
  page.on('requestfinished', () => requests.ended++)
  page.on('requestfailed', () => requests.ended++)
  await page.clock.install()
  await page.addInitScript(stopStopwatch, GUARD)
}

/** Moves the clock. With a real clock, as in a benchmark, it waits. */
export async function letPass(page: Page, ms: number) {
  if (!traffic.has(page)) return page.waitForTimeout(ms)
  await page.evaluate((detail) => dispatchEvent(new CustomEvent('time passes', { detail })), ms)
  await page.clock.runFor(ms)
}

/** Lets time pass until the same button accepts another tap. */
export const pause = (page: Page) => letPass(page, DOUBLE_TAP)

/**
 * Call this before a journey checks that something has not happened. Lets time pass, and waits until all requests are
 * answered, also those that follow from an answer. A held answer must be released first.
 */
export async function settle(page: Page, ms = 1000) {
  const requests = traffic.get(page)!
  const { sent } = requests
  await letPass(page, ms)
  while (requests.ended < requests.sent) await page.waitForTimeout(20)
  await page.clock.runFor(100)
  if (requests.sent > sent) await settle(page, 0)
}

/** Waits until the browser has laid out the page once more. Its own clock does that, and not the one that journeys move. */
const waitForLayout = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>((done) => {
        const observer = new ResizeObserver(() => {
          observer.disconnect()
          done()
        })
        observer.observe(document.documentElement)
      }),
  )

/** Changes the size of the window. After each layout, the app measures its parts, and draws some of them again. */
export async function resizeWindow(page: Page, size: Readonly<{ width: number; height: number }>) {
  await page.setViewportSize(size)
  for (let layout = 1; layout <= 3; layout++) {
    await waitForLayout(page)
    await letPass(page, 100)
  }
  await settle(page)
}

/** For actions with a time limit. The clock stands still unless it is moved, so that slow machines have enough time. */
export async function withClockStopped<Result>(page: Page, act: () => Promise<Result>) {
  // A running clock would pass the given moment before the call arrives.
  const now = await page.evaluate(() => Date.now())
  await page.clock.setFixedTime(now)
  await page.clock.pauseAt(now)
  await page.clock.setSystemTime(now)
  const result = await act()
  await page.clock.resume()
  return result
}

/** Moves a stopped clock until something is visible, but not faster than real time. */
export async function creepTo(page: Page, shown: Locator) {
  while (!(await shown.isVisible())) await Promise.all([page.clock.runFor(50), page.waitForTimeout(50)])
}
