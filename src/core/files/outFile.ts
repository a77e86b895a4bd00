import { fromBase64 } from '../values/base64'
import { fileKind } from './fileKind'

/** A file that leaves the app. */
export type OutFile = Readonly<{
  /** With its ending. */
  name: string
  /** "image/jpeg", "text/csv" … */
  type: string
  content: string | Uint8Array
}>

/** Whoever names a file, it stays in its folder, and any phone can store it. */
export const safeFileName = (name: string) =>
  name
    .replace(/[\\/:*?"<>|\p{Cc}]+/gu, '_')
    .replace(/^[. ]+/, '')
    .slice(-100) || 'File'

/** "Receipt_1773324333000", so that no file takes the place of another. */
export const newFileName = (prefix: string) => `${prefix}_${Date.now()}`

/** `address` is a data address of a picture in Base64. Throws if it holds none, as when the picture was too large. */
export function pictureFile(prefix: string, address: string) {
  const content = fromBase64(address.slice(address.indexOf(',') + 1))
  const kind = fileKind(content)
  if (!kind?.type.startsWith('image/')) throw new Error('No picture was taken')
  return { name: newFileName(prefix) + kind.extension, type: kind.type, content }
}
