import { utf8ToBytes } from '@noble/hashes/utils.js'

/** One data object of a merchant's QR code. */
type EmvDataObject = Readonly<{
  /** Two characters, "00" to "99". */
  id: string
  /** Its name in the national scheme, if it has one. */
  name: string | undefined
  /** The length that the QR code states. */
  len: number
  /** The text, or the objects in a template. */
  data: string | EmvDataObjects
}>

/** By id. JavaScript lists the keys "10" to "99" first, by number, then "00" to "09" in the QR code's order. */
export type EmvDataObjects = Readonly<Record<string, EmvDataObject>>

type Name = readonly [first: number, last: number, name: string]

/** The names of a level's objects, and a function that reads the templates among them. */
type Level = Readonly<{
  names: Readonly<Record<string, string>>
  ranges: readonly Name[]
  open?: (id: string, text: string) => string | EmvDataObjects
}>

const paymentSpecific: Level = {
  names: { '00': 'Globally Unique Identifier' },
  ranges: [[1, 99, 'Payment System specific']],
}

const additionalFields: Level = {
  names: {
    '01': 'Bill Number',
    '02': 'Mobile Number',
    '03': 'Store Label',
    '04': 'Loyalty Number',
    '05': 'Reference Label',
    '06': 'Customer Label',
    '07': 'Terminal Label',
    '08': 'Purpose of Transaction',
    '09': 'Additional Consumer Data Request',
  },
  ranges: [
    [10, 49, 'RFU for EMVCo'],
    [50, 99, 'Payment System specific templates.'],
  ],
  open: (id, text) => (id === '60' ? decodePaymentSpecific(text) : text),
}

const merchantAccount: Level = {
  // "Merchat" is the scheme's spelling.
  names: { '00': 'Global Unique Identifier', '01': 'Merchat PAN', '02': 'Merchant ID', '03': 'Merchant Criteria' },
  ranges: [],
}

const top: Level = {
  names: {
    '00': 'Payload Format Indicator',
    '01': 'Point of Initiation Method',
    '52': 'Merchant Category Code',
    '53': 'Transaction Currency',
    '54': 'Transaction Amount',
    '55': 'Tip or Convenience Indicator',
    '56': 'Value of Convenience Fee Fixed',
    '57': 'Value of Convenience Fee Percentage',
    '58': 'Country Code',
    '59': 'Merchant Name',
    '60': 'Merchant City',
    '61': 'Postal Code',
    '62': 'Additional Data Field Template',
    '63': 'CRC',
    '64': 'Merchant Information— Language Template',
  },
  ranges: [
    [2, 51, 'Merchant Account Information'],
    [65, 79, 'RFU for EMVCo'],
    [80, 99, 'Unreserved Templates'],
  ],
  open(id, text) {
    if (id === '62' || id === '64') return decodeAdditionalFields(text)
    const number = parseInt(id, 10)
    if (number >= 26 && number <= 51) return decodeSubData(text)
    return number >= 2 && number <= 25 ? decodeAccount(text) : text
  },
}

const nameIn = ({ names, ranges }: Level, id: string) => {
  if (Object.hasOwn(names, id)) return names[id]
  const number = parseInt(id, 10)
  return ranges.find(([first, last]) => number >= first && number <= last)?.[2]
}

function readLevel(level: Level, text: string): EmvDataObjects {
  const objects: Record<string, EmvDataObject> = {}
  for (let at = 0; at < text.length;) {
    const id = text.slice(at, at + 2)
    const len = parseInt(text.slice(at + 2, at + 4), 10)
    if (!(len >= 0)) throw new Error('Invalid EMV data')
    const value = text.slice(at + 4, at + 4 + len)
    objects[id] = { id, name: nameIn(level, id), len, data: level.open?.(id, value) ?? value }
    at += 4 + len
  }
  return objects
}

/** Other schemes write a plain account number into these objects. */
function decodeAccount(text: string) {
  try {
    return decodeSubData(text)
  } catch {
    return text
  }
}

const decodeSubData = (text: string) => readLevel(merchantAccount, text)
const decodeAdditionalFields = (text: string) => readLevel(additionalFields, text)
const decodePaymentSpecific = (text: string) => readLevel(paymentSpecific, text)

/** CRC-16/CCITT-FALSE, as four capital hexadecimal digits. */
export function computeCRC(text: string) {
  let register = 0xffff
  for (const byte of utf8ToBytes(text)) {
    register ^= byte << 8
    for (let bit = 0; bit < 8; bit++) register = ((register << 1) ^ (register & 0x8000 ? 0x1021 : 0)) & 0xffff
  }
  return register.toString(16).toUpperCase().padStart(4, '0')
}

/** Whether the text can be split into objects of which the last is the checksum. */
function isWhole(text: string) {
  try {
    return readLevel(top, text)['63']?.data === text.slice(-4)
  } catch {
    return false
  }
}

const asBytes = (text: string) => Array.from(utf8ToBytes(text), (byte) => String.fromCharCode(byte)).join('')
const fromBytes = (bytes: string) => new TextDecoder().decode(Uint8Array.from(bytes, (one) => one.charCodeAt(0)))

const decodeBytes = (objects: EmvDataObjects): EmvDataObjects =>
  Object.fromEntries(
    Object.entries(objects).map(([id, { data, ...object }]) => [
      id,
      { ...object, data: typeof data === 'string' ? fromBytes(data) : decodeBytes(data) },
    ]),
  )

/**
 * Reads the QR code of a merchant in the national scheme. Throws "Invalid EMV data" if it can't be split into objects,
 * and "checksum validation failed." if its last four characters aren't the checksum of all others.
 */
export function decode(text: string): EmvDataObjects {
  // Lengths count characters. Some QR codes count the bytes of a Burmese name, which would hide the shop's number.
  const bytes = asBytes(text)
  const countsBytes = !isWhole(text) && isWhole(bytes)
  const objects = countsBytes ? decodeBytes(readLevel(top, bytes)) : readLevel(top, text)
  if (computeCRC(text.slice(0, -4)) !== text.slice(-4)) throw new Error('checksum validation failed.')
  return objects
}
