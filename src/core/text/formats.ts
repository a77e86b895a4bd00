import { asText, parseIntVal } from '../values/convert'
import type { ConfiguredText } from '../values/convert'

type MaskOptions = { enabled?: boolean; lastCharacters?: number | string; maskChar?: string }

/** Masks digits and their separators, except among the last characters. Letters and spaces stay. */
export function maskString(
  value: ConfiguredText,
  { enabled, lastCharacters = 3, maskChar = '*' }: MaskOptions,
): string {
  const text = asText(value ?? '')
  if (!enabled) return text
  const hidden = Math.max(0, text.length - (parseIntVal(lastCharacters) || 0))
  return text.slice(0, hidden).replace(/[\p{Nd},.]/gu, () => maskChar) + text.slice(hidden)
}

/** Writes "+1 555 123 4567" or "555 123 4567". Other numbers, such as amounts, come back as they are. */
export function formtedMobileNumber<T extends number | string>(value: T): T | string {
  if (!/^[+(\d][\d\s()-]*$/.test(String(value))) return value
  const parts = /^(1?)(\d{3})(\d{3})(\d{4})$/.exec(String(value).replace(/\D/g, ''))
  if (!parts) return value
  const [, country, area, exchange, line] = parts
  return `${country && '+1 '}${area} ${exchange} ${line}`
}

const byteUnits = ['Bytes', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

const unitOf = (bytes: number) => Math.min(Math.floor(Math.log2(Math.max(1, bytes)) / 10), byteUnits.length - 1)

export function formatBytes(bytes: number, decimals = 2): string {
  if (!(bytes >= 1)) return '0 Bytes'
  const unit = unitOf(bytes)
  return `${Number((bytes / 1024 ** unit).toFixed(Math.max(0, decimals)))} ${byteUnits[unit]}`
}

/** The size of a photo, which always has one decimal. */
export function formatFileSize(bytes: number): string {
  const unit = unitOf(bytes)
  return `${(bytes / 1024 ** unit).toFixed(1)} ${byteUnits[unit]}`
}

/**
 * A share of the window's width. The app's own layouts don't need it.
 * @public
 */
export function windowPercentage(percent = 100, width: number): number {
  const pixels = Math.round((percent * width) / 100)
  return Number.isFinite(pixels) ? pixels : width
}

export function getImageHeightFromRatio(ratio = 1, width: number): number {
  const height = width / ratio
  return Number.isFinite(height) ? height : 0
}

/**
 * "min THU" becomes "Min Thu".
 * @public
 */
export const titleCase = (text = '') => text.toLowerCase().replace(/(?<=^| )./g, (first) => first.toUpperCase())

/**
 * The page numbers of a list, from 1.
 * @public
 */
export const addPages = (total = 0, perPage = 0) =>
  Array.from({ length: perPage ? Math.ceil(total / perPage) : 0 }, (_, index) => index + 1)
