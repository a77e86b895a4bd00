import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openPage, restartInside, startSandbox } from './client.ts'
import type { Bank } from './client.ts'
import { letPass, pause, settle } from './clock.ts'
import { button, loginButton, passBanners, reopen } from './steps.ts'

const SETTINGS = 'cms/v1/default_sitesetting'
const LANGUAGES = 'cms/v1/default_languages'
const TEXTS = 'cms/v1/default_languagedata'
/** The bank's key for the texts, which it sends when they have changed. */
const TEXTS_CHANGED = '7c4830d2-2d79-4229-b88b-24f3e5d38342'
const THEME = 'cms/v1/default_theme'
const LOGIN_PAGE = 'cms/v1/default_layout_9CPSS'

/** Takes the page offline, except for the client's own files. */
async function goOffline(page: Page) {
  // The browser doesn't know from which network the test has got these files.
  await page.context().grantPermissions(['local-network-access'])
  await page.route(`${page.url()}**`, async (route) => route.fulfill({ response: await route.fetch() }))
  await page.context().setOffline(true)
}

test('the first start leads through three banners to the login, and later ones open it directly', async () => {
  const { bank, page } = await openPage()
  const fonts: string[] = []
  page.on('request', (request) => request.url().includes('.ttf') && fonts.push(request.url()))
  await passBanners(page)
  expect(countRequests(bank, SETTINGS)).toBe(1)
  // A user who reads no Burmese doesn't load the Burmese font.
  expect(fonts.map((font) => /\w+(?=_\d)/.exec(font)?.[0])).toContain('Figtree')
  expect(fonts.filter((font) => font.includes('Myanmar'))).toEqual([])
  expect(page.errors).toEqual([])

  await reopen(page)
  await loginButton(page).waitFor()
  expect(await button(page, 'Next').count()).toBe(0)
  // The second start has loaded it behind the advertisement.
  expect(countRequests(bank, LOGIN_PAGE)).toBe(2)
})

test("a cached page is used only after the bank has confirmed that it hasn't changed", async () => {
  const { bank, page } = await openPage()
  await button(page, 'Next').waitFor()
  const before = bank.requests.length
  await page.reload()
  await button(page, 'Next').waitFor()
  const again = bank.requests.slice(before).filter(({ path }) => path.startsWith(SETTINGS))
  expect(again.map(({ headers }) => headers['if-none-match'])).toEqual([expect.stringMatching(/./)])
})

test('languages, theme and site settings are loaded in parallel', async () => {
  const bank = await startSandbox()
  for (const path of [SETTINGS, LANGUAGES, THEME]) bank.faults.hold(path)
  await openPage({ bank })
  await expect.poll(() => [SETTINGS, LANGUAGES, THEME].map((path) => countRequests(bank, path))).toEqual([1, 1, 1])
})

test('without a network the start waits for one, and then goes on', async () => {
  const { page } = await openPage()
  await button(page, 'Next').waitFor()
  await settle(page) // the bank's texts come last
  await goOffline(page)
  await page.reload()
  await page.getByText('No connection').waitFor()
  await page.getByText('You are offline. Please check your connection, and try again.').waitFor()

  await button(page, 'Try Again').click()
  // The old alert is still closing while the next one opens.
  await expect.poll(() => page.getByText('No connection').count()).toBe(1)
  await page.context().setOffline(false)
  await button(page, 'Try Again').click()
  await button(page, 'Next').waitFor()
})

test('the user can try again if the site settings are refused', async () => {
  const bank = await startSandbox()
  bank.faults.play({ path: SETTINGS, kind: 'refuse' })
  const { page } = await openPage({ bank })
  await page.getByText('Sorry, something went wrong. Please try again').waitFor()
  await button(page, 'OK').click()
  await button(page, 'Next').waitFor()
})

/** The start waits eight seconds for everything except the site settings. */
async function waitOutStart(bank: Bank, page: Page) {
  await expect.poll(() => [LANGUAGES, THEME].map((path) => countRequests(bank, path))).toEqual([1, 1])
  await letPass(page, 8000)
}

test.each([{ kind: 'refuse' }, { kind: 'nonsense' }, { kind: 'lost' }, { kind: 'slow', ms: 600_000 }] as const)(
  "the app starts even if texts and theme can't be loaded: $kind",
  async (fault) => {
    const bank = await startSandbox()
    for (const path of [LANGUAGES, TEXTS, THEME]) bank.faults.play({ path, ...fault, times: 9 })
    const { page } = await openPage({ bank })
    if (fault.kind === 'slow') await waitOutStart(bank, page)
    await passBanners(page)
    await page.getByLabel('Mobile number').waitFor()
  },
)

/** A restart may come before the page has loaded, so its load events don't tell how often the client has started. */
const countStarts = () => void (sessionStorage.starts = Number(sessionStorage.starts ?? 0) + 1)

