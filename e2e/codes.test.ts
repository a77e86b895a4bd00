import { readFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { expect, test } from 'vitest'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { openCode } from '../sandbox/qr/codes.ts'
import { SANDBOX } from '../settings/build.ts'
import { decrypt } from '../src/core/secrets/qrPayload.ts'
import { openInside } from './client.ts'
import { pause, settle } from './clock.ts'
import { tile } from './payments.ts'
import { codes } from './scanner.ts'
import { button, pushTo, saved } from './steps.ts'

const reader = fileURLToPath(import.meta.resolve('zxing-wasm/reader/zxing_reader.wasm'))
prepareZXingModule({ overrides: { wasmBinary: (await readFile(reader)).buffer as ArrayBuffer } })

const LAYOUT = 'cms/v1/default_layout_getLayoutByfilter?moduleType=my_qr_code'

test("the user's own QR code can be saved, and contains their name and number", async () => {
  const { bank, page } = await openInside()
  bank.faults.play({ path: LAYOUT, kind: 'status' })
  await button(page, 'Menu').click()
  await button(page, 'Receive money').click()
  await button(page, 'Try Again').click()
  await page.getByRole('img', { name: 'QR Code' }).last().waitFor()
  await pause(page)
  const { content } = await saved(page, () => button(page, 'Download').last().click())
  const [code] = await readBarcodes(content)
  expect(decrypt(code!.text, SANDBOX.qrKey)).toMatchObject({ userName: 'Aye Chan', mobileNo: '09250000001' })
  expect(page.errors.filter((error) => !error.includes('500'))).toEqual([])
})

test("a message can open the contents of a shop's QR code", async () => {
  const { page } = await openInside()
  const close = async () => {
    await button(page, 'back').last().click()
    await button(page, 'Menu').waitFor()
  }
  const qrData =
    '0002010102120216400012071234567026280004mmqr01169900020000000077520458125303104540445005802MM' +
    '5917Shwe Noodle House6006Yangon63048B0A'
  await pushTo(page, 'Scanner', { qrData })
  await page.getByText('This is an EMVCo QR Code').waitFor()
  const tags = await page.getByText(/^Tag: \d\d$/).allInnerTexts()
  expect([tags.slice(0, 4), tags.at(-1)]).toEqual([['Tag: 26', 'Tag: 00', 'Tag: 01', 'Tag: 52'], 'Tag: 02'])
  await close()

  await pushTo(page, 'Scanner', { qrData: codes['Golden Tea Shop'] })
  await page.getByText('Value: Golden Tea Shop').waitFor()
  const ofShop = await page.getByText(/^Tag: \d\d$/).allInnerTexts()
  expect([ofShop[0], ofShop.at(-1)]).toEqual(['Tag: 26', 'Tag: 01'])
  await close()

  await pushTo(page, 'Scanner', { qrData: 'https://bank.example' })
  await page.getByText('- Invalid EMV data').waitFor()
  await close()
})

test('a user can show a QR code with an amount, and small phones show the whole code without scrolling', async () => {
  const { page } = await openInside({ window: { width: 320, height: 568 } })
  await tile(page, 'My QR code').last().click() // the header has a "My QR code", too
  const shown = page.getByRole('img', { name: 'QR Code' }).last()
  await shown.waitFor()
  await settle(page)
  const { y, height } = (await shown.boundingBox())!
  // The page fades out right above its button.
  const fading = 16
  expect(y + height).toBeLessThan((await button(page, 'Back to home').boundingBox())!.y - fading)
  await button(page, 'Enter Amount').click()
  await page.getByLabel('Amount (Ks)').fill('1234.5')
  await button(page, 'Show the code').click()
  await page.getByText('1,234.50').waitFor()
  await pause(page)
  const { content } = await saved(page, () => button(page, 'Download').last().click())
  const [code] = await readBarcodes(content)
  expect(openCode(code!.text)).toMatchObject({ ToUser: '09250000001', Amount: '1234.5' })

  // After a payment, a message opens the passbook.
  await pushTo(page, 'PassbookScreen', { page_id: 'XLMQN' })
  await page.getByText('Duration').waitFor()
})
