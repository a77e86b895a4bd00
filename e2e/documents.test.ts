import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openKit } from './client.ts'
import type { Bank } from './client.ts'
import { letPass, LOCK, pause, settle } from './clock.ts'
import { button, saved } from './steps.ts'

const UPLOAD = 'adapter/v1/fileUpload'
const CARD = 'ID card, front'

async function openPage(page_id: string) {
  const opened = await openKit(page_id, { permissions: ['camera'] })
  const { bank, page, paths } = opened
  const before = bank.files.size
  return {
    ...opened,
    /** The files that the bank has received since then, with the names of their fields. */
    files: () => [...bank.files].slice(before).map(([id, { kycField, content }]) => ({ id, kycField, content })),
    count: (path: string) => paths().filter((one) => one === path).length,
    received: async () => JSON.parse((await page.getByTestId('tvReceived').last().textContent())!),
  }
}

async function photograph(page: Page, field: string, shutter = 'Take Photo') {
  await button(page, new RegExp(`^${field}, (Choose File|Take Selfie|Photo_)`)).click()
  await button(page, shutter).and(page.getByTestId('btnCapture')).click()
}

const submit = async (page: Page) => {
  await letPass(page, LOCK)
  await button(page, 'Submit').click()
}

/** Draws strokes on the pad, each from one point to the others. A single point is a dot. */
async function draw(page: Page, ...strokes: readonly (readonly [number, number][])[]) {
  await pause(page)
  await page.getByRole('button', { name: 'Signature', exact: true }).click()
  const pad = page.getByTestId('signature')
  await pad.locator('svg').waitFor()
  const { x, y } = (await pad.boundingBox())!
  for (const [first, ...others] of strokes) {
    await page.mouse.move(x + first![0], y + first![1])
    await page.mouse.down()
    for (const [right, down] of others) await page.mouse.move(x + right, y + down, { steps: 5 })
    await page.mouse.up()
  }
}

/** Whether the picture is dark at these points. It is as wide as the pad. */
const isDarkAt = (page: Page, picture: Buffer, points: readonly (readonly [number, number])[], width: number) =>
  page.evaluate(
    async ([address, places, padWidth]) => {
      const picture = await createImageBitmap(await (await fetch(address)).blob())
      const canvas = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!
      canvas.drawImage(picture, 0, 0)
      const scale = picture.width / padWidth
      return places.map(([right, down]) => canvas.getImageData(right * scale, down * scale, 1, 1).data[0]! < 128)
    },
    [`data:image/jpeg;base64,${picture.toString('base64')}`, points, width] as const,
  )

test('a card, a selfie and a signature are uploaded before the page that refers to them', async () => {
  const { page, files, received } = await openPage('DOCS1')
  await page.getByLabel('Remark').fill('For my loan')
  await photograph(page, CARD)
  await page.getByText('File 1').nth(1).waitFor()
  expect(await page.getByLabel('Remark').inputValue()).toBe('For my loan')
  await photograph(page, 'Selfie', 'Take Selfie')
  await page.getByText('File 1').nth(2).waitFor()

  await draw(
    page,
    [
      [20, 20],
      [90, 60],
    ],
    [
      [120, 60],
      [180, 20],
    ],
    [[220, 40]],
  )
  const { width } = (await page.getByTestId('signature').boundingBox())!
  await button(page, 'OK').click()
  await page.getByText('File 1').nth(3).waitFor()
  await submit(page)
  await page.getByTestId('tvReceived').waitFor()

  const sent = files()
  expect(sent.map(({ kycField }) => kycField)).toEqual(['idFront', 'selfie', 'signature'])
  const [idFront, selfie, signature] = sent.map(({ id }) => id)
  expect(await received()).toMatchObject({ remark: 'For my loan', idFront, selfie, signature })
  const places = [
    [55, 40],
    [150, 40],
    [220, 40],
    [200, 60],
  ] as const
  expect(await isDarkAt(page, sent[2]!.content, places, width)).toEqual([true, true, true, false])
  expect(page.errors).toEqual([])
})

const refuse = (bank: Bank, kind: 'refuse' | 'lost') => bank.faults.play({ path: UPLOAD, kind })

test("a photo that isn't uploaded stays in its field, and the page can't be submitted without it", async () => {
  const { bank, page, count, files } = await openPage('DOCS1')
  const failed = page.getByRole('alertdialog').getByText(`These files could not be sent: ${CARD}`)
  refuse(bank, 'refuse')
  await photograph(page, CARD)
  await failed.waitFor()
  refuse(bank, 'lost')
  await button(page, 'Try Again').click()
  await failed.waitFor()
  await pause(page)
  await button(page, 'Cancel').click()
  const name = (await page.getByTestId('tvSelectedVal').first().textContent())!
  expect(name).toMatch(/^Photo_\d+\.jpg$/)

  await photograph(page, 'Selfie', 'Take Selfie')
  await page.getByText('File 1').nth(1).waitFor()
  await draw(page, [
    [20, 20],
    [90, 60],
  ])
  await button(page, 'OK').click()
  await page.getByText('File 1').nth(2).waitFor()

  refuse(bank, 'refuse')
  await submit(page)
  await page.getByRole('alertdialog').getByText(`These files could not be sent: 1. ${CARD}`).waitFor()
  await button(page, 'Cancel').click()
  await settle(page)
  expect(count('submittedForm')).toBe(0)

  await submit(page)
  await page.getByTestId('tvReceived').waitFor()
  expect(await page.getByTestId('tvSelectedVal').first().textContent()).toBe(name)
  const cards = files().filter(({ kycField }) => kycField === 'idFront')
  // The bank has the photo twice, since its first answer was lost.
  expect(cards).toHaveLength(2)
  expect(cards[0]!.content.equals(cards[1]!.content)).toBe(true)
})

test('a signature stays until the user confirms another one, and an empty pad removes it', async () => {
  const { page, count, files } = await openPage('')
  await button(page, 'Night').click()
  await button(page, 'Send documents').click()
  const shown = page.getByText('File 1')
  await draw(page, [
    [20, 20],
    [90, 60],
  ])
  const { width } = (await page.getByTestId('signature').boundingBox())!
  await button(page, 'OK').click()
  await shown.nth(1).waitFor()
  const places = [
    [55, 40],
    [150, 40],
  ] as const
  expect(await isDarkAt(page, files()[0]!.content, places, width), 'dark on white at night, too').toEqual([true, false])
  await draw(page, [
    [50, 20],
    [10, 60],
  ])
  await button(page, 'Cancel').click()
  await settle(page)
  expect([await shown.count(), count('fileUpload')]).toEqual([2, 1])
  await pause(page)
  await draw(page)
  await button(page, 'OK').click()
  await expect.poll(() => shown.count()).toBe(1)

  // The contract isn't a picture, so it is downloaded.
  const { name, content } = await saved(page, () => button(page, 'View, Contract').click())
  expect(name).toMatch(/^Contract_\d+\.pdf$/)
  expect(content.toString('latin1', 0, 5)).toBe('%PDF-')
})

test('a full-screen camera uploads the selfie, and then submits the page', async () => {
  const { page, files, received } = await openPage('DOCS2')
  const shutter = button(page, 'Take Selfie')
  await shutter.click()
  await button(page, 'Close').click()
  await pause(page)
  await shutter.click()
  expect(files()).toEqual([])
  await button(page, 'Next').click()
  await page.getByTestId('tvReceived').waitFor()
  const [sent] = files()
  expect(await received()).toMatchObject({ selfie: sent!.id })
})
