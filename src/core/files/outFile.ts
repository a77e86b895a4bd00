import { fromBase64 } from '../values/base64'
import { fileKind } from './fileKind'

/** A file that leaves the app. */
export type OutFile = Readonly<{
  /** With its extension. */
  name: string
  /** "image/jpeg", "text/csv" … */
  type: string
  content: string | Uint8Array
}>

/** Makes any name safe: the file stays in its folder, and every phone can store it. */
export const safeFileName = (name: string) =>
  name
    .replace(/[\\/:*?"<>|\p{Cc}]+/gu, '_')
    .replace(/^[. ]+/, '')
    .slice(-100) || 'File'

/** Adds the time, as in "Receipt_1773324333000", so that no file replaces another. */
export const newFileName = (prefix: string) => `${prefix}_${Date.now()}`

/** `address` is a data URL in Base64. Throws if it holds no picture, which happens if that was too large. */
export function pictureFile(prefix: string, address: string) {
  const content = fromBase64(address.slice(address.indexOf(',') + 1))
  const kind = fileKind(content)
  if (!kind?.type.startsWith('image/')) throw new Error('No picture was taken')
  return { name: newFileName(prefix) + kind.extension, type: kind.type, content }
}
