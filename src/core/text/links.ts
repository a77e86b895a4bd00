import { isEmpty } from '../values/validators'

/** Each "name=value" after a "?" or "&", without decoding. */
export const getUrlParameter = (address: string): Record<string, string> =>
  Object.fromEntries(
    Array.from(address.matchAll(/[?&]([^=#?&]+)=([^&#]*)/g), ([, name = '', value = '']) => [name, value]),
  )

/** In a scanned QR code, the "+" of its Base64 text has become a space. */
export const replacePlus = (code: string) => code.replace(/\s/g, '+')

/**
 * Whether the phone opens the address, and not the app's own web page. `socialSite` is the start of the addresses of
 * the bank's social network.
 */
export const isValidForLinking = (address: string | null | undefined, socialSite: string) =>
  !isEmpty(address) &&
  (/^(tel|mailto|maps|geo|sms|viber|tg):/.test(address) || (!isEmpty(socialSite) && address.startsWith(socialSite)))

/**
 * The origin of a web address, such as "https://bank.example:8443". "" for other addresses, and for misleading ones,
 * such as "https://bank.example@elsewhere.example".
 */
export const originOf = (address: string) =>
  (/^https?:\/\/[^/?#@\\\s]+(?=[/?#]|$)/i.exec(address)?.[0] ?? '')
    .toLowerCase()
    .replace(/^(https:.*):443$|^(http:.*):80$/, '$1$2')
