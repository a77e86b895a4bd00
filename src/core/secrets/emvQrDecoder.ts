import { utf8ToBytes } from '@noble/hashes/utils.js'

/** One piece of a merchant's code. */
type EmvDataObject = Readonly<{
  /** Two characters, "00" to "99". */
  id: string
  /** What the national scheme calls it, if it has a name. */
  name: string | undefined
  /** As the code declares it. */
  len: number
  /** A template holds objects of its own. */
  data: string | EmvDataObjects
}>

/** By their ids. A plain record gives "10" to "99" by number, then the others as they came. */
export type EmvDataObjects = Readonly<Record<string, EmvDataObject>>

type Name = readonly [first: number, last: number, name: string]

/** What the objects of a level are called, and which of them hold others. */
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
  // The second one is the scheme's spelling.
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

/** In these places, other schemes have the plain number of an account. */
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

/** Whether the text splits so that its checksum is an object of its own. */
function isWhole(text: string) {
  try {
    return readLevel(top, text)['63']?.data === text.slice(-4)
  } catch {
    return false
  }
}

const asBytes = (text: string) => Array.from(utf8ToBytes(text), (byte) => String.fromCharCode(byte)).join('')
const fromBytes = (bytes: string) => new TextDecoder().decode(Uint8Array.from(bytes, (one) => one.charCodeAt(0)))

const inLetters = (objects: EmvDataObjects): EmvDataObjects =>
  Object.fromEntries(
    Object.entries(objects).map(([id, { data, ...object }]) => [
      id,
      { ...object, data: typeof data === 'string' ? fromBytes(data) : inLetters(data) },
    ]),
  )

/**
 * Reads the code that a merchant of the national scheme shows. Throws "Invalid EMV data" if it doesn't split into
 * objects, and "checksum validation failed." if its last four characters aren't the checksum of all others.
 */
export function decode(text: string): EmvDataObjects {
  // Lengths count letters. Some codes count the bytes of a Burmese name, which would take the shop's number with it.
  const bytes = asBytes(text)
  const countsBytes = !isWhole(text) && isWhole(bytes)
  const objects = countsBytes ? inLetters(readLevel(top, bytes)) : readLevel(top, text)
  if (computeCRC(text.slice(0, -4)) !== text.slice(-4)) throw new Error('checksum validation failed.')
  return objects
}
