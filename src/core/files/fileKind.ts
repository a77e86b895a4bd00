import { readOwn } from '../values/objects'

/** By the first bytes of a file, each as one character. */
const kinds = [
  [/^\xff\xd8\xff/, 'image/jpeg', '.jpg'],
  [/^\x89PNG/, 'image/png', '.png'],
  [/^GIF8/, 'image/gif', '.gif'],
  [/^RIFF.{4}WEBP/s, 'image/webp', '.webp'],
  [/^.{4}ftyp(hei|mif)/s, 'image/heic', '.heic'],
  [/^%PDF-/, 'application/pdf', '.pdf'],
] as const

/**
 * The type of a picture or a PDF by its content, and its extension with the dot; `undefined` for any other file. A file
 * with a false name could run a program when the user taps it.
 */
export function fileKind(content: Uint8Array) {
  const beginning = String.fromCharCode(...content.subarray(0, 16))
  const [, type, extension] = kinds.find(([start]) => start.test(beginning)) ?? []
  return type === undefined ? undefined : { type, extension }
}

const office = 'application/vnd.openxmlformats-officedocument'
/** Documents that can't be recognised by their first bytes. No phone runs a file with such an ending. */
const documents: Readonly<Record<string, string>> = {
  '.csv': 'text/csv',
  '.txt': 'text/plain',
  '.doc': 'application/msword',
  '.docx': `${office}.wordprocessingml.document`,
  '.xls': 'application/vnd.ms-excel',
  '.xlsx': `${office}.spreadsheetml.sheet`,
}

/** The type of another document by the extension that its sender claims, with or without the dot. */
export function documentKind(claimed = '') {
  const extension = `.${claimed.trim().replace(/^\./, '').toLowerCase()}`
  const type = readOwn(documents, extension)
  return type === undefined ? undefined : { type, extension }
}
