import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { png } from '../sandbox/qr/png.ts'
import { openInside, startSandbox } from './client.ts'
import { letPass, pause, settle } from './clock.ts'
import { findFaults } from './faults.ts'
import { balanceOf, closeAlert, confirm, fill, next, pin, tile, typeOtp } from './payments.ts'
import { codes, holdUp, liveCameras, openScanner, pick, setCamera } from './scanner.ts'
import { button, saved } from './steps.ts'

const torch = (page: Page) => page.getByRole('switch', { name: 'Torch' })
const number = (page: Page) => page.getByLabel('Mobile number', { exact: true })

test("a friend's QR code replaces the typed phone number, and nothing else", async () => {
  const { bank, page } = await openScanner()
  const decoders: string[] = []
  page.on('request', (request) => request.url().endsWith('.wasm') && decoders.push(request.url()))
  await tile(page, 'Send money').click()
  await fill(page, { 'Mobile number': '09250000003', 'Amount (Ks)': '1500', ...pin })
  expect(decoders).toEqual([])
  await button(page, 'Scan a code').click()
  await holdUp(page, 'To pay Min Thu')
  await expect.poll(() => number(page).inputValue()).toBe('09250000002')
  expect(await number(page).isEditable()).toBe(false)
  // The cursor moves to the next field that the user can change.
  await expect.poll(() => page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Amount (Ks)')
  expect(await liveCameras(page)).toBe(0)
  expect(decoders).toHaveLength(1)

  await next(page)
  await confirm(page)
  await typeOtp(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(balanceOf(bank, '09250000002')).toBe(21_500)
  expect(page.errors).toEqual([])
})

test('an unreadable QR code shows an error, and the next one works', async () => {
  const { page } = await openScanner()
  await tile(page, 'Send money').click()
  await button(page, 'Scan a code').click()
  const invalid = /This QR code cannot be used here/
  for (const name of ['Bad: a web address', 'Bad: a false checksum']) {
    await holdUp(page, name)
    await closeAlert(page, invalid)
  }
  // The camera still sees it, but the error isn't repeated at once.
  await settle(page)
  expect(await page.getByText(invalid).count()).toBe(0)
  await letPass(page, 5000)
  await closeAlert(page, invalid)

  await setCamera(page, { code: [] })
  await pick(page, Buffer.from('no picture'))
  await closeAlert(page, invalid)
  await pick(page, png(codes['To pay Min Thu']!))
  await expect.poll(() => number(page).inputValue()).toBe('09250000002')

  // A new scan clears what the QR code has filled in.
  await pause(page)
  await button(page, 'Scan a code').press('Enter')
  await button(page, 'Mobile number').press('Enter')
  await expect.poll(() => number(page).isEditable()).toBe(true)
  expect(await number(page).inputValue()).toBe('')
})

test("a user who refuses the camera chooses a picture of a QR code, such as a friend's", async () => {
  const friend = await openInside({ phone: '09250000002' })
  await button(friend.page, 'Menu').click()
  await button(friend.page, 'Receive money').click()
  await friend.page.getByRole('img', { name: 'QR Code' }).last().waitFor()
  await pause(friend.page)
  const { content } = await saved(friend.page, () => button(friend.page, 'Download').last().click())

  const { page, paid } = await openScanner()
  await setCamera(page, { fault: 'NotAllowedError' })
  await tile(page, 'Send money').click()
  await button(page, 'Scan a code').click()
  await page.getByText('The camera is needed to take photos and to scan QR codes.').waitFor()
  await settle(page)
  expect(await findFaults(page)).toEqual([])
  expect(await torch(page).count()).toBe(0)
  await pick(page, content)
  await expect.poll(() => number(page).inputValue()).toBe('09250000002')
  await fill(page, { 'Amount (Ks)': '1500', ...pin })
  await next(page)
  await confirm(page)
  await typeOtp(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(paid()).toBe(1)
})

test('while the gallery is open, the scanner ignores what the camera sees', async () => {
  const { page } = await openScanner()
  await tile(page, 'Send money').click()
  await button(page, 'Scan a code').click()
  await torch(page).waitFor()
  await pause(page)
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    button(page, 'Read a code from a picture').click(),
  ])
  await holdUp(page, 'To pay Min Thu')
  await settle(page, 3000)
  expect(await torch(page).count()).toBe(1)
  await chooser.element().dispatchEvent('cancel')
  await expect.poll(() => number(page).inputValue()).toBe('09250000002')
})

test("the bank reads a shop's QR code once, even if the camera sees it for a long time", async () => {
  const bank = await startSandbox()
  bank.switches.scansNationalScheme = false
  const { page, paths } = await openScanner({ bank })
  await button(page, 'Scan').click()
  await holdUp(page, 'Golden Tea Shop')
  await page.getByLabel('Name', { exact: true }).waitFor()
  await settle(page, 10_000)
  expect(paths().filter((path) => path === 'readcode')).toHaveLength(1)
})

test("the scanner for shops shows what is wrong with a QR code, and opens the right page for a user's code", async () => {
  const { page } = await openScanner()
  await button(page, 'Scan').click()
  await holdUp(page, 'Bad: a web address')
  await closeAlert(page, /format of the merchant ID is not valid/)
  await holdUp(page, 'Bad: a false checksum')
  await closeAlert(page, /merchant QR code cannot be read/)
  await setCamera(page, { code: [] })
  // It may be encrypted, so the next page gets it.
  await pick(page, png('QUJDRA=='))
  await closeAlert(page, /not valid. Please scan it again/)
  await button(page, 'Enter details manually').waitFor()

  await page.context().setOffline(true)
  await holdUp(page, 'To pay Min Thu')
  await page.getByText(/^You are offline/).waitFor()
  await page.context().setOffline(false)
  await button(page, 'Try Again').click()
  await expect.poll(() => number(page).inputValue()).toBe('09250000002')
  await setCamera(page, { code: [] })
  await button(page, 'back').last().click()
  await button(page, 'Enter details manually').press('Enter')
  await expect.poll(() => number(page).isEditable()).toBe(true)
})

test("without a network a QR code isn't called wrong, and back leads to the scanner and an empty form", async () => {
  const bank = await startSandbox()
  bank.switches.scansNationalScheme = false
  const { page } = await openScanner({ bank })
  const decoder = page.waitForResponse((response) => response.url().endsWith('.wasm'))
  await button(page, 'Scan').click()
  await (await decoder).finished()
  await page.context().setOffline(true)
  await holdUp(page, 'To pay Min Thu')
  await closeAlert(page, /^You are offline/)
  await page.context().setOffline(false)
  await letPass(page, 5000)
  await expect.poll(() => number(page).inputValue()).toBe('09250000002')
  await fill(page, { 'Amount (Ks)': '1500' })
  await button(page, 'back').last().click()
  await holdUp(page, 'Golden Tea Shop')
  await expect.poll(() => number(page).inputValue()).toBe('09250000005')
  expect(await page.getByLabel('Amount (Ks)').inputValue()).toBe('')
})
