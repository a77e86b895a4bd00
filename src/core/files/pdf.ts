/** A page of A4 for each JPEG picture, which lies in the middle, as large as fits. */
export async function picturesToPdf(pictures: readonly Uint8Array[]): Promise<Uint8Array> {
  const { PageSizes, PDFDocument } = await import('@cantoo/pdf-lib')
  const document = await PDFDocument.create()
  for (const picture of pictures) {
    const page = document.addPage(PageSizes.A4)
    const image = await document.embedJpg(picture)
    const { width, height } = image.scaleToFit(page.getWidth(), page.getHeight())
    page.drawImage(image, {
      x: (page.getWidth() - width) / 2,
      y: (page.getHeight() - height) / 2,
      width,
      height,
    })
  }
  return document.save()
}
