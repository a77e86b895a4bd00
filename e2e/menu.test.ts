import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { BANK, move } from '../sandbox/ledger.ts'
import { PHONE } from './chromium.ts'
import { openInside, openPage, startSandbox } from './client.ts'
import { pause } from './clock.ts'
import { button, logIn, loginButton, passBanners, push } from './steps.ts'

async function openMenu(page: Page) {
  await pause(page)
  await button(page, 'Menu').click()
  await button(page, 'Logout').waitFor()
}

/** What has the focus, after each press of the Tab key. */
async function tabThrough(page: Page, count: number) {
  const names: (string | null)[] = []
  for (let press = 0; press < count; press++) {
    await page.keyboard.press('Tab')
    names.push(await page.evaluate(() => document.activeElement?.ariaLabel ?? null))
  }
  return names
}

test('the menu shows both wallets and their total, and logs out only when asked to', async () => {
  const { bank, page } = await openInside()
  await openMenu(page)
  const { y, height } = (await button(page, 'Logout').boundingBox())!
  expect(y + height).toBeLessThanOrEqual(PHONE.viewport.height)
  await page.getByTestId('tvTotalWallets').getByText('Ks 262,500.00').waitFor()
  await page.getByRole('img', { name: 'My QR code' }).waitFor()
  await page.getByRole('tab', { name: 'Wallets' }).click()
  const amounts = () => page.getByTestId('tvBalance').allInnerTexts()
  await expect.poll(amounts).toEqual(expect.arrayContaining(['Ks 250,000.00', 'Ks 12,500.00', 'Ks 262,500.00']))

  const legs = move(BANK, '09250000001', 'EMONEY', 7_000_00)
  bank.ledger.post({ id: 'new', at: new Date(), service: 'CASH_IN', remarks: '', legs })
  await button(page, 'back').click()
  await openMenu(page)
  await page.getByTestId('tvTotalWallets').getByText('Ks 269,500.00').waitFor()
  await expect.poll(amounts).toEqual(expect.arrayContaining(['Ks 257,000.00', 'Ks 12,500.00', 'Ks 269,500.00']))

  await button(page, 'Logout').click()
  await button(page, 'No').click()
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })
  await pause(page)
  await button(page, 'Logout').click()
  await button(page, 'Yes').click()
  await page.getByText('Welcome Back Aye Chan').waitFor()
  await loginButton(page).waitFor()
  expect(await page.getByLabel('Mobile number').count()).toBe(0)
  expect(page.errors).toEqual([])
})

// Without motion the menu is drawn in another way.
test.each([true, false])('the menu is drawn before the user opens it, but hidden; motion: %s', async (hasMotion) => {
  const { page } = await openInside({ hasMotion })
  const logout = page.getByTestId('btnLogoutDrawer')
  await logout.waitFor({ state: 'attached' })
  expect([await logout.isVisible(), await button(page, 'Logout').count()]).toEqual([false, 0])
})

test.each([true, false])(
  'the Tab key reaches either home or its menu, and Escape and Back lead home; motion: %s',
  async (hasMotion) => {
    const { page } = await openInside({ hasMotion })
    for (const close of [() => page.keyboard.press('Escape'), () => page.evaluate(() => history.back())]) {
      await openMenu(page)
      const ofMenu = await tabThrough(page, 14)
      expect(ofMenu).toContain('Passbook')
      expect(ofMenu).not.toContain('Cash out')

      await button(page, 'Logout').click()
      await page.getByRole('alertdialog').waitFor()
      await close() // does nothing behind an alert
      await button(page, 'No').click()
      await page.getByRole('alertdialog').waitFor({ state: 'detached' })
      expect(await button(page, 'Logout').count()).toBe(1)

      await close()
      await button(page, 'Logout').waitFor({ state: 'detached' })
      expect(await page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Menu')
      expect(await tabThrough(page, 30)).not.toContain('Logout')
    }
    expect(await page.getByRole('alertdialog').count()).toBe(0)
  },
)

test('Back returns to the open menu, but a link to home closes it', async () => {
  const { page } = await openInside()
  await openMenu(page)
  await button(page, 'Favourites').click()
  await page.getByText('Send money To Hla Hla').waitFor()
  expect(await page.evaluate(() => document.activeElement?.textContent)).toBe('Favorite Transaction')
  await button(page, 'back').last().click()
  await button(page, 'Logout').waitFor()

  await pause(page)
  await button(page, 'Favourites').click()
  await page.getByText('Send money To Hla Hla').waitFor()
  await push(page, '', 'DashboardScreen')
  await button(page, 'Menu').waitFor()
  expect(await button(page, 'Logout').count()).toBe(0)
  expect(await page.getByTestId('itbSearch').count()).toBe(1)
})

test("a dialog about the account's state opens once, and its button opens a screen", async () => {
  const bank = await startSandbox()
  bank.switches.statusDialogs = true
  const { page } = await openPage({ bank })
  await passBanners(page)
  await logIn(page, '09250000002')
  await page.getByText('Please complete your details to use all services.').waitFor()
  await button(page, 'အပ်ဒိတ်').click()
  await page.getByRole('heading', { name: 'ကျွန်ုပ်၏ ကိုယ်ရေးအချက်အလက်' }).waitFor()
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })
})
