import type { Locator, Page } from 'playwright-core'

// In milliseconds.
/** A second tap on the same button, right after the first, does nothing. */
const DOUBLE_TAP = 300
/** What has just come to stand on the screen takes neither tap nor key before. */
export const GUARD = 500
/** A button that was accepted takes no other press. */
export const LOCK = 2500
export const MINUTE = 60_000

/** The requests of each page whose clock is ours. */
const traffic = new WeakMap<Page, { sent: number; ended: number }>()

/**
 * Buttons tell a second tap by `performance.now`. Here that goes on only when a journey lets time pass, as if the machine
 * were endlessly fast: a journey that forgets to wait fails everywhere, and not just on some days.
 */
function stopStopwatch(reading: number) {
  let now = 0
  let isHasty = false
  performance.now = () => now
  addEventListener('time passes', (event) => (now += (event as CustomEvent<number>).detail))
  addEventListener('haste', (event) => (isHasty = (event as CustomEvent<boolean>).detail))
  // Whoever presses something has read first what stands there.
  const read = (isFirst: boolean) => {
    if (isFirst && !isHasty) now += reading
  }
  addEventListener('mousedown', ({ detail }) => read(detail < 2), true)
  addEventListener('keydown', ({ key }) => read(key === 'Enter' || key === ' '), true)
}

/** For people who tap and press on without looking. Then time passes only by `letPass`. */
export async function inHaste(page: Page, act: () => Promise<void>) {
  const tell = (isHasty: boolean) =>
    page.evaluate((detail) => dispatchEvent(new CustomEvent('haste', { detail })), isHasty)
  await tell(true)
  await act()
  await tell(false)
}

/** Before the page is loaded. Its time goes on by itself, but can be moved. */
export async function takeClock(page: Page) {
  const requests = { sent: 0, ended: 0 }
  traffic.set(page, requests)
  page.on('request', () => requests.sent++)
  page.on('requestfinished', () => requests.ended++)
  page.on('requestfailed', () => requests.ended++)
  await page.clock.install()
  await page.addInitScript(stopStopwatch, GUARD)
}

/** Moves the clock. Where it is the real one, as in a benchmark, it waits. */
export async function letPass(page: Page, ms: number) {
  if (!traffic.has(page)) return page.waitForTimeout(ms)
  await page.evaluate((detail) => dispatchEvent(new CustomEvent('time passes', { detail })), ms)
  await page.clock.runFor(ms)
}

/** Until the same button takes another tap. */
export const pause = (page: Page) => letPass(page, DOUBLE_TAP)

/**
 * Before a journey says that something has not happened: the time has passed, every request is answered, and no answer
 * has led to another. A held answer must be released first.
 */
export async function settle(page: Page, ms = 1000) {
  const requests = traffic.get(page)!
  const { sent } = requests
  await letPass(page, ms)
  while (requests.ended < requests.sent) await page.waitForTimeout(20)
  await page.clock.runFor(100)
  if (requests.sent > sent) await settle(page, 0)
}

/** For what must be done in time: meanwhile time passes only when it is moved, however slow the machine is. */
export async function withClockStopped<Result>(page: Page, act: () => Promise<Result>) {
  // A running clock would be past the moment before it hears of it.
  const now = await page.evaluate(() => Date.now())
  await page.clock.setFixedTime(now)
  await page.clock.pauseAt(now)
  await page.clock.setSystemTime(now)
  const result = await act()
  await page.clock.resume()
  return result
}

/** Moves a stopped clock until something shows, and never faster than the real one. */
export async function creepTo(page: Page, shown: Locator) {
  while (!(await shown.isVisible())) await Promise.all([page.clock.runFor(50), page.waitForTimeout(50)])
}
