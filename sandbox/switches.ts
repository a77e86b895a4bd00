import { isRecord } from './records.ts'
import { unexpected } from './refusal.ts'

/** What whoever tries the app may turn, from a test or by hand. */
const first = {
  /** Seconds without a touch until a login ends. */
  sessionTimeout: 300,
  /** 0 never asks the app store for a newer app, 1 offers it, 2 insists. */
  updatePolicy: 0,
  /** Whether a newer script of the app waits: "none", "optional" or "mandatory". */
  scriptUpdate: 'none',
  /** Whether the download of that script stops half-way, until this is turned off. */
  scriptStalls: false,
  /** The language for those whose own the bank doesn't offer. */
  defaultLanguage: 'en',
  /** The notice of the day: "none", "text" or "picture". */
  notice: 'none',
  /** Whether new users are led over the services. */
  walkthrough: false,
  /** Whether customers see all categories of services, not only the first one. */
  moreServices: false,
  /** Whether the bank lends money; else "Loan" is closed. */
  lendsMoney: true,
  /** Whether "Scan" opens the page for the codes of the national scheme, and not that for the bank's own. */
  scansNationalScheme: true,
  /** What else the login page leads to, such as "PreLanguageScreen", "SignUpScreenV2" or "SignUpScreenV3?page_id=SGNV3". */
  loginLead: '',
  /** Whether the national scheme takes new customers at once; else they wait until this is turned on. */
  registersPayers: true,
  /** Whether the next device has to be confirmed by a code. */
  deviceCode: false,
  /** Whether the account's state may open a dialog of its own. */
  statusDialogs: false,
  /** Whether the bank's colours are a dark blue and orange. */
  blueTheme: false,
  /** Whether the answer to a payment says what is left. */
  tellsBalance: true,
  /** Whether red packets expire at once, in place of after 48 hours. */
  packetsExpire: false,
  /** How answers to a POST are encrypted: "none", "right", or "damaged" on their way. The app has to expect it. */
  encryption: 'none',
  /** Whether requests for full KYC are approved; else they wait. */
  approvesKyc: false,
  /** Whether somebody at the bank must agree to what an onboarding form says. */
  makerChecker: false,
  /** Whether a new customer's registration by an agent is confirmed with a code. */
  onboardingCode: false,
  /** Whether the advertisement is a placeholder of 999 bytes. */
  tinyPictures: false,
  /** Whether a chart stands above the passbook. */
  passbookChart: false,
  /** Whether two thousand more agents work in the town. */
  manyAgents: false,
}

export type Switches = typeof first

export const createSwitches = (): Switches => ({ ...first })

/** Those given by hand come as JSON. */
export function turn(switches: Switches, given: unknown) {
  for (const [name, value] of Object.entries(isRecord(given) ? given : {})) {
    if (!Object.hasOwn(first, name)) throw unexpected('7002', 'body', `names among ${Object.keys(first)}`, name)
    const kind = typeof first[name as keyof Switches]
    if (typeof value !== kind) throw unexpected('7002', name, `a ${kind}`, value)
  }
  Object.assign(switches, given)
}
