import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { openInside } from './client.ts'
import { settle } from './clock.ts'
import { button, untilToast } from './steps.ts'

const keys = readFileSync('src/assets/svgs.expected.txt', 'utf8').match(/^\S+/gm)!

async function openIcons() {
  const { page } = await openInside()
  await button(page, 'Menu').click()
  await page.getByRole('tab', { name: 'Tools' }).click()
  await button(page, 'Icons').click()
  await button(page, 'ic_filter_icon').waitFor()
  return page
}

/** The address of each icon's picture by its key, from the top of the list to its end. */
async function readIcons(page: Page) {
  const found = new Map<string, string>()
  await page.mouse.move(200, 500)
  while (!found.has(keys.at(-1)!)) {
    const drawn = await page
      .locator('[role=button]:has([data-testid^=tv]) img')
      .evaluateAll((pictures) =>
        pictures
          .filter((picture) => picture.checkVisibility())
          .map((picture) => [picture.closest('[role=button]')?.ariaLabel, picture.getAttribute('src')] as const),
      )
    for (const [key, address] of drawn) if (key && address) found.set(key, address)
    await page.mouse.wheel(0, 600)
  }
  return found
}

/** The pictures that can't be loaded, or have only one colour. */
const findBlank = (page: Page, addresses: readonly string[]) =>
  page.evaluate(async (all) => {
    const context = new OffscreenCanvas(64, 64).getContext('2d', { willReadFrequently: true })!
    const isBlank = async (address: string) => {
      const picture = Object.assign(new Image(), { src: address })
      await picture.decode().catch(() => {})
      context.clearRect(0, 0, 64, 64)
      if (picture.naturalWidth > 0) context.drawImage(picture, 0, 0, 64, 64)
      const pixels = new Uint32Array(context.getImageData(0, 0, 64, 64).data.buffer)
      return pixels.every((pixel) => pixel === pixels[0])
    }
    const blank = await Promise.all(all.map(isBlank))
    return all.filter((_address, index) => blank[index])
  }, addresses)

test('the icon browser copies the key of a tapped icon, and leads back', async () => {
  const page = await openIcons()
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await settle(page) // the list draws some items in advance
  expect(await page.locator('img').count()).toBeLessThan(200) // with those of the menu below

  await untilToast(page, 'ic_generateqr', () => button(page, 'ic_generateqr').click())
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('ic_generateqr')
  await button(page, 'back').click()
  await button(page, 'Icons').waitFor()
})

test('no icon and no packaged picture is blank', async () => {
  const page = await openIcons()
  const icons = await readIcons(page)
  expect([...icons.keys()]).toEqual(keys)
  expect(await findBlank(page, [...icons.values()])).toEqual([])

  const pictures = (folder: string) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((name) => /\.(png|gif)$/.test(name))
  const packaged = pictures(join(inject('client'), 'assets/src/assets'))
  expect(packaged).toHaveLength(pictures('src/assets').length)
  expect(
    await findBlank(
      page,
      packaged.map((name) => `/assets/src/assets/${name}`),
    ),
  ).toEqual([])
})
