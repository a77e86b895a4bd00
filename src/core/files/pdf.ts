/** The greatest height of a page that every PDF reader opens, in points. */
const HIGHEST = 14_400

/**
 * Puts each JPEG picture in the middle of an A4 page, as large as fits. The picture of a long list would be too small
 * to read there, so it gets a longer page.
 */
export async function picturesToPdf(pictures: readonly Uint8Array[]): Promise<Uint8Array> {
  const { PageSizes, PDFDocument } = await import('@cantoo/pdf-lib')
  const document = await PDFDocument.create()
  for (const picture of pictures) {
    const image = await document.embedJpg(picture)
    const onSheet = image.scaleToFit(...PageSizes.A4)
    const isLong = onSheet.width < PageSizes.A4[0] / 3
    const { width, height } = isLong ? image.scaleToFit(PageSizes.A4[0], HIGHEST) : onSheet
    const page = document.addPage(isLong ? [width, height] : PageSizes.A4)
    page.drawImage(image, {
      x: (page.getWidth() - width) / 2,
      y: (page.getHeight() - height) / 2,
      width,
      height,
    })
  }
  return document.save()
}
