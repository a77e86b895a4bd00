import { ServiceUtilConstant } from '@/core/constants'
import { BuildOptions } from '@/platform/app/build'
import { deviceLanguage } from '@/platform/device/locale'

/**
 * One setting of the app.
 *
 * `lives` says where: sealed with the others, or with others that are no secret ("plain"); "alone" or with the "photo"
 * (sealed, too) or "open" (public), so that a changed flag never rewrites what is large; or in "memory" only. `until` says
 * when it is forgotten: at a logout, or when another user logs in. Without it, the setting is the app's own. Only one that
 * `mayBePushed` is changed by the bank's second channel.
 */
type Setting<Value> = {
  first: Value
  lives?: 'alone' | 'photo' | 'open' | 'plain' | 'memory'
  until?: 'logout' | 'otherUser'
  mayBePushed?: true
}

const own = <Value>(first: Value): Setting<Value> => ({ first })
/**
 * How the bank wants the app to work. Nothing that decides where a secret goes, how it is sent, whose login it is, which
 * screen opens, or how an amount is read.
 */
const configured = <Value>(first: Value): Setting<Value> => ({ first, mayBePushed: true })
/** No secret: a browser, which has no safe place for those, keeps it all the same. */
const plain = <Value>(first: Value): Setting<Value> => ({ first, lives: 'plain' })
const open = <Value>(first: Value): Setting<Value> => ({ first, lives: 'open' })
const perLogin = <Value>(first: Value): Setting<Value> => ({ first, until: 'logout' })
const inMemory = <Value>(first: Value): Setting<Value> => ({ first, lives: 'memory', until: 'logout' })
/** As the build says at each start. */
const perStart = <Value>(first: Value): Setting<Value> => ({ first, lives: 'memory' })
const ofUser = <Value>(first: Value): Setting<Value> => ({ first, until: 'otherUser' })
const largeOfUser = <Value>(first: Value): Setting<Value> => ({ ...ofUser(first), lives: 'alone' })
const ofPhoto = <Value>(first: Value): Setting<Value> => ({ ...ofUser(first), lives: 'photo' })

/** A first value of `null` holds a value of any kind. */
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
  /** The bank has others by now. */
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
  /** Until the next login, the bank still pushes to the phone what is for the last user. */
  KEY_IS_USER_FORGOTTEN: own(false),
  KEY_LastNotificationID: own(''),
  KEY_LAST_IN_APP_NOTIFICATION_TIME: plain(0),
  KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME: plain(0),
  KEY_WALK_THROUGH_SHOWN: plain(false),
  KEY_IS_INAPP_SHOWN: plain(false),
  KEY_IS_APP_RESTARTED: own(ANY),
  KEY_TEMP_ACCOUNT_DIALOG: own(ANY),
  KEY_UPDATE_KYC_DIALOG: own(ANY),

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
  // Changes are counted, because several screens may wait for them.
  Key_RefreshBalance: inMemory(0),
  Key_RefreshNotification: inMemory(0),
  Key_RefreshRecentTransaction: inMemory(0),
} satisfies { [Name in keyof typeof ServiceUtilConstant]?: Setting<unknown> }

export type SettingName = keyof typeof settings
export type SettingValue<Name extends SettingName> = (typeof settings)[Name]['first']

/** Settings by the key texts that the bank's server names, too; it may push keys of its own. */
export type Preferences = Readonly<Record<string, unknown>>

const byKey = new Map(
  (Object.keys(settings) as SettingName[]).map((name): [string, Setting<unknown>] => [keyOf(name), settings[name]]),
)

export function keyOf(name: SettingName): string {
  return ServiceUtilConstant[name]
}

export const firstPreferences: Preferences = Object.fromEntries([...byKey].map(([key, { first }]) => [key, first]))

/** Keys of the bank's own, such as the versions of what the app keeps, are no settings, and may all come. */
export const mayBePushed = (key: string) => !byKey.has(key) || byKey.get(key)?.mayBePushed === true

export const livesOf = (key: string) => byKey.get(key)?.lives ?? 'sealed'

/** How the bank writes them. */
const flags = new Map<unknown, boolean>([
  ['true', true],
  ['1', true],
  [1, true],
  ['false', false],
  ['0', false],
  [0, false],
])

/** The value as its setting holds it. Numbers and flags may come as texts; any other kind gives the first value. */
export function readSetting(key: string, value: unknown): unknown {
  const first = byKey.get(key)?.first ?? null
  if (first === null) return value ?? null
  if (typeof first === 'number' && typeof value === 'string' && value.trim() && !isNaN(Number(value)))
    return Number(value)
  if (typeof first === 'boolean' && flags.has(value)) return flags.get(value)
  const isSameKind = value !== null && typeof value === typeof first && Array.isArray(value) === Array.isArray(first)
  return isSameKind ? value : first
}

/** Keeps what outlives a logout, or what outlives the user. */
export function forget(preferences: Preferences, when: 'logout' | 'otherUser'): Preferences {
  const isOver = (key: string) => {
    const until = byKey.get(key)?.until
    return until !== undefined && (until === 'logout' || when === 'otherUser')
  }
  return Object.fromEntries(
    Object.entries(preferences).map(([key, value]) => [key, isOver(key) ? firstPreferences[key] : value]),
  )
}
