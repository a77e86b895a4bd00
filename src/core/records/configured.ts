import { asText, type ConfiguredText } from '../values/convert'
import { logger } from '../log/logger'
import { isEmpty, validateNumeric } from '../values/validators'

/** Reads "ServiceScreenV2?page_id=AB12&mode=view". Values stay URL-encoded. */
export function getScreenAndParams(route: ConfiguredText) {
  const [screenName = '', query = ''] = asText(route ?? '').split('?')
  const pairs = query
    .split('&')
    .filter((part) => part.includes('='))
    .map((part) => part.split('=').slice(0, 2) as [string, string])
  return {
    screenName: screenName.trim(),
    params: pairs.map((pair) => Object.fromEntries([pair])),
    paramsObj: Object.fromEntries(pairs),
  }
}

type Field = Readonly<{ input_type?: unknown; options: Readonly<Record<string, unknown>> }>

type FieldSearch = {
  list?: readonly Readonly<{ row: readonly Field[] }>[]
  /** Name of the option to compare, unless `dataTypeSearch` compares the input type. */
  fieldKey?: string
  fieldValue?: unknown
  fieldOrValue?: unknown
  dataTypeSearch?: boolean
}

/**
 * Finds fields of a page by an option or by their input type, at most one in each row. The app's own open forms have an
 * index instead.
 * @public
 */
export function findColRowIndexes({
  list = [],
  fieldKey = '',
  fieldValue,
  fieldOrValue,
  dataTypeSearch = false,
}: FieldSearch) {
  const wanted = isEmpty(fieldValue) ? [] : [fieldValue, fieldOrValue].filter((value) => !isEmpty(value))
  const valueOf = ({ input_type, options }: Field) => (dataTypeSearch ? input_type : options[fieldKey])

  const rowcols: { rowIndex: number; colIndex: number }[] = []
  try {
    list.forEach(({ row }, rowIndex) => {
      const colIndex = row.findIndex((field) => wanted.includes(valueOf(field)))
      if (colIndex >= 0) rowcols.push({ rowIndex, colIndex })
    })
  } catch (error) {
    logger(`Unreadable row in a page: ${String(error)}`)
  }
  return { ...(rowcols[0] ?? { rowIndex: -1, colIndex: -1 }), rowcols, hasFound: rowcols.length > 0 }
}

const boxAlignments = { left: 'flex-start', center: 'center', right: 'flex-end' } as const

/** For a text, or for a widget in its box. */
export function getAlignment(choice: { align?: string; isText: true }): 'left' | 'center' | 'right'
export function getAlignment(choice: { align?: string; isText?: false }): 'flex-start' | 'center' | 'flex-end'
export function getAlignment({ align, isText = false }: { align?: string; isText?: boolean }) {
  const isRight = align === 'right' || align === 'top-right'
  const side = align === 'center' ? 'center' : isRight ? 'right' : 'left'
  return isText ? side : boxAlignments[side]
}

/** Reads "fontSize:14,color:#1E2027". Whole numbers are sizes, which `normalizePixels` scales. */
export function styleConfiguration(text: ConfiguredText, normalizePixels: (size: number) => number) {
  const pairs = asText(text ?? '')
    .split(',')
    .map((piece) => piece.split(':'))
    .filter((parts): parts is [string, string] => parts.length === 2)
  return Object.fromEntries(
    pairs.map(([name, value]) => [name, validateNumeric(value) ? normalizePixels(Number(value)) : value]),
  )
}
