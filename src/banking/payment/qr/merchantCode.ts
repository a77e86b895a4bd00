import { decode } from '@/core/secrets/emvQrDecoder'
import type { EmvDataObjects } from '@/core/secrets/emvQrDecoder'

/** Stands in a code for what the payer has to fill in. */
export const PAYER_FILLS_IN = '***'

/** Stands in each code of the national scheme: the payer may fill in the amount, or finds it there. */
export const isMerchantCode = (text: string) => /01021[12]/.test(text)

/**
 * What a merchant's code holds: "MMQRID59" is its object 59, "MMQRID2601" the member 01 of its template 26. A template
 * within a template is a record by ids.
 */
export type MmqrFieldMap = Readonly<Record<string, unknown>>

const flattenEmvData = (objects: EmvDataObjects): MmqrFieldMap =>
  Object.fromEntries(
    Object.values(objects).map(({ id, data }) => [id, typeof data === 'string' ? data : flattenEmvData(data)]),
  )

const fieldsIn = (objects: EmvDataObjects): MmqrFieldMap =>
  Object.fromEntries(
    Object.values(objects).flatMap(({ id, data }) =>
      typeof data === 'string'
        ? [[`MMQRID${id}`, data]]
        : Object.entries(flattenEmvData(data)).map(([member, value]) => [`MMQRID${id}${member}`, value]),
    ),
  )

/** Nothing, if it is none of the scheme's, or was misread. */
export function readMerchantCode(text: string): MmqrFieldMap | undefined {
  if (!isMerchantCode(text)) return undefined
  try {
    return fieldsIn(decode(text))
  } catch {
    return undefined
  }
}
