import { PDFDocument } from '@cantoo/pdf-lib'
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { pause, settle } from './clock.ts'
import { button, printed, push, saved } from './steps.ts'

const TICKETS = 'adapter/v1/mytickets'

async function openTickets(page: Page) {
  await button(page, 'Menu').click()
  await button(page, 'My tickets').click()
}

/** The contrast between a text and its background: 255 is white on black. */
async function contrastOf(words: Locator) {
  const picture = (await words.screenshot()).toString('base64')
  return words.evaluate(async (_, data) => {
    const image = new Image()
    image.src = `data:image/png;base64,${data}`
    await image.decode()
    const canvas = new OffscreenCanvas(image.width, image.height).getContext('2d')!
    canvas.drawImage(image, 0, 0)
    const greens = canvas.getImageData(0, 0, image.width, image.height).data.filter((__, place) => place % 4 === 1)
    return Math.max(...greens) - Math.min(...greens)
  }, picture)
}

test('a list of tickets opens any of them, and returns to the same position', async () => {
  const { page } = await openInside()
  await openTickets(page)
  await button(page, /Yangon – Mandalay/)
    .first()
    .waitFor()

  const ticket = button(page, /^Used, .*With "Ma Ma"/).nth(1)
  await ticket.scrollIntoViewIfNeeded()
  await settle(page) // the list draws more as it scrolls
  const place = await ticket.boundingBox()
  await ticket.click()
  await page.getByText('T1192').waitFor()
  await settle(page)
  expect(await contrastOf(page.getByText('Mandalay', { exact: true }))).toBeGreaterThan(128)
  await button(page, 'back').last().click()
  await settle(page)
  expect(await ticket.boundingBox()).toEqual(place)
  expect(page.errors).toEqual([])
})

test('all tickets can be saved as a PDF and printed, with notes as they were typed, also in Burmese', async () => {
  const { page } = await openInside()
  await page.route(`**/${TICKETS}`, async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replaceAll('Rice and oil', '<b>Rice</b> | oil') })
  })
  await openTickets(page)
  await button(page, /Yangon – Mandalay/)
    .first()
    .waitFor()
  const { name, content } = await saved(page, () => button(page, 'Download').click())
  expect([name.replace(/\d+/, ''), (await PDFDocument.load(content)).getPageCount()]).toEqual(['Receipt_.pdf', 20])

  // The real function would wait for the browser's dialog.
  await page.evaluate(() => {
    const print = function (this: HTMLIFrameElement) {
      const find = (selector: string) => [...(this.contentDocument?.querySelectorAll(selector) ?? [])]
      const hasNote = find('td').some((cell) => cell.textContent === '<b>Rice</b> | oil')
      const fitting = find('.page').filter((sheet) => sheet.clientHeight <= 1123)
      return { print: () => console.log('printed', hasNote, fitting.length) }
    }
    Object.defineProperty(HTMLIFrameElement.prototype, 'contentWindow', { get: print })
  })
  await push(page, 'kit')
  await button(page, 'Burmese').click()
  await page.goBack()
  expect(await printed(page, () => button(page, 'ပရင့်').click())).toBe('printed true 20')
})

test('a long link in a note leaves the amounts on the printed page', async () => {
  const { page } = await openInside()
  await page.route(`**/${TICKETS}`, async (route) => {
    const response = await route.fetch()
    const link = `https://example.com/${'invoice-'.repeat(3)}${'0123456789'.repeat(12)}`
    await route.fulfill({ response, body: (await response.text()).replaceAll('Rice and oil', link) })
  })
  await openTickets(page)
  await button(page, /Yangon – Mandalay/)
    .first()
    .waitFor()
  await page.addInitScript(() => {
    window.print = () => {
      const ends = [...document.querySelectorAll('td')].map((cell) => cell.getBoundingClientRect().right)
      console.log('printed', ends.length > 0 && Math.max(...ends) <= 794)
    }
  })
  expect(await printed(page, () => button(page, 'Print').click())).toBe('printed true')
})

test('on a printed page from right to left, dates keep their order', async () => {
  const { page } = await openInside({ script: () => localStorage.setItem('direction', 'rtl') })
  await openTickets(page)
  await button(page, /Yangon – Mandalay/)
    .first()
    .waitFor()
  await page.addInitScript(() => {
    window.print = () => {
      const day = document.createTreeWalker(document.querySelector('.group')!, NodeFilter.SHOW_TEXT).nextNode() as Text
      const places = [0, day.length - 1].map((start) => {
        const range = document.createRange()
        range.setStart(day, start)
        range.setEnd(day, start + 1)
        return range.getBoundingClientRect().left
      })
      console.log('printed', document.querySelector('.page')?.getAttribute('dir'), places[0]! < places[1]!)
    }
  })
  expect(await printed(page, () => button(page, 'Print').click())).toBe('printed rtl true')
})

test('large amounts fit next to each other in narrow columns', async () => {
  const { page } = await openInside({ window: { width: 320, height: 640 } })
  const mapping = [{ key: 'USED', icon: '-', iconPosition: 'prefix' }]
  const cell = { type: 'Type_Amount', value: 'amount', showCRDR: { enabled: true, parameter: 'state', mapping } }
  const changes: Record<string, unknown> = {
    field_list: [cell, cell, cell],
    itemNumColumns: ['34%', '33%', '33%'],
    amount: '12500000.5',
  }
  for (const path of ['default_layout_FLW02', TICKETS]) {
    await page.route(`**/${path}`, async (route) => {
      const response = await route.fetch()
      const change = (name: string, value: unknown) => (Object.hasOwn(changes, name) ? changes[name] : value)
      await route.fulfill({ response, body: JSON.stringify(JSON.parse(await response.text(), change)) })
    })
  }
  await openTickets(page)
  const amounts = page.getByText('- 12,500,000.50', { exact: true })
  await amounts.first().waitFor()
  await settle(page)
  const [first, second, third] = await Promise.all([0, 1, 2].map((place) => amounts.nth(place).boundingBox()))
  expect([first!.y, first!.height]).toEqual([third!.y, third!.height])
  expect(first!.height).toBeLessThan(30)
  expect(first!.x + first!.width).toBeLessThan(second!.x)
  expect(second!.x + second!.width).toBeLessThan(third!.x)
  expect(third!.x + third!.width).toBeLessThanOrEqual(320)
})

test('if a list is refused or the phone is offline, it shows why, and can be loaded again', async () => {
  const { bank, page } = await openInside()
  bank.faults.play({ path: TICKETS, kind: 'refuse', code: '-120012' })
  await openTickets(page)
  await button(page, 'Try Again').waitFor()
  expect(await page.getByText('Nothing found').isVisible()).toBe(false)

  await page.context().setOffline(true)
  await button(page, 'Try Again').click()
  await settle(page)
  await page.context().setOffline(false)
  await pause(page)
  await button(page, 'Try Again').click()
  await button(page, /Yangon – Mandalay/)
    .first()
    .waitFor()
})
