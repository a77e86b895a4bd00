import { readFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { expect, test } from 'vitest'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { openInside, restartInside } from './client.ts'
import { GUARD, letPass, LOCK, pause, resizeWindow, settle } from './clock.ts'
import { field, press, send } from './pages.ts'
import { toOtp, typeOtp } from './payments.ts'
import { button, download, printed, saved, untilToast } from './steps.ts'

const reader = fileURLToPath(import.meta.resolve('zxing-wasm/reader/zxing_reader.wasm'))
prepareZXingModule({ overrides: { wasmBinary: (await readFile(reader)).buffer as ArrayBuffer } })

async function toReceipt() {
  const opened = await openInside()
  await toOtp(opened.page)
  await typeOtp(opened.page)
  const line = opened.page.getByText(/^Transaction ID : \d+$/)
  return { ...opened, id: (await line.innerText()).replace(/\D/g, '') }
}

test('a receipt is saved completely, with its QR code and the time of the payment, as a picture or a PDF', async () => {
  const { page, id } = await toReceipt()
  const picture = await untilToast(page, /^Receipt_\d+ has been saved\.$/, () => download(page, 'Image'))
  expect(picture.name).toMatch(/^Receipt_\d+\.jpg$/)
  expect((await readBarcodes(picture.content)).map(({ text }) => text)).toEqual([id])

  await letPass(page, 1000) // the receipt shows seconds
  const later = await download(page, 'Image')
  expect(later.content.equals(picture.content)).toBe(true)

  await pause(page)
  const document = await download(page, 'PDF')
  expect([document.name.replace(/\d+/, ''), document.content.toString('latin1', 0, 5)]).toEqual([
    'Receipt_.pdf',
    '%PDF-',
  ])
  expect(page.errors).toEqual([])
})

test('a receipt with another layout fits its window, and its table contains the payment', async () => {
  const width = 320
  const { page } = await openInside({ window: { width, height: 640 } })
  const on = { enabled: true, default: true }
  const isDownload = { enabled: true, options: { isCSV: on }, exportFileColumn: [{ label: 'Paid', value: 'amount' }] }
  const header = { title: { onSuccess: on }, image: { position: 'left', onSuccess: on } }
  await page.route('**/default_layout_OUOBX', async (route) => {
    const response = await route.fetch()
    const body = (await response.json()) as { data: { layout_data: { receipt_configuration: object } } }
    Object.assign(body.data.layout_data.receipt_configuration, { header, utilities: { isDownload } })
    await route.fulfill({ response, json: body })
  })
  await toOtp(page)
  await typeOtp(page)
  const { x, width: taken } = (await page.getByText(/^Transaction ID : \d+$/).boundingBox())!
  expect([x >= 0, x + taken <= width]).toEqual([true, true])
  const { content } = await saved(page, () => button(page, 'Download').click())
  expect(content.toString()).toBe('Paid\n`5000\n')
})

test('a receipt is shared and printed as a picture, without scrolling, and the app shows if that fails', async () => {
  const { page } = await toReceipt()
  await settle(page)
  const [share, home] = await Promise.all(['Share', 'Back to home'].map((name) => button(page, name).boundingBox()))
  expect(share!.y + share!.height).toBeLessThan(home!.y)
  // This browser shares nothing, so it saves the picture.
  expect((await saved(page, () => button(page, 'Share').click())).name).toMatch(/\.jpg$/)

  const isShared = page.waitForEvent('console', (message) => message.text().startsWith('shared'))
  await page.evaluate(() => {
    const share = async ({ files = [] }: ShareData) => console.log('shared', files[0]?.type, files.length)
    Object.assign(navigator, { canShare: () => true, share })
  })
  await pause(page)
  await button(page, 'Share').click()
  expect((await isShared).text()).toBe('shared image/jpeg 1')

  await page.addInitScript(() => {
    window.print = () => console.log('printed', document.images[0]?.naturalWidth)
  })
  expect(await printed(page, () => button(page, 'Print').click())).toBe('printed 780')

  await page.evaluate(() => Object.assign(navigator, { share: () => Promise.reject(new Error('No room')) }))
  await pause(page)
  await untilToast(page, 'Try Again', () => button(page, 'Share').click())
  await button(page, 'Back to home').click()
  await button(page, 'Menu').waitFor()
  expect(page.errors).toEqual([])
})

const english = {
  fields: ['Mobile number', 'Amount (Ks)', 'Transaction PIN'],
  buttons: ['Next', 'Confirm', 'Submit', 'Back to home'],
  done: 'Successful',
} as const
const burmese = {
  fields: ['ဖုန်းနံပါတ်', 'ငွေပမာဏ (ကျပ်)', 'ငွေလွှဲ PIN'],
  buttons: ['ရှေ့သို့', 'အတည်ပြုမည်', 'တင်သွင်းမည်', 'ပင်မစာမျက်နှာသို့'],
  done: 'အောင်မြင်ပါသည်',
} as const

/** Whether its lower edge is visible. */
function isLowerEdgeVisible(shown: Element) {
  const { left, width, bottom } = shown.getBoundingClientRect()
  return shown === document.elementFromPoint(left + width / 2, bottom - 1)
}

test.each([
  ['en-US', english],
  ['my-MM', burmese],
])(
  'on small phones in %s, a receipt shows the result and the price without scrolling, and on larger ones the new balance',
  async (locale, words) => {
    const screen = { screenName: 'FormScreenNew', params: { page_id: 'OUOBX' } }
    const { page } = await restartInside({ locale, screen, window: { width: 320, height: 568 } })
    const [mobile, amount, pin] = words.fields
    const [next, confirm, submit, home] = words.buttons
    await field(page, mobile).waitFor()
    await send(page, { [mobile]: '09250000002', [amount]: '5000', [pin]: '135790' }, next)
    await button(page, confirm).waitFor()
    await letPass(page, Math.max(GUARD, LOCK))
    await press(page, confirm)
    await page.locator('input').filter({ visible: true }).first().click()
    await page.keyboard.type('123456')
    await press(page, submit)
    await button(page, home).waitFor()
    for (const size of [
      { width: 320, height: 568 },
      { width: 360, height: 640 },
      // What a taller phone leaves between its own bars.
      { width: 390, height: 760 },
      { width: 390, height: 844 },
    ]) {
      await resizeWindow(page, size)
      const foot = (await button(page, home).boundingBox())!
      expect(foot.y + foot.height).toBeLessThan(size.height)
      const balance = size.height === 844 ? ['244,980.00'] : []
      for (const shown of [words.done, '5,000.00', '5,020.00', ...balance]) {
        const isWhole = await page.getByText(shown, { exact: true }).last().evaluate(isLowerEdgeVisible)
        expect([size, shown, isWhole]).toEqual([size, shown, true])
      }
    }
    expect(page.errors).toEqual([])
  },
)
