import { biometricMessage } from '@/core/secrets/biometrics'
import { asText, parseIntVal } from '@/core/values/convert'
import * as fonts from '@/core/theme/fonts'
import * as amount from '@/core/money/amount'
import type { Amount } from '@/core/money/amount'
import * as amounts from '@/core/money/amounts'
import type { MoneyStyle } from '@/core/money/amounts'
import * as user from '@/core/records/user'
import { localCurrency } from '@/core/text/currencyNames'
import { isEmpty } from '@/core/values/validators'
import { amountToWord as toWords } from '@/core/money/words'
import { wordsOf } from '@/localisation/localised'
import { strings, text } from '@/localisation/strings'
import { AppConfig, flavour } from '@/platform/app/build'
import { deviceOs } from '@/platform/device/deviceInfo'
import { AppCache } from './preferences'
import { getState } from './container'

// The functions of the core, called with the app's settings.

export const getUserType = () => user.getUserType(flavour, AppCache.get('Key_Agent_UserCategory'))
/** @public */
export const getUserDetail = () => user.getUserDetail(getState().preference)
export const getFonts = () => fonts.getFonts(strings.getLanguage(), AppCache.get('KEY_FONT_JSON'))
export const getCurrentTimebaseWord = () => text(user.greetingKey(new Date().getHours()))
/** Names of the profile fields in the bank's user data. */
export const getUserParams = (): Readonly<Record<string, string>> =>
  Object.fromEntries(
    Object.entries(AppCache.get('KEY_USER_BINDING_FIELDS'))
      .filter(([, name]) => !isEmpty(name))
      .map(([key, name]) => [key, asText(name).trim()]),
  )
export const disableBiometric = () => AppCache.set({ KEY_Fingerprint: false })

export function getBioMetricErrorMessage(error: unknown) {
  const message = biometricMessage(deviceOs(), error)
  if (!message) return ''
  return 'plain' in message ? message.plain : text(message.key, message.values)
}

export function getPrecision() {
  const precision = AppCache.get('Key_Precision')
  return isEmpty(precision) ? AppConfig.precision : parseIntVal(precision)
}

export function getCurrencyCode(isBracketed = false) {
  const code = AppCache.get('Key_CurrecyCode')
  if (isEmpty(code)) return text('common.currencyCode')
  return isBracketed ? `(${code})` : code
}

/** How amounts may write the currency. An amount in another one can't be read. */
function currencies() {
  const own = [getCurrencyCode(), text('common.currencyCode')]
  const isLocal = localCurrency.some((name) => own.includes(name))
  // "Ks" has to be tried before "K".
  return isLocal ? [...localCurrency, ...own] : own
}
const format = ({ currencySymbol }: { currencySymbol?: string }) => ({
  precision: getPrecision(),
  currencySymbol: currencySymbol ?? getCurrencyCode(),
  currencies: currencies(),
})
type Unformatted<Options> = Omit<Options, 'precision' | 'currencySymbol' | 'currencies'> & { currencySymbol?: string }
type Balance<Name extends 'extractBalance' | 'extractTotalBalance' | 'extractUserAccountBalance'> = Unformatted<
  Parameters<(typeof amounts)[Name]>[0]
>

export const readAmount = (value: unknown) => amount.readAmount(value, currencies())
export const readCharge = (value: unknown) => amount.readCharge(value, currencies())
export const heldAmount = (text: string) => amount.heldAmount(text, currencies())
export const typedAmount = (typed: string) => amount.typedAmount(typed, currencies())
export const formatNumber = (read: Amount) => amounts.formatNumber(read, getPrecision())
/** Writes an amount with sign, commas and currency, according to `style`. */
export const money = (read: Amount, style: MoneyStyle = {}) =>
  amounts.money(read, style, { currency: getCurrencyCode(style.code === 'bracketed'), precision: getPrecision() })
/** Writes an amount from the bank. A missing one is 0, and one that can't be read stays as it is. */
export function moneyText(value: unknown, style?: MoneyStyle) {
  const read = readCharge(value)
  return read ? money(read, style) : wordsOf(value)
}
export const amountToWord = (read: Amount) => toWords(read, strings.getLanguage(), getPrecision())
export const extractBalance = (options: Balance<'extractBalance'>) =>
  amounts.extractBalance({ ...options, ...format(options) })
export const extractTotalBalance = (options: Balance<'extractTotalBalance'>) =>
  amounts.extractTotalBalance({ ...options, ...format(options) })
export const extractUserAccountBalance = (options: Balance<'extractUserAccountBalance'>) =>
  amounts.extractUserAccountBalance({ ...options, ...format(options) })