test("if the bank lacks the phone's language, the app uses the default one, mirrored after one restart", async () => {
  const bank = await startSandbox()
  bank.switches.defaultLanguage = 'ar'
  const { page } = await openPage({ bank, locale: 'fr-FR', script: countStarts })
  const starts = () => page.evaluate(() => sessionStorage.starts)
  await passBanners(page)
  await button(page, 'سجّل الآن').waitFor()
  const root = () => page.evaluate(() => [document.documentElement.dir, document.documentElement.lang])
  expect(await root()).toEqual(['rtl', 'ar'])
  expect(await starts()).toBe('2')

  await reopen(page)
  expect(await starts()).toBe('3')
})

test('if the list of languages comes after the first start, the default language applies at once', async () => {
  const bank = await startSandbox()
  bank.switches.defaultLanguage = 'mm'
  bank.faults.play({ path: LANGUAGES, kind: 'refuse' })
  const { page } = await openPage({ bank, locale: 'fr-FR' })
  for (const name of ['Next', 'Next', 'Get Started']) {
    await button(page, name).click()
    await pause(page)
  }
  await page.getByLabel('ဖုန်းနံပါတ်').waitFor()
  expect(countRequests(bank, LANGUAGES)).toBe(2)
})

test.each([
  ['languages', LANGUAGES],
  ['texts', TEXTS],
])('if changed %s are refused at first, the next start loads them, once', async (_, path) => {
  const { bank, page } = await openPage()
  await passBanners(page)
  await settle(page)
  const count = countRequests(bank, path)
  bank.faults.play({ path, kind: 'refuse', times: count })
  bank.push(TEXTS_CHANGED, '2')
  await expect.poll(() => countRequests(bank, path)).toBe(2 * count)
  for (let start = 0; start < 2; start++) {
    await settle(page)
    await reopen(page)
    await expect.poll(() => countRequests(bank, path)).toBe(3 * count)
  }
})

/** Its words depend on whether the bank's texts have come yet. */
const storeQuestion = (page: Page) => page.getByRole('alertdialog').filter({ has: button(page, 'Update') })

test('update policy 0 asks nothing', async () => {
  const { bank, page } = await openPage()
  await button(page, 'Next').waitFor()
  expect(countRequests(bank, '/store')).toBe(0)
})

test('update policy 1 leaves the choice to the user', async () => {
  const bank = await startSandbox()
  bank.switches.updatePolicy = 1
  const { page } = await openPage({ bank })
  await storeQuestion(page).waitFor()
  expect(await storeQuestion(page).getByRole('button').allInnerTexts()).toEqual(['LATER', 'UPDATE'])
  await button(page, 'Later').click()
  await button(page, 'Next').waitFor()
})

test('update policy 2 requires the new app, also when the user comes back without it', async () => {
  const bank = await startSandbox()
  bank.switches.updatePolicy = 2
  const { page } = await openPage({ bank })
  await storeQuestion(page).waitFor()
  expect(await storeQuestion(page).getByRole('button').allInnerTexts()).toEqual(['UPDATE'])
  const store = page.context().waitForEvent('page')
  await button(page, 'Update').click()
  expect((await store).url()).toBe(`${bank.url}/store/app`)
  await expect.poll(() => countRequests(bank, SETTINGS)).toBe(2)
  await storeQuestion(page).waitFor()
})

test('a script update shows its progress, and runs after a restart', async () => {
  const bank = await startSandbox()
  bank.switches.scriptUpdate = 'mandatory'
  bank.switches.scriptStalls = true
  const { page } = await openPage({ bank })
  await page.getByText('Download Size: 234.38 KB').waitFor()
  expect(await button(page, 'Later').count()).toBe(0)
  await button(page, 'Update').click()
  await page.getByText('Downloading: 117.19 KB / 234.38 KB').waitFor()
  bank.switches.scriptStalls = false
  await page.getByText('Update installed').waitFor()
  await button(page, 'Restart App').click()
  await button(page, 'Next').waitFor()
})

test('an optional script update can wait', async () => {
  const bank = await startSandbox()
  bank.switches.scriptUpdate = 'optional'
  const { page } = await openPage({ bank })
  await button(page, 'Later').click()
  await button(page, 'Next').waitFor()
  expect(countRequests(bank, '/update')).toBe(1)
})

test('a user who leaves the phone with an open question comes back to the login page', async () => {
  const bank = await startSandbox()
  bank.switches.sessionTimeout = 200
  bank.switches.scriptUpdate = 'optional'
  const { page } = await restartInside({ bank })
  await button(page, 'Later').waitFor()
  await page.clock.fastForward(200_000)
  await button(page, 'Later').click()
  await loginButton(page).waitFor()
})

test('if the network fails before the rest of the client has loaded, the user can load it again', async () => {
  const { page } = await openPage()
  const rest = /\/insideScreens-[^/]*\.js$/
  await page.route(rest, (route) => route.abort())
  for (const name of ['Next', 'Next', 'Get Started', 'Try Again']) {
    await button(page, name).click()
    await pause(page)
  }
  await button(page, 'Try Again').waitFor()
  await page.unroute(rest)
  await button(page, 'Try Again').click()
  await loginButton(page).waitFor()
})
