/** One page of A4 with a JPEG picture in the middle, as large as fits. */
export async function pictureToPdf(picture: Uint8Array): Promise<Uint8Array> {
  const { PageSizes, PDFDocument } = await import('@cantoo/pdf-lib')
  const document = await PDFDocument.create()
  const page = document.addPage(PageSizes.A4)
  const image = await document.embedJpg(picture)
  const { width, height } = image.scaleToFit(page.getWidth(), page.getHeight())
  page.drawImage(image, {
    x: (page.getWidth() - width) / 2,
    y: (page.getHeight() - height) / 2,
    width,
    height,
  })
  return document.save()
}
