import type { Browser } from 'playwright-core'
import { afterAll, inject, onTestFinished } from 'vitest'
import { openBank } from '../sandbox/testClient.ts'
import { sampleUsers } from '../sandbox/users.ts'
import { launchChromium, PHONE } from './chromium.ts'
import { takeClock } from './clock.ts'
import { serveClient } from './exported.ts'
import { button } from './steps.ts'
import { storageInside } from './storage.ts'
import type { Screen } from './storage.ts'

const AYE_CHAN = '09250000001'

let browser: Promise<Browser> | undefined
afterAll(async () => (await browser)?.close())

/** Starts a new bank for one test. */
export async function startSandbox() {
  const { bank, enter, logIn } = await openBank()
  return { ...bank, enter, logIn }
}

export type Bank = Awaited<ReturnType<typeof startSandbox>>

/** How many requests the bank got for paths that start with this. */
export const countRequests = (bank: Bank, path: string) =>
  bank.requests.filter((request) => request.path.startsWith(path)).length

type PageOptions = {
  /** By default a new one. */
  bank?: Bank
  /** Language of the browser. */
  locale?: string
  flavour?: string
  /** Follows the page's address, such as "?link=…". */
  query?: string
  /** For tests of motion. By default it is reduced. */
  hasMotion?: boolean
  /** The size of a computer's window, instead of a phone's. */
  window?: { width: number; height: number }
  /** What the user has allowed before the client asks. */
  permissions?: string[]
  /** Runs in the page before the client does. */
  script?: () => void
  /** The browser's storage before the client starts. */
  stored?: Record<string, string>
}

/** Opens the client for the first time on a new phone. `errors` are console errors and uncaught exceptions. */
export async function openPage(options: PageOptions = {}) {
  const { locale = 'en-US', flavour = 'consumer', query = '', hasMotion = false, window, stored = {} } = options
  const bank = options.bank ?? (await startSandbox())
  const client = await serveClient(inject('client'), bank.url, flavour)
  onTestFinished(client.close)
  // Pages close before optimised code would be worth its compilation.
  browser ??= launchChromium('--js-flags=--no-maglev --no-turbofan', '--use-fake-device-for-media-stream')
  const page = await (
    await browser
  ).newPage({
    ...(window ? { viewport: window } : PHONE),
    locale,
    colorScheme: null, // frames follow the app
    permissions: options.permissions,
    reducedMotion: hasMotion ? 'no-preference' : 'reduce',
  })
  const errors: string[] = []
  onTestFinished(async ({ task }) => {
    if (task.result?.state === 'fail') console.error([await page.ariaSnapshot().catch(String), ...errors].join('\n'))
    await page.unrouteAll({ behavior: 'ignoreErrors' })
    await page.close()
  })

  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()))
  page.on('pageerror', (error) => errors.push(String(error)))
  await takeClock(page)
  await page.addInitScript(
    ([origin, values]) => {
      if (location.origin === origin && localStorage.length === 0) Object.assign(localStorage, values)
    },
    [client.url, stored] as const,
  )
  if (options.script) await page.addInitScript(options.script)
  await page.goto(client.url + query)
  return { bank, page: Object.assign(page, { errors }) }
}

export type InsideOptions = Omit<PageOptions, 'query' | 'stored'> & { phone?: string; screen?: Screen }

/** The client on its way home, with a user who is already logged in: by default Aye Chan, who has 250,000.00. */
export async function restartInside({ phone = AYE_CHAN, screen, ...options }: InsideOptions = {}) {
  const { bank = await startSandbox(), flavour = 'consumer' } = options
  const token = await bank.logIn(phone)
  return openPage({ ...options, bank, stored: storageInside({ bank: bank.url, flavour, phone, token, screen }) })
}

/** Opens the client with a logged-in user, at home or on `screen`. For journeys that don't test start or login. */
export async function openInside(options: InsideOptions = {}) {
  const { bank, page } = await restartInside(options)
  // Home greets the user once it has the account, as it has after a login.
  const { name } = sampleUsers.find(({ phone }) => phone === (options.phone ?? AYE_CHAN))!
  await page.getByText(name).first().waitFor({ state: 'attached' })
  await button(page, options.screen ? 'back' : 'Menu')
    .first()
    .waitFor()
  const [requests, postings] = [bank.requests.length, bank.ledger.postings.length]
  return {
    bank,
    page,
    /** The paths that the app has requested since then. */
    paths: () => bank.requests.slice(requests).map(({ path }) => path.replace('adapter/v1/', '')),
    /** How many payments the bank has posted since then. */
    paid: () => bank.ledger.postings.length - postings,
  }
}

/** Opens the kit, or one of the bank's pages in it. */
export const openKit = (page_id: string, options?: InsideOptions) =>
  openInside({ ...options, screen: { screenName: 'KitScreen', params: { page_id } } })
