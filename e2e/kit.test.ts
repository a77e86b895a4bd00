import { expect, test } from 'vitest'
import { openInside, openKit } from './client.ts'
import { settle } from './clock.ts'
import { findFaults } from './faults.ts'
import { button, kitPage, push, saved } from './steps.ts'

test('in each language, theme and direction, controls have names and enough space, and texts fit', async () => {
  const { page } = await openKit('first')
  await kitPage(page, 'first').waitFor()
  const faults: Record<string, string[]> = {}
  for (const choice of ['Night', 'Burmese', 'Light', 'English']) {
    await button(page, choice).click()
    await settle(page)
    faults[choice] = await findFaults(page)
  }
  // A change of direction restarts the app, which opens home.
  await Promise.all([page.waitForEvent('load'), button(page, 'Right to left').click()])
  await button(page, 'Menu').waitFor()
  await push(page, 'mirrored')
  await kitPage(page, 'mirrored').waitFor()
  await settle(page)
  faults.mirrored = await findFaults(page)
  expect(faults).toEqual({ Night: [], Burmese: [], Light: [], English: [], mirrored: [] })
  expect(page.errors).toEqual([])
})

test('on a small phone, controls are as large', async () => {
  const { page } = await openInside({ window: { width: 320, height: 640 } })
  await settle(page)
  const faults = { home: await findFaults(page), form: [''], filter: [''] }
  await push(page, 'FLD01')
  await page.getByRole('radio').first().waitFor()
  faults.form = await findFaults(page)
  await button(page, 'back').last().click()
  await button(page, 'Passbook').click()
  await button(page, /^Filter/).click()
  await page.getByRole('radio').first().waitFor()
  faults.filter = await findFaults(page)
  expect(faults).toEqual({ home: [], form: [], filter: [] })
})

test('the side menu opens the kit, and its arrow leads back', async () => {
  const { page } = await openInside()
  await button(page, 'Menu').click()
  await page.getByRole('tab', { name: 'Tools' }).click()
  await button(page, 'Kit').click()
  await button(page, 'Night').waitFor()
  await button(page, 'back').first().click()
  await button(page, 'Logout').waitFor()
})

test('a picture of the screen shows what the user sees, also after scrolling', async () => {
  const { page } = await openKit('far')
  const share = async () => (await saved(page, () => button(page, 'Share the screen').click())).content
  const { x, y } = (await button(page, 'Light').boundingBox())!
  const brightnessThere = async () =>
    page.evaluate(
      async ([content, left, top]) => {
        const image = Object.assign(new Image(), { src: `data:image/jpeg;base64,${content}` })
        await image.decode()
        const context = document.createElement('canvas').getContext('2d')!
        const dots = image.naturalWidth / innerWidth
        context.drawImage(image, -left * dots, -top * dots)
        return context.getImageData(0, 0, 1, 1).data[1]
      },
      [(await share()).toString('base64'), x + 10, y + 20] as const,
    )
  expect(await brightnessThere()).toBeLessThan(100)
  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, 400)
  await settle(page)
  expect(await brightnessThere()).toBeGreaterThan(200)
})
