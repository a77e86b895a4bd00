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
  return type && { type, extension }
}
