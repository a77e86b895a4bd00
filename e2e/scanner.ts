import type { Page } from 'playwright-core'
import { create } from 'qrcode'
import { sampleCodes } from '../sandbox/qr/samples.ts'
import { sampleUsers } from '../sandbox/users.ts'
import { openInside } from './client.ts'
import type { InsideOptions } from './client.ts'
import { pause } from './clock.ts'
import { button } from './steps.ts'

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
      Array.from(row, (dot, x) => dot === '1' && context.fillRect(120 + x * size, 40 + y * size, size, size)),
    )
  }
  Object.assign(window, { camera })
  setInterval(draw, 100)
  navigator.mediaDevices.getUserMedia = async () => {
    if (camera.fault) throw new DOMException('planted', camera.fault)
    const stream = canvas.captureStream(10)
    tracks.push(...stream.getTracks())
    return stream
  }
}

export const turn = (page: Page, change: Partial<Camera>) =>
  page.evaluate((values) => void Object.assign((window as unknown as { camera: Camera }).camera, values), change)
export const liveCameras = (page: Page) => page.evaluate(() => (window as unknown as { camera: Camera }).camera.live())

/** By the names that the sandbox's page of codes gives them. */
export const codes = sampleCodes(sampleUsers)

/** Holds the code up until another one comes. */
export function holdUp(page: Page, name: string) {
  const { size, data } = create(codes[name]!).modules
  return turn(page, {
    code: Array.from({ length: size }, (_, row) => data.subarray(row * size, (row + 1) * size).join('')),
  })
}

/** Inside, with a camera before which a journey holds codes. */
export const openScanner = (options?: InsideOptions) =>
  openInside({ ...options, script: holdCodes, permissions: ['camera'] })

/** Chooses a file in place of the camera. */
export const pick = async (page: Page, buffer: Buffer) => {
  await pause(page)
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    button(page, 'Read a code from a picture').click(),
  ])
  await chooser.setFiles({ name: 'code.png', mimeType: 'image/png', buffer })
}
