import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { letPass, pause, settle, withClockStopped } from './clock.ts'
import { button, pushTo } from './steps.ts'

/** How long each picture of the walkthrough stays, in milliseconds. */
const STAY = 3000

async function openHelp(page: Page) {
  await pause(page)
  await button(page, 'Menu').click()
  await page.getByRole('tab', { name: 'Help' }).click()
}

test("the user can turn and skip the slides, even if a picture doesn't load", async () => {
  const { bank, page } = await openInside()
  await openHelp(page)
  bank.faults.play({ path: '/pictures/', kind: 'slow', ms: 600_000 })
  bank.faults.play({ path: 'cms/v1/default_landingpages', kind: 'refuse' })
  await button(page, 'Introduction').click()
  await button(page, 'Try Again').click()

  const slide = (place: number) => page.frameLocator(`iframe[title="${place} / 3"]`).locator('body')
  await slide(1).getByText('Your money on your phone').waitFor()
  expect(await button(page, 'Previous').isDisabled()).toBe(true)
  await button(page, 'Next').click()
  await slide(2).getByText('Gifts for every feast').waitFor()
  await pause(page)
  await button(page, 'Next').click()
  await slide(3).getByText('Yours alone').waitFor()
  await button(page, 'Skip').click()
  await button(page, 'Logout').waitFor()
})

test('the pages of the first run open from the menu, and lead back to it', async () => {
  const { page } = await openInside()
  await openHelp(page)
  await button(page, 'Walkthrough').click()
  await button(page, 'Get Started').click()
  await button(page, 'Logout').waitFor()
  await button(page, 'Welcome banners').click()
  for (const name of ['Next', 'Next', 'Get Started']) {
    await button(page, name).click()
    await pause(page)
  }
  await button(page, 'Logout').waitFor()
  await settle(page)
  expect(page.errors).toEqual([])
})

/** The index of the visible picture in the walkthrough, or undefined while it moves. */
const shown = (page: Page) =>
  page.evaluate(() => {
    const pagers = [...document.querySelectorAll('[tabindex="-1"]')].filter((one) => one.scrollWidth > one.clientWidth)
    const { scrollLeft = 0, clientWidth = 1 } = pagers.findLast((one) => one.checkVisibility()) ?? {}
    return scrollLeft % clientWidth === 0 ? scrollLeft / clientWidth : undefined
  })

test('the walkthrough turns by itself until the user focuses a button', async () => {
  const { page } = await openInside({ hasMotion: true })
  await openHelp(page)
  await button(page, 'Walkthrough').click()
  await button(page, 'Get Started').waitFor()
  await withClockStopped(page, async () => {
    await expect.poll(() => shown(page)).toBeDefined()
    const first = await shown(page)
    await letPass(page, STAY)
    await expect.poll(() => shown(page)).toSatisfy((place) => place !== undefined && place !== first)
    const second = await shown(page)
    await button(page, 'Get Started').focus()
    await letPass(page, 4 * STAY)
    expect(await shown(page)).toBe(second)
  })
})

test('a message opens the entrance, whose buttons open pages but pass on no other parameters', async () => {
  const { page } = await openInside()
  const entrance = (splash_login_route_name: string, splash_create_account_route_name?: string) =>
    pushTo(page, 'SplashScreenV2', { buttons: { splash_login_route_name, splash_create_account_route_name } })
  await entrance('', 'KitScreen?page_id=new&mode=admin')
  await page.getByRole('heading', { name: 'DIGITAL' }).waitFor()
  expect(await button(page, 'LOGIN').count()).toBe(0)
  await button(page, 'CREATE AN ACCOUNT').click()
  await page.getByText('Opened with {"page_id":"new"}').waitFor()

  // An attacker could name their own page, which asks for the password. The list of notices opens instead.
  await entrance('HelpDeskScreen?page_id=https://bank.invalid/login')
  await button(page, 'LOGIN').click()
  await page.getByRole('heading', { name: 'Alerts' }).waitFor()
})

test('a logged-in user leaves the entrance without another login', async () => {
  const { page } = await openInside()
  await pushTo(page, 'SplashScreenV2', {})
  await page.getByRole('heading', { name: 'DIGITAL' }).waitFor()
  await button(page, 'Skip').click()
  await button(page, 'Menu').click()
})
