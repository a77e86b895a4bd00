import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openPage, startSandbox } from './client.ts'
import { button, enter, kitPage, push } from './steps.ts'

/** Controls without a spoken name or smaller than a finger, and texts that don't fit their place. */
const findFaults = (page: Page) =>
  page.evaluate(() => {
    const shown = (selector: string) =>
      [...document.querySelectorAll<HTMLElement>(selector)].filter((element) => element.checkVisibility())
    const controls = shown('[tabindex="0"], a, button').flatMap((control) => {
      const name = control.ariaLabel ?? control.innerText.trim()
      const { width, height } = control.getBoundingClientRect()
      if (!name) return [`without a name: ${control.outerHTML.slice(0, 200)}`]
      return Math.min(width, height) < 44 ? [`small: ${name}, ${width} × ${height}`] : []
    })
    const texts = shown('[dir=auto]:not(:has(*))')
      .filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth + 1)
      .map(({ innerText }) => `cut: ${innerText}`)
    return [...controls, ...texts]
  })

test('in each language, theme and direction, controls have names and room, and texts fit', async () => {
  const bank = await startSandbox()
  const page = await openPage({ bank: bank.url })
  await enter(page)
  await push(page, 'first')
  await kitPage(page, 'first').waitFor()
  const faults: Record<string, string[]> = {}
  for (const choice of ['Night', 'Burmese', 'Light', 'English']) {
    await button(page, choice).click()
    await page.waitForTimeout(300)
    faults[choice] = await findFaults(page)
  }
  // Another direction takes a restart, which leads home.
  await Promise.all([page.waitForEvent('load'), button(page, 'Right to left').click()])
  await button(page, 'Menu').waitFor()
  await push(page, 'mirrored')
  await kitPage(page, 'mirrored').waitFor()
  faults.mirrored = await findFaults(page)
  expect(faults).toEqual({ Night: [], Burmese: [], Light: [], English: [], mirrored: [] })
  expect(page.errors).toEqual([])
})
