import { xchacha20poly1305 } from '@noble/ciphers/chacha.js'
import { managedNonce } from '@noble/ciphers/utils.js'
import { firstSecrets } from '../sandbox/users.ts'

/** A screen that links may open. */
export type Screen = Readonly<{ screenName: string; params: Readonly<Record<string, string>> }>

type Login = Readonly<{ bank: string; flavour: string; phone: string; token: string; screen?: Screen; time?: Date }>

/**
 * The browser's storage after the client has restarted itself with a logged-in user: see `changeDirection` and
 * src/store/persistence.ts. `screen` is a link that home opens.
 */
export function storageInside({
  bank,
  flavour,
  phone,
  token,
  screen,
  time = new Date(),
}: Login): Record<string, string> {
  const addresses = `${bank}/api/ ${bank}`
  const entries = {
    'preference/PREF_FIRST_TIME': false,
    'preference/LOGINUSERNAME': phone,
    'preference/KEY_IS_APP_RESTARTED': { at: time.getTime(), isInside: true },
    'preference/KEY_REDIRECT_FROM_LINK': screen,
  }
  const key = crypto.getRandomValues(new Uint8Array(32))
  const settings = new TextEncoder().encode(JSON.stringify({ version: `1 ${addresses}`, entries }))
  return {
    startedAs: `${flavour} ${addresses}`,
    SETTINGS_KEY: Buffer.from(key).toString('hex'),
    sealed: Buffer.from(managedNonce(xchacha20poly1305)(key).encrypt(settings)).toString('base64'),
    ACCESS_TOKEN: token,
    PASSWORD: firstSecrets.password,
  }
}
