import { Asset } from 'expo-asset'

/** Loads 950 kB, so only pages that read QR codes call this. */
async function load() {
  const reader = await import('zxing-wasm/reader')
  // Otherwise, the package would load it from another company's server.
  const { uri } = Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm') as number)
  await reader.prepareZXingModule({ overrides: { locateFile: () => uri }, fireImmediately: true })
  return reader
}

let loading: ReturnType<typeof load> | undefined

/** For browsers. Throws if the decoder can't be loaded; the next call tries again. */
const loadDecoder = () =>
  (loading ??= load().catch((error: unknown) => {
    loading = undefined
    throw error
  }))

const canvas = () => document.createElement('canvas').getContext('2d', { willReadFrequently: true })!

/** Reads QR codes from pictures, such as a camera's. Larger pictures are scaled down to `maxSide` pixels. */
export function createPictureReader(maxSide: number) {
  const context = canvas()
  return async (picture: CanvasImageSource, width: number, height: number) => {
    const scale = Math.min(1, maxSide / Math.max(width, height))
    const [drawnWidth, drawnHeight] = [Math.round(width * scale), Math.round(height * scale)]
    Object.assign(context.canvas, { width: drawnWidth, height: drawnHeight })
    context.drawImage(picture, 0, 0, drawnWidth, drawnHeight)
    const { readBarcodes } = await loadDecoder()
    const pixels = context.getImageData(0, 0, drawnWidth, drawnHeight)
    const [found] = await readBarcodes(pixels, { formats: ['QRCode'], maxNumberOfSymbols: 1 })
    return found?.text ?? ''
  }
}
