import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openKit } from './client.ts'
import type { InsideOptions } from './client.ts'
import { pause, settle } from './clock.ts'
import { findFaults } from './faults.ts'
import { button, pushTo, untilToast } from './steps.ts'

type Camera = {
  /** The name of the browser's error, if the camera can't be opened. */
  fault: string
  isHeld: boolean
  /** How many cameras are on. */
  live: () => number
}

/** Replaces the browser's function for the camera, so that a test can refuse or delay it. */
function watchCamera() {
  const { mediaDevices } = navigator
  const openCamera = mediaDevices.getUserMedia.bind(mediaDevices)
  const tracks: MediaStreamTrack[] = []
  const live = () => tracks.filter(({ readyState }) => readyState === 'live').length
  const camera: Camera = { fault: '', isHeld: false, live }
  Object.assign(window, { camera })
  mediaDevices.getUserMedia = async (wanted) => {
    if (camera.fault) throw new DOMException('planted', camera.fault)
    const stream = await openCamera(wanted)
    tracks.push(...stream.getTracks())
    while (camera.isHeld) await new Promise(requestAnimationFrame)
    return stream
  }
}

const setCamera = (page: Page, change: Partial<Camera>) =>
  page.evaluate((values) => void Object.assign((window as unknown as { camera: Camera }).camera, values), change)
const liveCameras = (page: Page) => page.evaluate(() => (window as unknown as { camera: Camera }).camera.live())

const openUser = (options?: InsideOptions) =>
  openKit('user', { ...options, script: watchCamera, permissions: ['camera'] })

async function changePhoto(page: Page, way: 'Take Photo' | 'Choose from Library') {
  await pause(page)
  await button(page, 'Select Profile Picture').click()
  await button(page, way).click()
}

const choose = async (page: Page, file: { name: string; mimeType: string; buffer: Buffer }) => {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), changePhoto(page, 'Choose from Library')])
  await chooser.setFiles(file)
}

/** The different photos on the page. */
const photos = (page: Page) =>
  page
    .locator('img[src^="data:image/jpeg"]')
    .evaluateAll((images) => [...new Set(images.map((image) => (image as HTMLImageElement).src))])

/** A photo of 12 megapixels, as phones save it that are held upright: on its side, with a note how to rotate it. */
async function largePhoto(page: Page) {
  const text = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 })
    canvas.getContext('2d')!.fillRect(0, 0, 2000, 3000)
    return canvas.toDataURL('image/jpeg', 0.9).replace(/.*,/, '')
  })
  const picture = Buffer.from(text, 'base64')
  const note = 'ffe1002245786966000049492a0008000000010012010300010000000600000000000000'
  const buffer = Buffer.concat([picture.subarray(0, 2), Buffer.from(note, 'hex'), picture.subarray(2)])
  return { name: 'IMG 1.JPEG', mimeType: 'image/jpeg', buffer }
}

const measure = (page: Page, picture: Buffer) =>
  page.evaluate(
    async (address) => {
      const { width, height } = await createImageBitmap(await (await fetch(address)).blob())
      return [width, height]
    },
    `data:image/jpeg;base64,${picture.toString('base64')}`,
  )

test('a selfie replaces the old photo everywhere, and the camera is switched off', async () => {
  const { bank, page } = await openUser()
  await settle(page)
  const [old] = await photos(page)
  await changePhoto(page, 'Take Photo')
  await page.getByText('Align your face within the frame').waitFor()
  await button(page, 'Take Selfie').click()
  await expect.poll(() => photos(page)).not.toContain(old)
  await settle(page)
  const [name, { content }] = [...bank.files].at(-1)!
  expect(name).toMatch(/\.jpg$/)
  expect(await photos(page)).toEqual([`data:image/jpeg;base64,${content.toString('base64')}`])
  expect(await liveCameras(page)).toBe(0)
  expect(page.errors).toEqual([])
})

test('a photo from the gallery is rotated and scaled down; one that is invalid or refused changes nothing', async () => {
  const { bank, page, paths } = await openUser()
  const sent = () => paths().filter((path) => path === 'fileUpload').length
  const wrong = 'Something went wrong. Please try again'
  await untilToast(page, wrong, () =>
    choose(page, { name: 'a.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('hello') }),
  )
  await settle(page, 5000)
  expect(sent()).toBe(0)

  const photo = await largePhoto(page)
  const [old] = await photos(page)
  for (const path of ['adapter/v1/fileUpload', 'adapter/v1/updateProfile']) {
    bank.faults.play({ path, kind: 'refuse' })
    await choose(page, photo)
    // The page has buttons of that name, too.
    await page.getByText('That did not work!').last().waitFor()
    await button(page, 'OK').last().click()
    await settle(page)
    expect(await photos(page)).toEqual([old])
  }

  // The bank saves the photo, but its answer is lost.
  bank.faults.play({ path: 'adapter/v1/updateProfile', kind: 'lost' })
  await choose(page, photo)
  await expect.poll(() => photos(page)).not.toContain(old)
  expect(await measure(page, [...bank.files.values()].at(-1)!.content)).toEqual([1001, 1334])
})

test('a camera is switched off once the user has left its screen, even if it starts late', async () => {
  const { page } = await openUser()
  await setCamera(page, { isHeld: true })
  await changePhoto(page, 'Take Photo')
  await expect.poll(() => liveCameras(page)).toBe(1)
  await button(page, 'back').last().click()
  await setCamera(page, { isHeld: false })
  await expect.poll(() => liveCameras(page)).toBe(0)

  await changePhoto(page, 'Take Photo')
  await page.getByText('Align your face within the frame').waitFor()
  await expect.poll(() => liveCameras(page)).toBe(1)
  await pushTo(page, 'KitScreen', { page_id: 'FLD01' })
  await expect.poll(() => liveCameras(page)).toBe(0)
  await button(page, 'back').last().click()
  await expect.poll(() => liveCameras(page)).toBe(1)
})

test('without permission, the screen says why it needs the camera, which starts once the user allows it', async () => {
  const { page } = await openUser({ window: { width: 360, height: 640 } })
  await setCamera(page, { fault: 'NotAllowedError' })
  await pushTo(page, 'FullScreenCamera', {})
  await page.getByText('The camera is needed to take photos').waitFor()
  expect(await button(page, 'Take Photo').isDisabled()).toBe(true)
  await button(page, 'Choose from Library').waitFor()
  await settle(page)
  expect(await findFaults(page)).toEqual([])

  await setCamera(page, { fault: '' })
  await button(page, 'Grant Permission').click()
  await expect.poll(() => button(page, 'Take Photo').isEnabled()).toBe(true)
  await settle(page)
  expect(await findFaults(page)).toEqual([])
})

test('the sandbox build draws a picture if there is no camera', async () => {
  const { bank, page } = await openUser()
  const before = bank.files.size
  await setCamera(page, { fault: 'NotFoundError' })
  await changePhoto(page, 'Take Photo')
  await button(page, 'Take Selfie').click()
  await expect.poll(() => bank.files.size).toBe(before + 1)
})
