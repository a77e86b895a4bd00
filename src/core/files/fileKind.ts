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
/** Documents that can't be recognised by their first bytes. No phone runs a file with such an extension. */
const documents = [
  { type: 'text/csv', extension: '.csv' },
  { type: 'text/plain', extension: '.txt' },
  { type: 'application/msword', extension: '.doc' },
  { type: `${office}.wordprocessingml.document`, extension: '.docx' },
  { type: 'application/vnd.ms-excel', extension: '.xls' },
  { type: `${office}.spreadsheetml.sheet`, extension: '.xlsx' },
] as const

/** Another document, by the extension that its sender claims (with or without the dot), or else by the type. */
export function documentKind(claimed = '', claimedType = '') {
  const ending = claimed.toLowerCase().replace(/^\.?/, '.')
  return documents.find(({ type, extension }) =>
    claimed ? extension === ending : type === claimedType.replace(/;.*/, ''),
  )
}
