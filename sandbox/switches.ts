import { isRecord } from './records.ts'
import { unexpected } from './refusal.ts'

/** Settings that tests and testers may change. */
const first = {
  /** Seconds without a touch until a login ends. */
  sessionTimeout: 300,
  /** 0 ignores newer apps in the app store, 1 offers them, 2 requires them. */
  updatePolicy: 0,
  /** Whether a newer script of the app is available: "none", "optional" or "mandatory". */
  scriptUpdate: 'none',
  /** Whether the download of that script stops half-way, until this is turned off. */
  scriptStalls: false,
  /** For users whose language the bank doesn't offer. */
  defaultLanguage: 'en',
  /** The notice of the day: "none", "text" or "picture". */
  notice: 'none',
  /** Whether new users see a tour of the services. */
  walkthrough: false,
  /** Whether customers see all categories of services, not only the first one. */
  moreServices: false,
  /** Whether the bank lends money. Otherwise "Loan" is closed. */
  lendsMoney: true,
  /** Whether "Scan" opens the page for the national scheme's QR codes, or the one for the bank's own. */
  scansNationalScheme: true,
  /** A link on the login page, such as "PreLanguageScreen", "SignUpScreenV2" or "SignUpScreenV3?page_id=SGNV3". */
  loginLink: '',
  /** Whether the national scheme approves new customers at once. Otherwise they wait until this is turned on. */
  registersPayers: true,
  /** Whether the next device has to be confirmed with an OTP. */
  deviceOtp: false,
  /** Whether the account's state may open a dialog. */
  statusDialogs: false,
  /** Whether the bank's colours are a dark blue and orange. */
  blueTheme: false,
  /** Whether the answer to a payment contains the new balances. */
  sendsNewBalance: true,
  /** Whether red packets expire at once, and not after 48 hours. */
  packetsExpire: false,
  /** How answers to a POST are encrypted: "none", "right" or "damaged". The app must expect encrypted answers. */
  encryption: 'none',
  /** Whether requests for full KYC are approved. Otherwise they wait. */
  approvesKyc: false,
  /** Whether the bank's staff must approve onboarding forms. */
  makerChecker: false,
  /** Whether a new customer's registration by an agent is confirmed with an OTP. */
  onboardingOtp: false,
  /** Whether the advertisement is a placeholder of 999 bytes. */
  tinyPictures: false,
  /** Whether the passbook has a chart. */
  passbookChart: false,
  /** Whether two thousand more agents work in the town. */
  manyAgents: false,
}

export type Switches = typeof first

export const createSwitches = (): Switches => ({ ...first })

/** Checks names and types, since testers send the switches as JSON. */
export function changeSwitches(switches: Switches, changes: unknown) {
  for (const [name, value] of Object.entries(isRecord(changes) ? changes : {})) {
    if (!Object.hasOwn(first, name)) throw unexpected('7002', 'body', `names among ${Object.keys(first)}`, name)
    const kind = typeof first[name as keyof Switches]
    if (typeof value !== kind) throw unexpected('7002', name, `a ${kind}`, value)
  }
  Object.assign(switches, changes)
}
