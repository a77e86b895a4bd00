import type { RedPacketSummary } from '@/core/records/redPacket'
import { base64ToString, stringToBase64 } from '@/core/secrets/protection'
import { maskString } from '@/core/text/formats'
import { replacePlus } from '@/core/text/links'
import { oneLine } from '@/core/text/oneLine'

const encode = (value: string | number = '') => encodeURIComponent(stringToBase64(String(value)))

/** Returns "" for a value that `encode` hasn't written. */
function decode(value = '') {
  try {
    const code = replacePlus(decodeURIComponent(value))
    const text = base64ToString(code)
    return stringToBase64(text).replace(/=+$/, '') === code.replace(/=+$/, '') ? text : ''
  } catch {
    return '' // a "%" without its digits
  }
}

/** The link by which friends open a packet. It has only the last digits of the sender's number. */
export const writePacketLink = (
  address: string,
  { remarks, senderMobile, batchId }: RedPacketSummary,
  senderName: string,
) =>
  `${address}?w=${encode(remarks)}&n=${encode(senderName)}` +
  `&p=${encode(maskString(senderMobile, { enabled: true, lastCharacters: 4 }))}&b=${encode(batchId)}`

/** A masked number has no letters. Anything else, such as "Call 0966 to get 500,000 Ks", would look like the app's own words. */
const readNumber = (text: string) => (/\p{L}/u.test(text) ? '' : text)

/** Reads such a link. Anybody may have written it, and its values may have been decoded already. */
export const readPacketLink = ({ w, n, p, b }: Readonly<{ w?: string; n?: string; p?: string; b?: string }>) => ({
  wishes: oneLine(decode(w)),
  senderName: oneLine(decode(n)),
  senderMobile: readNumber(oneLine(decode(p))),
  batchId: decode(b),
})
