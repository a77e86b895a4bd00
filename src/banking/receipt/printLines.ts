import { asText, parseIntVal } from '@/core/values/convert'
import { DateTimeUtils } from '@/core/time/dateTime'
import { addCommas, toDecimal, toFixedPoint } from '@/core/money/amounts'
import { maskString } from '@/core/text/formats'
import { plainWords } from '@/core/text/markup'
import { oneLine } from '@/core/text/oneLine'
import { isEmpty } from '@/core/values/validators'
import type { PrintedLine } from '@/platform/files/receiptPrinter'
import { sameValue } from '@/forms/page/choices'
import { getTitle } from '@/localisation/localised'
import type { PrintLine } from '@/forms/options/receiptOptions'

/** Finds a value by its path. */
type Read = (path: string) => unknown

/** Nothing if the line's value is missing. */
function valueOf(line: PrintLine, read: Read) {
  const { value: path, isDateFormat, mapping = [], isAmount, displayAsMask = {} } = line
  const found = path === undefined ? '' : read(path)
  const mask = (value: unknown) => maskString(oneLine(asText(value)), displayAsMask)
  if (isDateFormat) return mask(DateTimeUtils.rewriteDate(asText(found ?? ''), 'YYYY-MM-DD HH:mm:ss'))
  if (path === undefined) return ''
  if (isEmpty(found)) return undefined
  const amount = isAmount?.enabled && isAmount.decimalPoints !== undefined ? toDecimal(found) : undefined
  if (amount) return addCommas(toFixedPoint(amount, parseIntVal(isAmount?.decimalPoints)))
  return mask(getTitle(mapping.find(({ key }) => sameValue(key, found))?.label) || found)
}

/** A receipt as printers built into a device write it. Lines without a value are left out. */
export const printLines = (details: readonly PrintLine[], read: Read): PrintedLine[] =>
  details.flatMap((line) => {
    const { value = '', responseBindFromPOS } = line
    const label = plainWords(getTitle(line.label))
    if (responseBindFromPOS) return { label, value, responseBindFromPOS }
    const written = valueOf(line, read)
    return written === undefined ? [] : { label, value: written }
  })
