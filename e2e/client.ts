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

/** A bank in its first state, for one test. */
export async function startSandbox() {
  const { bank, enter, logIn } = await openBank()
  return { ...bank, enter, logIn }
}

export type Bank = Awaited<ReturnType<typeof startSandbox>>

/** How often the bank was asked for a path that begins so. */
export const asked = (bank: Bank, path: string) =>
  bank.requests.filter((request) => request.path.startsWith(path)).length

type PageOptions = {
  /** Else a new one. */
  bank?: Bank
  /** Language of the browser. */
  locale?: string
  flavour?: string
  /** Follows the page's address, such as "?link=…". */
  query?: string
  /** Where motion is the subject; else it is reduced. */
  hasMotion?: boolean
  /** A computer's window in place of a phone. */
  window?: { width: number; height: number }
  /** What the user has allowed before the client asks. */
  permissions?: string[]
  /** Runs in the page before the client does. */
  script?: () => void
  /** What the browser's storage holds at first. */
  stored?: Record<string, string>
}

/** The client at its first start, on a phone of its own. `errors` holds what it told the console or didn't catch. */
export async function openPage(options: PageOptions = {}) {
  const { locale = 'en-US', flavour = 'consumer', query = '', hasMotion = false, window, stored = {} } = options
  const bank = options.bank ?? (await startSandbox())
  const client = await serveClient(inject('client'), bank.url, flavour)
  onTestFinished(client.close)
  // No page lives long enough for optimised code to pay.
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

/** The client on its way home, with a user who has logged in before: Aye Chan with 250,000.00, unless another is named. */
export async function restartInside({ phone = AYE_CHAN, screen, ...options }: InsideOptions = {}) {
  const { bank = await startSandbox(), flavour = 'consumer' } = options
  const token = await bank.logIn(phone)
  return openPage({ ...options, bank, stored: storageInside({ bank: bank.url, flavour, phone, token, screen }) })
}

/** Logged in, at home or on the screen that is named. Where a journey begins that isn't about start or login. */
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
    /** What the app has asked the bank for since then. */
    paths: () => bank.requests.slice(requests).map(({ path }) => path.replace('adapter/v1/', '')),
    /** How many payments the bank has posted since then. */
    paid: () => bank.ledger.postings.length - postings,
  }
}

/** The kit, or one of the bank's pages that it opens. */
export const openKit = (page_id: string, options?: InsideOptions) =>
  openInside({ ...options, screen: { screenName: 'KitScreen', params: { page_id } } })
