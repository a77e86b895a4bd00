/** By how the bytes of a file begin, each as one character. */
const kinds = [
  [/^\xff\xd8\xff/, 'image/jpeg', '.jpg'],
  [/^\x89PNG/, 'image/png', '.png'],
  [/^GIF8/, 'image/gif', '.gif'],
  [/^RIFF.{4}WEBP/s, 'image/webp', '.webp'],
  [/^.{4}ftyp(hei|mif)/s, 'image/heic', '.heic'],
  [/^%PDF-/, 'application/pdf', '.pdf'],
] as const

/**
 * What a picture or a PDF is, whatever its name and its sender say; nothing for any other file. The ending has its dot.
 * Somebody else's program would otherwise open with a tap.
 */
export function fileKind(content: Uint8Array) {
  const beginning = String.fromCharCode(...content.subarray(0, 16))
  const [, type, extension] = kinds.find(([start]) => start.test(beginning)) ?? []
  return type && { type, extension }
}
