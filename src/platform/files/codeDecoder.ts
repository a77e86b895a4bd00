import { Asset } from 'expo-asset'

/** 950 kB, which only a page that reads codes needs. */
async function load() {
  const reader = await import('zxing-wasm/reader')
  // Else it would come from another company's server.
  const { uri } = Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm') as number)
  await reader.prepareZXingModule({ overrides: { locateFile: () => uri }, fireImmediately: true })
  return reader
}

let loading: ReturnType<typeof load> | undefined

/** For browsers. Throws if it can't be had, and then the next call tries again. */
const loadDecoder = () =>
  (loading ??= load().catch((error: unknown) => {
    loading = undefined
    throw error
  }))

const canvas = () => document.createElement('canvas').getContext('2d', { willReadFrequently: true })!

/** Reads one picture after the other, such as those of a camera. `longest` is the most pixels that a side keeps. */
export function createPictureReader(longest: number) {
  const context = canvas()
  return async (picture: CanvasImageSource, width: number, height: number) => {
    const scale = Math.min(1, longest / Math.max(width, height))
    const [drawnWidth, drawnHeight] = [Math.round(width * scale), Math.round(height * scale)]
    Object.assign(context.canvas, { width: drawnWidth, height: drawnHeight })
    context.drawImage(picture, 0, 0, drawnWidth, drawnHeight)
    const { readBarcodes } = await loadDecoder()
    const pixels = context.getImageData(0, 0, drawnWidth, drawnHeight)
    const [found] = await readBarcodes(pixels, { formats: ['QRCode'], maxNumberOfSymbols: 1 })
    return found?.text ?? ''
  }
}
