import { crc32, deflateSync } from 'node:zlib'
import { create } from 'qrcode'

type Options = Readonly<{
  /** "Q" can still be read if a logo covers the middle. */
  level?: 'L' | 'Q'
}>

const DOT = 8
/** The white edge, in dots. The app adds more, since phones don't find a QR code without it. */
const EDGE = 2

const word = (value: number) => {
  const bytes = Buffer.alloc(4)
  bytes.writeUInt32BE(value)
  return bytes
}

function chunk(name: string, data: Buffer) {
  const content = Buffer.concat([Buffer.from(name), data])
  return Buffer.concat([word(data.length), content, word(crc32(content))])
}

/** Draws a QR code in black and white. It is synchronous, unlike the package's own function. */
export function png(text: string, { level = 'L' }: Options = {}): Buffer {
  const { size, data } = create(text, { errorCorrectionLevel: level }).modules
  const side = (size + 2 * EDGE) * DOT
  const lines = Array.from({ length: side }, (_, y) => {
    const line = Buffer.alloc(1 + side, 255)
    line[0] = 0 // no filter
    for (let x = 0; x < side; x++) {
      const [row, column] = [Math.floor(y / DOT) - EDGE, Math.floor(x / DOT) - EDGE]
      const isInside = row >= 0 && column >= 0 && row < size && column < size
      if (isInside && data[row * size + column]) line[1 + x] = 0
    }
    return line
  })
  // Eight bits of grey for each point.
  const head = Buffer.concat([word(side), word(side), Buffer.from([8, 0, 0, 0, 0])])
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', head),
    chunk('IDAT', deflateSync(Buffer.concat(lines))),
    chunk('IEND', Buffer.alloc(0)),
  ])
}
