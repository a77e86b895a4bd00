import { ServiceUtilConstant } from '@/core/constants'
import { BuildOptions } from '@/platform/app/build'
import { deviceLanguage } from '@/platform/device/locale'

/**
 * One setting of the app.
 *
 * `storage` says where it is stored. The default is one encrypted part, and "plain" is an unencrypted one. Large
 * settings have their own part, so that a changed flag doesn't rewrite them: "alone" or "photo" (encrypted), or "open"
 * (unencrypted). "memory" isn't stored.
 *
 * `until` says when it is reset: at a logout, or when another user logs in. Without it, the setting stays.
 *
 * `mayBePushed` allows the bank to change it on `ActivitySocket`.
 */
type Setting<Value> = {
  first: Value
  storage?: 'alone' | 'photo' | 'open' | 'plain' | 'memory'
  until?: 'logout' | 'otherUser'
  mayBePushed?: true
}

const own = <Value>(first: Value): Setting<Value> => ({ first })
/**
 * The bank may push these settings. None of them may decide where or how a secret is sent, who is logged in, which
 * screen opens, or how an amount is read.
 */
const configured = <Value>(first: Value): Setting<Value> => ({ first, mayBePushed: true })
/** No secret, so browsers store it, too. They have no safe place for secrets. */
const plain = <Value>(first: Value): Setting<Value> => ({ first, storage: 'plain' })
const open = <Value>(first: Value): Setting<Value> => ({ first, storage: 'open' })
const perLogin = <Value>(first: Value): Setting<Value> => ({ first, until: 'logout' })
const inMemory = <Value>(first: Value): Setting<Value> => ({ first, storage: 'memory', until: 'logout' })
/** Has the build's value again at each start. */
const perStart = <Value>(first: Value): Setting<Value> => ({ first, storage: 'memory' })
const ofUser = <Value>(first: Value): Setting<Value> => ({ first, until: 'otherUser' })
const largeOfUser = <Value>(first: Value): Setting<Value> => ({ ...ofUser(first), storage: 'alone' })
const ofPhoto = <Value>(first: Value): Setting<Value> => ({ ...ofUser(first), storage: 'photo' })

/** With `null` as its default, a setting accepts any value. */
const ANY: unknown = null

export const settings = {
  KEY_WebServiceUrl: perStart(BuildOptions.url.WebServiceUrl),
  KEY_WebSocketUrl: perStart(BuildOptions.url.SocketURL),
  KEY_XSRF: own(''),
  KEY_MASK_REQUEST_PARAM: own<readonly string[]>([]),
  DIGITAL_SIGNATURE_ENABLE: configured(false),
  ECC_SPLITTER_REQUEST: configured('%!~'),
  ECC_SPLITTER_RESPONSE: configured('%!~'),
  ECC_ENABLE: configured(false),
  ECC_ENABLE_REQUEST: configured(false),
  ECC_ENABLE_RESPONSE: configured(false),

  KEY_Session_Timeout: own(300),
  KEY_IsLogin: inMemory(false),
  KEY_LoginType: own(0),
  KEY_Access_Expiration: own(0),
  KEY_Fingerprint: ofUser(false),
  KEY_GET_USER_ACCOUNT_ALWAYS: configured(1),
  KEY_LAST_GETUSERDETAIL_TIME: ofUser(0),
  KEY_LAST_GETUSERDETAIL_DATA: largeOfUser(ANY),
  CurrentStateExternalId: perLogin(''),
  KEY_UserEntityID: ofUser(''),
  Key_Agent_UserCategory: ofUser(''),
  Key_Permission: plain<Readonly<Record<string, unknown>>>({}),
  LOGINUSERNAME: ofUser(''),
  Key_Temp_Username: perLogin(''),

  KEY_Locale: plain(deviceLanguage()),
  KEY_LOCALE_RTL_LTR_SWITCH: plain(false),
  KEY_PRE_LOGIN_LANGUAGE_CHANGE: plain(false),
  KEY_LANGUAGES: open<readonly unknown[]>([]),
  KEY_LANGUAGES_JSON: open<Readonly<Record<string, Readonly<Record<string, string>>>>>({}),
  KEY_Theme: plain('lightTheme'),
  KEY_ThemeType: plain('theme1'),
  KEY_THEME_JSON: open<readonly unknown[]>([]),
  /** The bank has changed the themes since they were stored. */
  KEY_IS_THEME_OLD: plain(false),
  KEY_FONT_JSON: plain<Readonly<Record<string, string>>>({}),
  Key_CurrecyCode: own(''),
  Key_Precision: own(ANY),

  KEY_PREF_FIRST_TIME: plain(true),
  KEY_CHECK_FOR_APP_UPDATE: configured(1),
  KEY_SITE_SETTING_VERSION: own(0),
  KEY_MR_VERSION: configured(ANY),
  KEY_APP_BUILD_VERSION: plain(''),
  KEY_IS_AD_BANNER_SHOW: plain(false),
  KEY_REDIRECT_TO_NOTIFICATION: ofUser(ANY),
  KEY_REDIRECT_FROM_LINK: own(ANY),
  /** True until the next login. The bank may still push messages for the last user to this phone. */
  KEY_IS_USER_FORGOTTEN: own(false),
  KEY_LastNotificationID: own(''),
  KEY_LAST_IN_APP_NOTIFICATION_TIME: plain(0),
  KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME: plain(0),
  KEY_WALK_THROUGH_SHOWN: plain(false),
  KEY_IS_INAPP_SHOWN: plain(false),
  KEY_IS_APP_RESTARTED: own(ANY),
  /** What the user had typed at the login before a new language restarted the app. */
  KEY_TYPED_USERNAME: own(''),
  KEY_TEMP_ACCOUNT_DIALOG: own(ANY),
  KEY_UPDATE_KYC_DIALOG: own(ANY),
  /** Which of these two rules the user has seen. */
  KEY_SHOWN_ADVICE: perLogin(''),

  FIRSTNAME: ofUser(''),
  Referral: ofUser(''),
  MIDDLENAME: ofUser(''),
  LASTNAME: ofUser(''),
  ADDRESSLINE1: ofUser(''),
  ADDRESSLINE2: ofUser(''),
  Email: ofUser(''),
  MOBILENO: ofUser(''),
  JOIN_DATE: ofUser(''),
  IS_ACTIVE: ofUser(ANY),
  KEY_USER_AVATAR: ofPhoto('AVATAR_07'),
  KEY_PROFILE_PIC: ofPhoto(''),
  KEY_USER_BINDING_FIELDS: own<Readonly<Record<string, string>>>({
    fullname: 'FULL_NAME_IN_ENGLISH',
    mobile: 'MOBILE',
    photo: 'DISPLAY_PHOTOGRAPH',
    email: 'EMAIL_ID',
  }),
  KEY_KYC_LEVEL: ofUser(''),
  KEY_MMQR_TERMS_CONDITION_CONSENT_REGISTRATION_STATUS: ofUser(0),
  KEY_MERCHANTREGISTRATIONSTATUS: ofUser(''),

  Key_Latitude: own(ANY),
  Key_Longitude: own(ANY),
  Key_FromToWalletData: inMemory(ANY),
  // These count changes, because several screens react to each of them.
  Key_RefreshBalance: inMemory(0),
  Key_RefreshNotification: inMemory(0),
  Key_RefreshRecentTransaction: inMemory(0),
} satisfies { [Name in keyof typeof ServiceUtilConstant]?: Setting<unknown> }

