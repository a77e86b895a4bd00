import { PDFDocument } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { picturesToPdf } from './pdf'

/** The start of a JPEG picture, which holds its size. */
const picture = (width: number, height: number) =>
  new Uint8Array([0xff, 0xd8, 0xff, 0xc0, 0, 17, 8, height >> 8, height & 255, width >> 8, width & 255, 3, ...Array(9)])

test.each([
  ['a receipt', 780, 1800, [595, 842]],
  ['a list of 30 payments', 780, 5272, [595, 4023]],
  ['a list of 700 payments', 412, 65_000, [91, 14_400]],
])('%s is large enough on its page to be read', async (_what, width, height, size) => {
  const document = await PDFDocument.load(await picturesToPdf([picture(width, height)]))
  expect(document.getPages().map((page) => [page.getWidth(), page.getHeight()].map(Math.round))).toEqual([size])
})
