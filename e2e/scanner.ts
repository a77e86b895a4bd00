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
  /** The name of the browser's error, if the camera can't be opened. */
  fault: string
  /** How many cameras are on. */
  live: () => number
}

/** Replaces the camera with a drawing, which can show any QR code. */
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

export const setCamera = (page: Page, change: Partial<Camera>) =>
  page.evaluate((values) => void Object.assign((window as unknown as { camera: Camera }).camera, values), change)
export const liveCameras = (page: Page) => page.evaluate(() => (window as unknown as { camera: Camera }).camera.live())

/** The sample QR codes, by the names on the sandbox's page `/qr`. */
export const codes = sampleCodes(sampleUsers)

/** Shows this QR code to the camera until another one is shown. */
export function holdUp(page: Page, name: string) {
  const { size, data } = create(codes[name]!).modules
  return setCamera(page, {
    code: Array.from({ length: size }, (_, row) => data.subarray(row * size, (row + 1) * size).join('')),
  })
}

/** Opens the client with a logged-in user, and with a camera for `holdUp`. */
export const openScanner = (options?: InsideOptions) =>
  openInside({ ...options, script: holdCodes, permissions: ['camera'] })

/** Chooses a picture instead of using the camera. */
export const pick = async (page: Page, buffer: Buffer) => {
  await pause(page)
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    button(page, 'Read a code from a picture').click(),
  ])
  await chooser.setFiles({ name: 'code.png', mimeType: 'image/png', buffer })
}
