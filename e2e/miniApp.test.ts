import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside, restartInside, startSandbox } from './client.ts'
import { pause, settle } from './clock.ts'
import { button, logIn, loginButton, pushTo } from './steps.ts'

async function openMenu(page: Page, tab: string, name: string | RegExp) {
  await pause(page)
  await button(page, 'Menu').click()
  await page.getByRole('tab', { name: tab }).click()
  await button(page, name).click()
}

const pageIn = (page: Page, title: string) => page.frameLocator(`iframe[title="${title}"]`)
const shop = (page: Page) => pageIn(page, 'Coupon shop')

/** What the shop's own server decrypts from the app's reply, and what the page itself sees of it. */
async function readUser(page: Page) {
  await shop(page).getByText('Get the token').click()
  const texts = () => Promise.all(['#read', '#got'].map((id) => shop(page).locator(id).innerText()))
  await expect.poll(texts).not.toContain('')
  const [read = '', seen = ''] = await texts()
  return { ...(JSON.parse(read) as Record<'token' | 'phone' | 'nrc', string>), seen }
}

const NO_USER = { token: '', phone: '', nrc: '' }

test('only the server of a mini app can read who the user is, and its token is kept until the next login', async () => {
  const bank = await startSandbox()
  bank.switches.loginLink = 'TermsAndConditionScreen?page_id=APP01'
  const { page } = await openInside({ bank })
  await openMenu(page, 'Tools', /^Coupon shop$/)
  await shop(page).getByText('Set a token').click()
  await expect.poll(() => shop(page).locator('#got').innerText()).toContain('setToken')

  const { token, phone, nrc, seen } = await readUser(page)
  expect([phone, nrc]).toEqual(['09250000001', '၁၂/ကမရ(နိုင်)123456'])
  expect(token).toMatch(/^coupon-\d+$/)
  for (const secret of [token, phone, nrc]) expect(seen).not.toContain(secret)

  await shop(page).getByText('Close the shop').click()
  await button(page, 'Logout').waitFor()
  await page.evaluate(() => history.back())
  await button(page, 'Logout').waitFor({ state: 'detached' })
  await page.evaluate(() => history.back())
  await button(page, 'OK').click()
  await loginButton(page).waitFor()
  await page.getByText('More', { exact: true }).click()
  expect(await readUser(page)).toMatchObject(NO_USER)
  await button(page, 'back').last().click()

  await logIn(page)
  await openMenu(page, 'Tools', /^Coupon shop$/)
  expect(await readUser(page)).toMatchObject({ token, phone })
  const logs = JSON.stringify(bank.records)
  for (const secret of [token, nrc]) expect(logs).not.toContain(secret)
  expect(page.errors).toEqual([])
})

test('the user can leave a mini app that sends requests without end', async () => {
  const { page } = await openInside()
  await openMenu(page, 'Tools', /^Coupon shop$/)
  await shop(page)
    .locator('body')
    .evaluate(() => {
      // It shares a picture of the screen each time.
      const messages = ['{"event":"Share"}', '{"event":"getToken"}']
      for (let left = 5000; left > 0; left--) for (const message of messages) parent.postMessage(message, '*')
    })
  await button(page, 'back').last().click()
  await button(page, 'Logout').waitFor()
})

test("a mini app that takes the focus can't read a PIN that is typed above it, and is loaded again", async () => {
  const { page } = await openInside()
  await openMenu(page, 'Tools', /^Coupon shop$/)
  await shop(page)
    .locator('body')
    .evaluate(() => void setInterval(focus, 10))
  await pushTo(page, 'PushPaymentScreen', { page_id: 'FLW03', requestId: 'TEA45' })
  const pin = page.getByLabel('Transaction PIN', { exact: true })
  await pin.click()
  await page.locator('iframe').waitFor({ state: 'detached' })
  await page.keyboard.type('135790')
  expect(await pin.inputValue()).toBe('135790')
  await button(page, 'Cancel').click()
  await shop(page).getByText('Get the token').waitFor()
})

test("a mini app can't make the app open a window", async () => {
  const { page } = await openInside()
  await openMenu(page, 'Tools', /^Coupon shop$/)
  const windows: string[] = []
  page.on('popup', (popup) => windows.push(popup.url()))
  await shop(page)
    .locator('body')
    .evaluate(() => parent.postMessage({ link: location.href }, '*'))
  // The app answers messages in their order, so the first one is done now.
  await readUser(page)
  expect(windows).toEqual([])
})

test('another page that replaces the mini app gets no answer', async () => {
  const { page } = await openInside()
  await openMenu(page, 'Tools', /^Coupon shop$/)
  await shop(page).getByText('The same page elsewhere').click()
  await shop(page).locator('body[data-host=localhost]').waitFor()
  for (const name of ['Get the token', 'Close the shop']) {
    await shop(page).getByText(name).click()
    await settle(page)
    expect(await shop(page).locator('#got').innerText()).toBe('')
  }
})

test("the help pages use the app's language, and Back leads through them before it leaves", async () => {
  const { page } = await openInside()
  await openMenu(page, 'Help', 'Help pages')
  const help = pageIn(page, 'Help pages')
  await help.getByText('My phone is lost').click()
  await help.getByText('Choose a new PIN').click()
  for (const title of ['My phone is lost', 'How can we help?']) {
    await pause(page)
    await button(page, 'back').last().click()
    await help.getByRole('heading', { name: title }).waitFor()
  }
  await pause(page)
  await button(page, 'back').last().click()
  await button(page, 'Logout').waitFor()

  await button(page, 'Help desk').click()
  const chat = pageIn(page, 'Help desk')
  await chat.getByLabel('Message').fill('My card is lost')
  await chat.getByText('Send').click()
  await chat.getByText('We are looking into it: My card is lost').waitFor()
  await button(page, 'back').last().click()
  await button(page, 'Logout').waitFor()
  expect(page.errors).toEqual([])
})

test('in a Burmese app, the help pages are in Burmese', async () => {
  const bank = await startSandbox()
  const screen = { screenName: 'WebviewScreen', params: { page_id: `${bank.url}/help`, title: 'Help' } }
  const { page } = await restartInside({ bank, locale: 'my-MM', screen })
  await pageIn(page, 'Help').getByRole('heading', { name: 'ဘာကူညီပေးရမလဲ။' }).waitFor()
})

test('a help page can be used while one of its pictures is still loading', async () => {
  const { page } = await openInside()
  await page.route('**/picture.png', () => {})
  await page.route('**/help/en', async (route) => {
    const answer = await route.fetch()
    await route.fulfill({ response: answer, body: `${await answer.text()}<img src="/picture.png">` })
  })
  await openMenu(page, 'Help', 'Help pages')
  const help = pageIn(page, 'Help pages')
  await help.getByText('My phone is lost').click()
  await help.getByRole('heading', { name: 'My phone is lost' }).waitFor()
})
