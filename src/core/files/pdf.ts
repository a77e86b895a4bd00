/** The highest page that every reader opens, in points. */
const HIGHEST = 14_400

/**
 * A page of A4 for each JPEG picture, which lies in the middle, as large as fits. That of a long list would be too small
 * to be read there: its page is as long as itself.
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
