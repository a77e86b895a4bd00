import { File } from 'expo-file-system'
import { printToFileAsync } from 'expo-print'
import { A4_PAPER, wholePage } from '@/core/files/writtenPages'
import type { WrittenPages } from '@/core/files/writtenPages'
import { fromBase64 } from '@/core/values/base64'

export type PagesToPdf = (pages: WrittenPages) => Promise<Uint8Array>

export const pagesToPdf: PagesToPdf = async (pages) => {
  const file = new File((await printToFileAsync({ html: wholePage(pages), ...A4_PAPER })).uri)
  const content = fromBase64(await file.base64())
  file.delete()
  return content
}
