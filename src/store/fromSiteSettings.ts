import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { readText } from '@/core/values/readers'
import { isRecord, overlay, parseArray, readOwn } from '@/core/values/objects'
import { deviceOs } from '@/platform/device/deviceInfo'
import type { AppCache } from './preferences'
import type { SettingName } from './settings'

type Condition = (value: unknown, settings: unknown) => boolean

const isFilled: Condition = (value) => isRecord(value) && Object.keys(value).length > 0
const isGiven: Condition = (value) => value !== undefined && value !== null
const isText: Condition = (value) => !isEmpty(value)
/** Met if the record at `path` has entries. If the value itself is missing, the setting gets its default. */
const beside =
  (path: string): Condition =>
  (_value, settings) =>
    isFilled(getValueUsingKey(path, settings), settings)

/** The bank sends names as a list, or as one text with commas. */
const readNames = (value: unknown) => {
  if (isEmpty(value)) return undefined
  const texts = parseArray(value).flatMap((names) => readText(names)?.split(',') ?? [])
  return texts.map((name) => name.trim()).filter(Boolean)
}
/** A value without any name is an error of the bank, and the last names stay. Only an empty list is valid. */
const areNames: Condition = (value, settings) =>
  beside(SITE)(value, settings) && (readNames(value)?.length !== 0 || (Array.isArray(value) && value.length === 0))

/** If the condition isn't met, the setting stays as it is. */
type Row = Readonly<{
  path: string
  preference: SettingName
  condition: Condition
  convert?: (value: unknown) => unknown
}>

const SITE = 'siteSetting'
const APP = `${SITE}.appConfig`
const OPTIONS = `${SITE}.extraOptions`

const rows = (os: string): readonly Row[] => [
  { path: 'currency.currencyCode', preference: 'Key_CurrecyCode', condition: beside('currency') },
  { path: 'currency.decimalPlace', preference: 'Key_Precision', condition: beside('currency') },
  { path: `${APP}.sessionTimeout`, preference: 'KEY_Session_Timeout', condition: beside(APP) },
  { path: `${APP}.checkForUpdate.${os}`, preference: 'KEY_CHECK_FOR_APP_UPDATE', condition: beside(APP) },
  {
    path: `${APP}.getUserAccountApiAlways`,
    preference: 'KEY_GET_USER_ACCOUNT_ALWAYS',
    condition: isGiven,
    convert: Number, // the bank also writes false
  },
  {
    path: `${SITE}.bffConfigModule.maskRequestParam`,
    preference: 'KEY_MASK_REQUEST_PARAM',
    condition: areNames,
    convert: readNames,
  },
  { path: `${OPTIONS}.showTempAccDialog`, preference: 'KEY_TEMP_ACCOUNT_DIALOG', condition: isFilled },
  { path: `${OPTIONS}.showUpdateKYCDialog`, preference: 'KEY_UPDATE_KYC_DIALOG', condition: isFilled },
  {
    path: 'drawer.layout_data.page_field_configuration.header_field_configuration.userParameterBinding',
    preference: 'KEY_USER_BINDING_FIELDS',
    condition: isText,
  },
]

/** The app's settings in the bank's answer. */
export function fromSiteSettings(data: unknown, os = deviceOs().toLowerCase()): Parameters<typeof AppCache.set>[0] {
  const currencies = parseArray(getValueUsingKey(`${SITE}.currencyList`, data))
  const currency = currencies.findLast((one) => Number(readOwn(one, 'isDefault')) === 1)
  const settings = overlay(data, { currency })
  return Object.fromEntries(
    rows(os)
      .map(({ path, ...row }) => ({ ...row, value: getValueUsingKey(path, settings) }))
      .filter(({ condition, value }) => condition(value, settings))
      .map(({ preference, value, convert = (same) => same }) => [preference, convert(value)]),
  )
}
