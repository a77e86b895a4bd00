import { expect, test } from 'vitest'
import { openInside, openPage, startSandbox } from './client.ts'
import { letPass, MINUTE, settle } from './clock.ts'
import { tile } from './payments.ts'
import { button, kitPage, logIn, loginButton, passBanners, push } from './steps.ts'

const EXPIRED = 'Your login has ended. Please log in again.'
const EXIT = 'Do you want to leave the app?'

test("an idle user is logged out on every screen, and the old token isn't used again", async () => {
  const bank = await startSandbox()
  bank.switches.sessionTimeout = 200
  const { page } = await openInside({ bank })
  const tokensSince = (count: number) => bank.requests.slice(count).map(({ headers }) => headers.authorization)
  const old = tokensSince(0).findLast((token) => token?.startsWith('Bearer '))

  await push(page, 'P1')
  await button(page, 'Alert: Info').last().click()
  await page.getByRole('alertdialog').waitFor()
  await page.clock.fastForward(200_000)
  await page.getByText(EXPIRED).waitFor()
  await expect.poll(() => page.getByRole('alertdialog').count()).toBe(1)
  await button(page, 'OK').click()

  const before = bank.requests.length
  await logIn(page)
  await expect.poll(() => tokensSince(before)).toContainEqual(expect.stringMatching('Bearer'))
  expect(tokensSince(before)).not.toContain(old)
})

test('time in another tab counts as idle, and the alert hides home', async () => {
  const { page } = await openInside()
  await page.getByText('Pay and send').waitFor()
  // Timers don't run in a hidden tab.
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 301_000)
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.getByText(EXPIRED).waitFor()
  await page.getByText('Pay and send').waitFor({ state: 'detached' })
})

test('an idle user is logged out even if the clock was set back', async () => {
  const { bank, page } = await openInside()
  await settle(page)
  await page.getByText('Pay and send').click()
  // An hour has passed, but not on the page's clock.
  const headers = {
    date: new Date(Date.now() + 60 * MINUTE).toUTCString(),
    'access-control-allow-origin': '*',
    'access-control-expose-headers': 'date',
  }
  await page.route(`${bank.url}/`, (route) => route.fulfill({ headers }))
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.getByText(EXPIRED).waitFor()
})

test('a user with a screen reader, which clicks without touching, stays logged in', async () => {
  const { page } = await openInside()
  for (const name of ['Passbook', 'back', 'Passbook', 'back']) {
    await letPass(page, 100_000)
    await tile(page, name)
      .filter({ visible: true })
      .first()
      .evaluate((element: HTMLElement) => element.click())
    await settle(page)
  }
  expect(await page.getByText(EXPIRED).count()).toBe(0)
})

test('a user who writes in the chat, which is a web page, stays logged in', async () => {
  const { page } = await openInside()
  await button(page, 'Menu').click()
  await page.getByRole('tab', { name: 'Help', exact: true }).click()
  await button(page, 'Help desk').click()
  const message = page.frameLocator('iframe').getByRole('textbox')
  for (const word of ['My', 'phone', 'is', 'lost']) {
    await message.pressSequentially(word)
    await letPass(page, 100_000)
  }
  expect(await page.getByText(EXPIRED).count()).toBe(0)
  expect(await message.inputValue()).toBe('Myphoneislost')
})

test('an idle user is also logged out while activating an account', async () => {
  const { page } = await openPage()
  await passBanners(page)
  await logIn(page, '09250000003')
  await page.getByRole('heading', { name: 'Activate account' }).waitFor()
  await page.clock.fastForward(301_000)
  await page.getByText(EXPIRED).waitFor()
  await button(page, 'OK').click()
  await loginButton(page).waitFor()
})

test('a link waits for the login, passes on only allowed parameters, and opens once', async () => {
  const { page } = await openPage({ query: '?link=reduvoviva://KitScreen?page_id=X1&mode=admin' })
  await passBanners(page)
  await logIn(page)
  await kitPage(page, 'X1').waitFor()

  // A mirrored layout needs a restart, which opens home without another login.
  await button(page, 'Right to left').last().click()
  await page.waitForFunction(() => document.documentElement.dir === 'rtl')
  await push(page, 'P1')
  await kitPage(page, 'P1').waitFor()
  expect(await kitPage(page, 'X1').count()).toBe(0)
})

test('a link that was followed does not lead there again after a reload', async () => {
  const { page } = await openPage({ query: '?link=reduvoviva://KitScreen?page_id=X1' })
  await passBanners(page)
  await page.reload()
  await logIn(page)
  await kitPage(page, 'X1').waitFor()
  await page.reload()
  await logIn(page)
  await button(page, 'Menu').waitFor()
  await settle(page)
  expect(await kitPage(page, 'X1').count()).toBe(0)
})

test('a notification waits for the login', async () => {
  const { page } = await openPage()
  await passBanners(page)
  await push(page, 'P1')
  await loginButton(page).waitFor()
  expect(await kitPage(page, 'P1').count()).toBe(0)
  await logIn(page)
  await kitPage(page, 'P1').waitFor()
})

test('Back leads one screen back, and asks before it leaves home', async () => {
  const { page } = await openInside()
  for (const id of ['A', 'B']) {
    await push(page, id)
    await kitPage(page, id).waitFor()
  }
  for (const id of ['B', 'A']) {
    await page.goBack()
    await kitPage(page, id).waitFor({ state: 'detached' })
  }

  for (let time = 0; time < 2; time++) {
    await page.goBack()
    await page.getByText(EXIT).waitFor()
    await page.goBack() // does nothing behind an alert
    await button(page, 'Cancel').click()
    await page.getByText(EXIT).waitFor({ state: 'detached' })
  }
  await page.goBack()
  await button(page, 'OK').click()
  await loginButton(page).waitFor()
})
