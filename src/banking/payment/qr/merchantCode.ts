import { decode } from '@/core/secrets/emvQrDecoder'
import type { EmvDataObjects } from '@/core/secrets/emvQrDecoder'

/** The value in a QR code for something that the payer has to fill in. */
export const PAYER_FILLS_IN = '***'

/** Whether this is a QR code of the national scheme. Its object 01 is "11", or "12" if the QR code has an amount. */
export const isMerchantCode = (text: string) => /01021[12]/.test(text)

/**
 * The values in a merchant's QR code: "MMQRID59" is its object 59, "MMQRID2601" the member 01 of its template 26. A
 * template within a template is a record by ids.
 */
export type MmqrFieldMap = Readonly<Record<string, unknown>>

/** Converts the objects of a QR code into a record by their ids. */
const flattenEmvData = (objects: EmvDataObjects): MmqrFieldMap =>
  Object.fromEntries(
    Object.values(objects).map(({ id, data }) => [id, typeof data === 'string' ? data : flattenEmvData(data)]),
  )

/** Gives each object of a QR code its name, such as "MMQRID59". */
const fieldsIn = (objects: EmvDataObjects): MmqrFieldMap =>
  Object.fromEntries(
    Object.values(objects).flatMap(({ id, data }) =>
      typeof data === 'string'
        ? [[`MMQRID${id}`, data]]
        : Object.entries(flattenEmvData(data)).map(([member, value]) => [`MMQRID${id}${member}`, value]),
    ),
  )

/** Reads a QR code of the national scheme. Returns nothing for other ones, and if the camera has misread it. */
export function readMerchantCode(text: string): MmqrFieldMap | undefined {
  if (!isMerchantCode(text)) return undefined
  try {
    return fieldsIn(decode(text))
  } catch {
    return undefined
  }
}