export type SettingName = keyof typeof settings
export type SettingValue<Name extends SettingName> = (typeof settings)[Name]['first']

/** Settings by their stored keys, which the bank's server also uses. It may push other keys, too. */
export type Preferences = Readonly<Record<string, unknown>>

const byKey = new Map(
  (Object.keys(settings) as SettingName[]).map((name): [string, Setting<unknown>] => [keyOf(name), settings[name]]),
)

export function keyOf(name: SettingName): string {
  return ServiceUtilConstant[name]
}

export const firstPreferences: Preferences = Object.fromEntries([...byKey].map(([key, { first }]) => [key, first]))

export const mayBePushed = (key: string) => byKey.get(key)?.mayBePushed === true

/**
 * The bank's other keys are no secret. Browsers have to keep them, too: they keep the bank's texts and colours, and only
 * these versions show that the bank has changed them since.
 */
export function storageOf(key: string) {
  const setting = byKey.get(key)
  return setting ? (setting.storage ?? 'sealed') : 'plain'
}

/** How the bank writes flags. */
const flags = new Map<unknown, boolean>([
  ['true', true],
  ['1', true],
  [1, true],
  ['false', false],
  ['0', false],
  [0, false],
])

/** Converts a value to the type of its setting. Numbers and flags may be texts. Other types give the default. */
export function readSetting(key: string, value: unknown): unknown {
  const first = byKey.get(key)?.first ?? null
  if (first === null) return value ?? null
  if (typeof first === 'number' && typeof value === 'string' && value.trim() && !isNaN(Number(value)))
    return Number(value)
  if (typeof first === 'boolean' && flags.has(value)) return flags.get(value)
  const isSameKind = value !== null && typeof value === typeof first && Array.isArray(value) === Array.isArray(first)
  return isSameKind ? value : first
}

/** Resets the settings that end with the login, or all that belong to the user. */
export function forget(preferences: Preferences, when: 'logout' | 'otherUser'): Preferences {
  const mustReset = (key: string) => {
    const until = byKey.get(key)?.until
    return until !== undefined && (until === 'logout' || when === 'otherUser')
  }
  return Object.fromEntries(
    Object.entries(preferences).map(([key, value]) => [key, mustReset(key) ? firstPreferences[key] : value]),
  )
}
