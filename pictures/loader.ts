/*
 * Renders 24 frames of an SVG to pixels, reduces each to a palette of at most 16 colours and
 * writes it to a looping wave of dots as a GIF.
 */
import { Resvg } from '@resvg/resvg-js'
import gifenc from 'gifenc'
import { compose, disc } from '../src/assets/drawing.ts'

const FRAMES = 24
const SIZE = 180

/** Three dots that grow one after the other, on a transparent background. */
export function loader(color: string) {
  const { GIFEncoder, quantize, applyPalette } = gifenc
  const gif = GIFEncoder()
  for (let frame = 0; frame < FRAMES; frame++) {
    const dots = [0, 1, 2].map((dot) => {
      // Each dot runs a sixth of a cycle behind the one before, and the negative half of the wave
      // counts as rest. At frame 6 the swells are 1, 0.5 and 0, so the radii are 7, 5.5 and 4.
      const swell = Math.max(0, Math.sin((frame / FRAMES - dot / 6) * 2 * Math.PI))
      return disc(12 + dot * 18, 30, 4 + 3 * swell, dot === 1 ? color : '#ffffff')
    })
    const { pixels } = new Resvg(compose([60, 60, ...dots], {}), { fitTo: { mode: 'width', value: SIZE } }).render()
    const palette = quantize(pixels, 16, { format: 'rgba4444', oneBitAlpha: true })
    // Quantizing may put the clear colour anywhere in the palette, so its index is looked up for
    // every frame.
    const transparentIndex = palette.findIndex((colour: number[]) => colour[3] === 0)
    gif.writeFrame(applyPalette(pixels, palette, 'rgba4444'), SIZE, SIZE, {
      palette,
      delay: 50,
      transparent: true,
      transparentIndex,
      dispose: 2,
    })
  }
  gif.finish()
  return gif.bytes()
}
