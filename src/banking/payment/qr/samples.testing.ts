import { computeCRC } from '@/core/secrets/emvQrDecoder'

export const object = (id: string, data: string) => id + String(data.length).padStart(2, '0') + data

/** Writes the QR code of a merchant of the national scheme. */
export function merchantCode(acquirer: string, ...others: readonly string[]) {
  const account = object('26', object('00', 'mmqr') + object('01', acquirer))
  const text = `${object('00', '01')}${object('01', '11')}${account}${others.join('')}6304`
  return text + computeCRC(text)
}
