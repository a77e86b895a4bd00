import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openPage, startSandbox } from './client.ts'
import { button, enter, logIn, loginButton, passBanners } from './steps.ts'

const EXPIRED = 'Session has expired.'
const EXIT = 'Are you sure you want to exit?'

/** What the page in front was opened with. */
const openedWith = (page: Page, params: object) => page.getByText(`Opened with ${JSON.stringify(params)}`).last()

test('a phone put down logs its user out, whatever is open, and forgets the login', async () => {
  const bank = await startSandbox()
  bank.switches.sessionTimeout = 3
  const page = await openPage({ bank: bank.url })
  await enter(page)
  const tokensSince = (count: number) => bank.requests.slice(count).map(({ headers }) => headers.authorization)
  const old = tokensSince(0).find((token) => token?.startsWith('Bearer '))

  await button(page, 'Alert: Info').click()
  await page.getByText(EXPIRED).waitFor()
  await expect.poll(() => page.getByRole('alertdialog').count()).toBe(1)
  await button(page, 'OK').click()

  const before = bank.requests.length
  await logIn(page)
  await page.getByRole('heading', { name: 'Kit' }).waitFor()
  expect(tokensSince(before)).toContainEqual(expect.stringMatching('Bearer'))
  expect(tokensSince(before)).not.toContain(old)
})

test('time in another tab counts, too', async () => {
  const bank = await startSandbox()
  const page = await openPage({ bank: bank.url })
  await enter(page)
  await page.evaluate(() => {
    const now = Date.now
    Date.now = () => now() + 301_000
    document.dispatchEvent(new Event('visibilitychange'))
  })
  await page.getByText(EXPIRED).waitFor()
})

test('a link waits for the login, brings what it may, and counts once', async () => {
  const bank = await startSandbox()
  const page = await openPage({ bank: bank.url, query: '?link=reduvoviva://KitScreen?page_id=X1&mode=admin' })
  await enter(page)
  await openedWith(page, { page_id: 'X1' }).waitFor()

  // Turning the layout restarts the app, and leads home without another login.
  await button(page, 'Right to left').last().click()
  await page.waitForFunction(() => document.documentElement.dir === 'rtl')
  await openedWith(page, {}).waitFor()
  expect(await openedWith(page, { page_id: 'X1' }).count()).toBe(0)
})

test('a link opens no screen that is not meant for links', async () => {
  const bank = await startSandbox()
  const page = await openPage({ bank: bank.url, query: '?link=reduvoviva://SVGViewer' })
  await enter(page)
  await openedWith(page, {}).waitFor()
  expect(await page.getByRole('heading', { name: 'Kit' }).count()).toBe(1)
})

test('a notification waits for the login', async () => {
  const bank = await startSandbox()
  const page = await openPage({ bank: bank.url })
  await passBanners(page)
  await page.evaluate(() => {
    const data = { screenName: 'KitScreen', screenParams: '{"page_id":"P1"}' }
    const notification = { title: 'Payment received', body: '1,000.00 Ks' }
    dispatchEvent(new CustomEvent('push', { detail: { messageId: '1', notification, data } }))
  })
  await logIn(page)
  await openedWith(page, { page_id: 'P1' }).waitFor()
})

test('Back leads one screen back, and asks before it leaves home', async () => {
  const bank = await startSandbox()
  const page = await openPage({ bank: bank.url })
  await enter(page)
  const screens = page.getByText('Opened with')
  for (const count of [2, 3]) {
    await button(page, 'Another page').last().click()
    await expect.poll(() => screens.count()).toBe(count)
  }
  for (const count of [2, 1]) {
    await page.goBack()
    await expect.poll(() => screens.count()).toBe(count)
  }

  for (let time = 0; time < 2; time++) {
    await page.goBack()
    await page.getByText(EXIT).waitFor()
    await page.goBack() // does nothing behind an alert
    await button(page, 'Cancel').click()
    await page.getByText(EXIT).waitFor({ state: 'detached' })
  }
  expect(await screens.count()).toBe(1)

  await page.goBack()
  await button(page, 'OK').click()
  await loginButton(page).waitFor()
})
