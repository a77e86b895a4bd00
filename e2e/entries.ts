import axe from 'axe-core'
import type { Frame, Page } from 'playwright-core'
import { openInside, startSandbox } from './client.ts'
import { pause, settle } from './clock.ts'
import { button } from './steps.ts'

const STANDARD = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22a', 'wcag22aa']

/** Accessibility errors of a page, or of a frame in it. */
async function findBarriers(frame: Frame, runOnly: string[]) {
  if (!(await frame.evaluate(() => 'axe' in window))) await frame.evaluate(axe.source)
  const isWhole = frame.parentFrame() === null
  const options: axe.RunOptions = {
    runOnly,
    iframes: false, // each frame is checked separately
    resultTypes: ['violations'],
    rules: {
      // The rule joins neighbouring texts, "Send money" and "Ks 500" to "Send moneyKs 500". `findUnnamed` replaces it.
      'label-content-name-mismatch': { enabled: false },
      // Frames don't need these.
      'document-title': { enabled: isWhole },
      'meta-viewport': { enabled: isWhole },
    },
  }
  return frame.evaluate(async (options) => {
    // Banks want white text on orange buttons in their slides.
    const { violations } = await (window as unknown as { axe: typeof axe }).axe.run({ exclude: '.orange-btn' }, options)
    return violations.flatMap(({ id, nodes }) =>
      nodes
        // Pages that scroll sideways have buttons or tabs for the keyboard.
        .filter(({ html }) => id !== 'scrollable-region-focusable' || !html.includes('tabindex="-1"'))
        .map(({ html, failureSummary }) => `${id}: ${html.slice(0, 300)} ${failureSummary}`),
    )
  }, options)
}

/** Visible texts of buttons that aren't in their names. Users who control the phone by voice say the visible text. */
const findUnnamed = (page: Page) =>
  page.evaluate(() => {
    const plain = (text: string | null) =>
      text
        ?.toLowerCase()
        .match(/[\p{L}\p{M}\p{N}]+/gu)
        ?.join(' ') ?? ''
    return [...document.querySelectorAll('button[aria-label], [role=tab][aria-label]')].flatMap((control) =>
      [...control.querySelectorAll('[dir=auto]')]
        .filter((text) => text.checkVisibility() && !plain(control.ariaLabel).includes(plain(text.textContent)))
        .map((text) => `"${control.ariaLabel}" lacks "${text.textContent}"`),
    )
  })

/** Changes the colours as the user can, but without leaving the screen. */
const turnColours = (page: Page, theme: 'lightTheme' | 'nightTheme') =>
  page.evaluate((value) => {
    type Fiber = { memoizedProps: { store?: { dispatch: (action: object) => void } } | null; child: Fiber }
    const root = document.getElementById('root')!
    const key = Object.keys(root).find((name) => name.startsWith('__reactContainer'))!
    let fiber = (root as unknown as Record<string, Fiber>)[key]!
    while (!fiber.memoizedProps?.store) fiber = fiber.child
    fiber.memoizedProps.store.dispatch({ type: 'SAVE_OBJECT_PREFERENCE', object: { theme: value } })
  }, theme)

/**
 * Presses every button of home and of the side menu's tabs, checks the screen that opens, and comes back. Returns the
 * buttons that opened none, and all faults.
 */
export async function pressAll(flavour: string, phone: string) {
  const bank = await startSandbox()
  bank.switches.moreServices = true
  const { page } = await openInside({ bank, flavour, phone })
  await page.context().grantPermissions(['camera', 'geolocation'])
  await page.context().setGeolocation({ latitude: 16.8053, longitude: 96.1561 })
  const menu = button(page, 'Menu')
  const logout = button(page, 'Logout').and(page.getByTestId('btnLogoutDrawer'))
  const buttons = page.getByRole('button', { disabled: false })
  const opensNothing: string[] = []
  const faults: string[] = []

  let isNight = false
  async function look(name: string) {
    const found = await findUnnamed(page)
    for (const frame of page.frames()) found.push(...(await findBarriers(frame, STANDARD)))
    isNight = !isNight
    await turnColours(page, isNight ? 'nightTheme' : 'lightTheme')
    await settle(page, 0) // the bank's pages are loaded again
    for (const frame of page.frames()) found.push(...(await findBarriers(frame, ['color-contrast'])))
    faults.push(...found.map((fault) => `${name}: ${fault}`))
  }

  async function pressEach(place: typeof menu, others: readonly string[], open = async () => {}) {
    await open()
    await settle(page)
    await look(others.join())
    for (let index = 0; index < (await buttons.count()); index++) {
      const name = (await buttons.nth(index).getAttribute('aria-label'))!
      if (others.includes(name)) continue
      await buttons.nth(index).click()
      await settle(page)
      if (await place.isVisible()) {
        opensNothing.push(name)
        continue
      }
      const isKit = await page.getByRole('heading', { name: 'Kit', exact: true }).isVisible()
      const isBroken = await button(page, 'Try Again').or(page.getByRole('alertdialog')).first().isVisible()
      if (isKit !== (name === 'Kit') || (isBroken && !isKit))
        faults.push(`${name}: opens the wrong page, or a broken one`)
      await look(name)

      await page.goBack()
      await menu.or(logout).waitFor()
      const focused = await page.evaluate(() => document.activeElement?.ariaLabel)
      // The entry of the profile closes the menu.
      if (focused !== name && focused !== 'Menu') faults.push(`${name}: Back leads to ${focused}`)
      await pause(page)
      await open()
    }
  }

  await pressEach(menu, ['Menu'])
  await menu.click()
  await logout.waitFor()
  const tabs = page.getByRole('tab')
  for (let tab = 0; tab < (await tabs.count()); tab++) {
    // "Show balance" shows the total, and opens nothing.
    await pressEach(logout, ['back', 'Logout', 'Show balance'], async () => {
      if (await menu.isVisible()) await menu.click()
      await tabs.nth(tab).click()
    })
  }
  return { opensNothing, faults: [...faults, ...page.errors] }
}
