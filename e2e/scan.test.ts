import { create } from 'qrcode'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { png } from '../sandbox/qr/png.ts'
import { sampleCodes } from '../sandbox/qr/samples.ts'
import { sampleUsers } from '../sandbox/users.ts'
import { openInside } from './client.ts'
import type { InsideOptions } from './client.ts'
import { letPass, pause, settle } from './clock.ts'
import { findFaults } from './faults.ts'
import { balanceOf, closeAlert, confirm, fill, next, pin, tile, typeCode } from './payments.ts'
import { button, saved } from './steps.ts'

type Camera = {
  /** Rows of "0" and "1". */
  code: string[]
  /** Why it doesn't open, by the name of the browser's error. */
  fault: string
  /** How many are on. */
  live: () => number
}

/** A camera before which any code can be held. */
function holdCodes() {
  const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 })
  const context = canvas.getContext('2d')!
  const tracks: MediaStreamTrack[] = []
  const live = () => tracks.filter(({ readyState }) => readyState === 'live').length
  const camera: Camera = { code: [], fault: '', live }
  function draw() {
    context.fillStyle = '#ddd'
    context.fillRect(0, 0, 640, 480)
    context.fillStyle = '#000'
    const size = Math.floor(400 / Math.max(1, camera.code.length))
    camera.code.forEach((row, y) =>
      [...row].forEach((dot, x) => dot === '1' && context.fillRect(120 + x * size, 40 + y * size, size, size)),
    )
  }
  Object.assign(window, { camera })
  // Pictures come from a clock that the journey doesn't move.
  const { setInterval: every } = window
  navigator.mediaDevices.getUserMedia = async () => {
    if (camera.fault) throw new DOMException('planted', camera.fault)
    const stream = canvas.captureStream(10)
    tracks.push(...stream.getTracks())
    every(draw, 100)
    return stream
  }
}

const turn = (page: Page, change: Partial<Camera>) =>
  page.evaluate((values) => void Object.assign((window as unknown as { camera: Camera }).camera, values), change)
const liveCameras = (page: Page) => page.evaluate(() => (window as unknown as { camera: Camera }).camera.live())

const codes = sampleCodes(sampleUsers)

/** Holds the code up until another one comes. */
function holdUp(page: Page, name: string) {
  const { size, data } = create(codes[name]!).modules
  return turn(page, {
    code: Array.from({ length: size }, (_, row) => data.subarray(row * size, (row + 1) * size).join('')),
  })
}

async function openScanner(options?: InsideOptions) {
  const opened = await openInside({ ...options, script: holdCodes })
  await opened.page.context().grantPermissions(['camera'])
  return opened
}

const pick = async (page: Page, buffer: Buffer) => {
  await pause(page)
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    button(page, 'Read a code from a picture').click(),
  ])
  await chooser.setFiles({ name: 'code.png', mimeType: 'image/png', buffer })
}
const number = (page: Page) => page.getByLabel('Mobile number', { exact: true })

test("a friend's code takes the place of a typed number, and of nothing else", async () => {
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
  expect(await liveCameras(page)).toBe(0)
  expect(decoders).toHaveLength(1)

  await next(page)
  await confirm(page)
  await typeCode(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(balanceOf(bank, '09250000002')).toBe(21_500)
  expect(page.errors).toEqual([])
})

test('a code that can not be read says so, and the next one works', async () => {
  const { page } = await openScanner()
  await tile(page, 'Send money').click()
  await button(page, 'Scan a code').click()
  const invalid = /The QR code contained no right content/
  for (const name of ['Bad: a web address', 'Bad: a false checksum']) {
    await holdUp(page, name)
    await closeAlert(page, invalid)
  }
  // It is still held up, but everybody knows by now.
  await settle(page)
  expect(await page.getByText(invalid).count()).toBe(0)
  await letPass(page, 5000)
  await closeAlert(page, invalid)

  await turn(page, { code: [] })
  await pick(page, Buffer.from('no picture'))
  await closeAlert(page, invalid)
  await pick(page, png(codes['To pay Min Thu']!))
  await expect.poll(() => number(page).inputValue()).toBe('09250000002')

  // Another try takes back what the code has filled in.
  await pause(page)
  await button(page, 'Scan a code').click()
  await button(page, 'back').last().click()
  expect(await number(page).inputValue()).toBe('')
  expect(await number(page).isEditable()).toBe(true)
})

test("whoever refuses the camera picks the picture of a code, such as a friend's own", async () => {
  const friend = await openInside({ phone: '09250000002' })
  await button(friend.page, 'Menu').click()
  await button(friend.page, 'Receive money').click()
  await friend.page.getByRole('img', { name: 'QR Code' }).last().waitFor()
  await pause(friend.page)
  const { content } = await saved(friend.page, () => button(friend.page, 'Download').last().click())

  const { page } = await openScanner()
  await turn(page, { fault: 'NotAllowedError' })
  await tile(page, 'Send money').click()
  await button(page, 'Scan a code').click()
  await page.getByText('The camera is needed to take photos and to scan QR codes.').waitFor()
  await settle(page)
  expect(await findFaults(page)).toEqual([])
  await pick(page, content)
  await expect.poll(() => number(page).inputValue()).toBe('09250000002')
})
