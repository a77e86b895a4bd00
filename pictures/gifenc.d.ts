/**
 * Types the calls that pictures/loader.ts makes: quantize picks a palette from pixels,
 * applyPalette turns the pixels into indexes of that palette, writeFrame adds them as a frame, and
 * bytes is read after finish.
 */
declare module 'gifenc' {
  type Palette = number[][]
  type Format = 'rgb565' | 'rgb444' | 'rgba4444'
  type FrameOptions = {
    palette?: Palette
    /** In milliseconds. */
    delay?: number
    transparent?: boolean
    transparentIndex?: number
    dispose?: number
  }
  const gifenc: {
    GIFEncoder(): {
      writeFrame(index: Uint8Array, width: number, height: number, options?: FrameOptions): void
      finish(): void
      bytes(): Uint8Array
    }
    quantize(pixels: Uint8Array, colours: number, options?: { format?: Format; oneBitAlpha?: boolean }): Palette
    applyPalette(pixels: Uint8Array, palette: Palette, format?: Format): Uint8Array
  }
  export default gifenc
}
