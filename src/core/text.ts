import { parseIntVal } from './convert'

type MaskOptions = { enabled?: boolean; lastCharacters?: number | string; maskChar?: string }

/** Hides digits and their separators, but for the last characters; letters and blanks stay. */
export function maskString(text: string, { enabled, lastCharacters = 3, maskChar = '*' }: MaskOptions): string {
  if (!enabled) return text
  const hidden = Math.max(0, text.length - (parseIntVal(lastCharacters) || 0))
  return text.slice(0, hidden).replace(/[\d,.]/g, () => maskChar) + text.slice(hidden)
}

export const titleCase = (text = ''): string =>
  text
    .split(' ')
    .map((word) => word.slice(0, 1).toUpperCase() + word.slice(1).toLowerCase())
    .join(' ')

/** "+1 555 123 4567" or "555 123 4567"; any other number comes back as it is. */
export function formtedMobileNumber<T extends number | string>(value: T): T | string {
  const parts = /^(1?)(\d{3})(\d{3})(\d{4})$/.exec(String(value).replace(/\D/g, ''))
  if (!parts) return value
  const [, country, area, exchange, line] = parts
  return `${country && '+1 '}${area} ${exchange} ${line}`
}

/** "#FFF" with 0.3 gives "rgba(255,255,255,0.3)"; a colour of another form comes back as it is. */
export function hexToRgbA(colour = '', alpha: number | string = 1): string {
  if (!/^#([\da-f]{3}){1,2}$/i.test(colour)) return colour
  const digits = colour.length === 4 ? colour.replace(/[^#]/g, '$&$&') : colour
  const parts = [1, 3, 5].map((start) => parseInt(digits.slice(start, start + 2), 16))
  return `rgba(${parts.join(',')},${alpha})`
}

const byteUnits = ['Bytes', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

export function formatBytes(bytes: number, decimals = 2): string {
  if (!(bytes >= 1)) return '0 Bytes'
  const unit = Math.min(Math.floor(Math.log2(bytes) / 10), byteUnits.length - 1)
  return `${Number((bytes / 1024 ** unit).toFixed(Math.max(0, decimals)))} ${byteUnits[unit]}`
}

export function windowPercentage(percent = 100, width: number): number {
  const pixels = Math.round((percent * width) / 100)
  return Number.isFinite(pixels) ? pixels : width
}

export function getImageHeightFromRatio(ratio = 1, width: number): number {
  const height = width / ratio
  return Number.isFinite(height) ? height : 0
}

/** Page numbers from 1; none when the count per page is missing. */
export function addPages(total = 0, perPage = 0): number[] {
  const pages = Math.ceil(total / perPage)
  return pages >= 1 && pages < Infinity ? Array.from({ length: pages }, (_, index) => index + 1) : []
}
