import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openInside } from './client.ts'
import { pause, settle } from './clock.ts'
import { button } from './steps.ts'

const SEARCH = 'adapter/v1/agentlocator'
const marker = (page: Page, name: string | RegExp) =>
  page.getByRole('group', { name: 'Map' }).getByRole('button', { name })

async function chooseKind(page: Page, name: string) {
  await button(page, 'Apply Filter').click()
  await page.getByRole('radio', { name }).click()
  await pause(page)
}

async function openMap(at?: { latitude: number; longitude: number }) {
  const inside = await openInside()
  const context = inside.page.context()
  if (at) {
    await context.setGeolocation(at)
    await context.grantPermissions(['geolocation'])
  }
  await button(inside.page, 'Menu').click()
  await button(inside.page, 'Near me').click()
  return { ...inside, context }
}
const here = { latitude: 16.8, longitude: 96.15 }

test('the map shows an agent nearby, with the distance, and opens the directions', async () => {
  const { bank, page, context } = await openMap(here)
  await page.evaluate(() => {
    window.open = (address) => {
      Object.assign(window, { ledTo: String(address) })
      return null
    }
  })
  await marker(page, 'Ma Sandar, 445 m').click()
  await page.getByRole('dialog', { name: 'Ma Sandar' }).getByRole('button', { name: /445 m/ }).click()
  await expect.poll(() => page.evaluate(() => Reflect.get(window, 'ledTo'))).toMatch(/daddr=16\.804(,|%2C)96\.15$/)

  const found = bank.faults.hold(SEARCH)
  await chooseKind(page, 'Merchants')
  // The user moves the map before the answer comes. It still zooms out to show the merchants.
  await button(page, 'My location').click()
  found()
  await marker(page, 'Golden Tea Shop, 1.33 km').waitFor()
  await context.setGeolocation({ latitude: 10, longitude: 90 })
  await chooseKind(page, 'Agents')
  await page.getByText('Nobody was found near you.').waitFor()
  await page.getByRole('img', { name: 'You are here' }).waitFor()
  await context.setGeolocation(here)
  await button(page, 'Try Again').click()
  await marker(page, 'Ma Sandar, 445 m').waitFor()
  expect(page.errors).toEqual([])
})

test('without the location, the map says why it finds nothing, and the user can allow it later', async () => {
  const { bank, page, context } = await openMap()
  await page.getByText("Please turn on your phone's location.").waitFor()
  expect(countRequests(bank, SEARCH)).toBe(0)
  await context.setGeolocation(here)
  await context.grantPermissions(['geolocation'])
  bank.faults.play({ path: SEARCH, kind: 'refuse' })
  await button(page, 'Try Again').click()
  await expect.poll(() => countRequests(bank, SEARCH)).toBe(1)
  await button(page, 'Try Again').click()
  await marker(page, 'Ma Sandar, 445 m').waitFor()
})

test('two thousand agents are grouped into few markers, also after moves and zooms, and a drag presses none', async () => {
  const { bank, page } = await openInside()
  bank.switches.manyAgents = true
  await page.context().setGeolocation(here)
  await page.context().grantPermissions(['geolocation'])
  await button(page, 'Menu').click()
  await button(page, 'Near me').click()
  const markers = marker(page, / (m|km)$/)
  await markers.first().waitFor()
  const places = () => markers.evaluateAll((all) => all.map((one) => JSON.stringify(one.getBoundingClientRect())))
  const map = page.getByRole('group', { name: 'Map' })
  const requests = countRequests(bank, SEARCH)

  await map.focus()
  // Watches the toolbar and the filter around the map. Home, below, redraws its offers by itself.
  await page.getByRole('heading', { name: 'Near me' }).evaluate((title) => {
    const plane = document.querySelector('[role=group][aria-label=Map]')
    let screen: Element = title
    while (!screen.contains(plane)) screen = screen.parentElement!
    new MutationObserver((changes) => {
      const isWithin = (target: Node) => !!plane?.parentElement?.contains(target)
      if (!changes.every(({ target }) => isWithin(target))) document.title = 'Redrawn'
    }).observe(screen, { subtree: true, childList: true, attributes: true, characterData: true })
  })
  let before = await places()
  for (const key of ['-', '-', '-', '-', '-', 'ArrowUp', 'ArrowLeft', '+']) {
    await page.keyboard.press(key)
    await expect.poll(places).not.toEqual(before)
    before = await places()
    expect(before.length).toBeLessThanOrEqual(150)
  }

  const box = (await markers.first().boundingBox())!
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2]
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x - 120, y + 40, { steps: 5 })
  await page.mouse.up()
  await expect.poll(places).not.toEqual(before)
  before = await places()
  await page.mouse.wheel(0, 400)
  await expect.poll(places).not.toEqual(before)
  await settle(page)
  expect(await page.title()).not.toBe('Redrawn')
  expect(await page.getByRole('dialog').count()).toBe(0)
  expect(countRequests(bank, SEARCH)).toBe(requests)
})
