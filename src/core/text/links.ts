import { isEmpty } from '../values/validators'

/** Every "name=value" after a "?" or "&", as it stands in the address. */
export const getUrlParameter = (address: string): Record<string, string> =>
  Object.fromEntries(
    Array.from(address.matchAll(/[?&]([^=#?&]+)=([^&#]*)/g), ([, name = '', value = '']) => [name, value]),
  )

/** Scanned codes arrive with blanks where their Base64 text has "+". */
export const replacePlus = (code: string) => code.replace(/\s/g, '+')

/**
 * Addresses that the phone opens instead of the app's web page. `socialSite` begins those of the bank's
 * social network.
 */
export const isValidForLinking = (address: string | null | undefined, socialSite: string) =>
  !isEmpty(address) &&
  (/^(tel|mailto|maps|geo|sms|viber|tg):/.test(address) || (!isEmpty(socialSite) && address.startsWith(socialSite)))

/**
 * "https://bank.example:8443" of an address there; "" for any other kind of address, and for one such as
 * "https://bank.example@elsewhere.example", which seems to lead where it doesn't.
 */
export const originOf = (address: string) =>
  (/^https?:\/\/[^/?#@\\\s]+(?=[/?#]|$)/i.exec(address)?.[0] ?? '')
    .toLowerCase()
    .replace(/^(https:.*):443$|^(http:.*):80$/, '$1$2')
