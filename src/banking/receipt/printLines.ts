import { asText, parseIntVal } from '@/core/values/convert'
import { DateTimeUtils } from '@/core/time/dateTime'
import { formatNumber } from '@/core/money/amounts'
import { maskString } from '@/core/text/formats'
import { plainWords } from '@/core/text/markup'
import { oneLine } from '@/core/text/oneLine'
import { isEmpty } from '@/core/values/validators'
import { sameValue } from '@/forms/page/choices'
import { getTitle, wordsOf } from '@/localisation/localised'
import { readAmount } from '@/store/bindings'
import type { PrintLine } from '@/forms/options/receiptOptions'

/** Finds a value by its path. */
type Read = (path: string) => unknown

/** The text of a line. Returns nothing if the line would only have a label. A missing amount is 0. */
function valueOf(line: PrintLine, read: Read) {
  const { label, value: path, isDateFormat, mapping = [], isAmount, displayAsMask = {} } = line
  const found = path === undefined ? '' : read(path)
  const mask = (value: unknown) => maskString(oneLine(wordsOf(value)), displayAsMask)
  if (isDateFormat) return mask(DateTimeUtils.rewriteDate(asText(found ?? ''), 'YYYY-MM-DD HH:mm:ss'))
  if (path === undefined) return ''
  const isSum = isAmount?.enabled && isAmount.decimalPoints !== undefined
  const amount = isSum ? readAmount(isEmpty(found) ? 0 : found) : undefined
  if (amount) return formatNumber(amount, parseIntVal(isAmount?.decimalPoints))
  if (isEmpty(found)) return found === '' || isEmpty(label) ? '' : undefined
  return mask(getTitle(mapping.find(({ key }) => sameValue(key, found))?.label) || found)
}

export type PrintedLine = Readonly<{ label: string; value: string }>

/** The lines of a receipt for a printer in a card terminal. `terminal` is the terminal's number, which some lines show. */
export const printLines = (details: readonly PrintLine[], read: Read, terminal: string): PrintedLine[] =>
  details.flatMap((line) => {
    const value = line.responseBindFromPOS ? terminal || undefined : valueOf(line, read)
    return value === undefined ? [] : { label: plainWords(getTitle(line.label)), value }
  })
