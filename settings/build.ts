import { appKey, miniAppKey } from './sampleKeys.ts'

/** The settings of a build. Each one comes from an environment variable of the machine that builds. */
export type BuildSettings = {
  /** Name of the bank's environment; "sandbox" is the sandbox bank of this repository. */
  environment: string
  /** Build flavour: "consumer", "partner", "csr" and their variants. */
  flavour: string
  /** As users see it, such as "1.4.0". Newer scripts reach only the version that they were made for. */
  version: string
  /** Grows with each upload, since a store accepts each number only once. */
  buildNumber: string
  /** API base address. */
  WebServiceUrl: string
  SocketURL: string
  /** Base address of red-packet share links; empty where the environment has none. */
  RedPacketUrl: string
  /** Answers with the caller's public address as plain text. */
  ipEchoUrl: string
  /** Base address of the bank's pictures. */
  imageServer: string
  /** Four addresses of different operators whose answers contain the time, with blanks between them. */
  timeServers: string
  /** The app's page in the store of Android phones. */
  storeUrl: string
  /** The app's number in the store of iPhones, by which it finds a newer version of itself. */
  appStoreId: string
  /** The service that has newer scripts of the app. */
  updateUrl: string
  /** Beginning of the addresses of the bank's social network, which open in their own app. */
  socialSite: string
  /** Origins whose payment pages may report the result of a payment, with blanks between them. */
  gatewayOrigins: string
  /** The keys for maps on each kind of phone. Without one, the app draws a plain background instead. */
  mapKeyAndroid: string
  mapKeyIos: string
  /** Files for web pages that the bank writes: an address and, after a blank, its integrity digest. Empty for none. */
  landingStyle: string
  landingScript: string
  supportIcons: string
  /** The first two protect the checksum, the last two are key and vector of the field cipher. */
  sharedSecret1: string
  sharedSecret2: string
  sharedSecret3: string
  sharedSecret4: string
  /** For the app's own QR codes: 32 bytes as Base64, and a text of 24 bytes. */
  qrKey: string
  qrNonce: string
  /** The app's private key as PEM text. It decrypts what mini apps encrypt for the app. */
  privateKeyApp: string
  /** The public key, as PEM text, with which the app encrypts for the servers of mini apps. */
  miniAppPublicKey: string
  /** The app's own key for answers of the bank whose texts are all encrypted: 32 bytes as Base64. */
  privateKeyEcc: string
  customerGet: string
  customerPost: string
  agentsGet: string
  agentsPost: string
  csrGet: string
  csrPost: string
}

/** The settings for a sandbox bank at this address. Its secrets protect no real bank, so they may be public. */
const sandboxAt = (bank: string): BuildSettings => ({
  environment: 'sandbox',
  flavour: 'consumer',
  version: '1.0.0',
  buildNumber: '1',
  WebServiceUrl: `${bank}/api/`,
  SocketURL: bank,
  // The client on the same computer opens it.
  RedPacketUrl: `${bank.replace(/:\d+$/, ':8081')}/?link=reduvoviva://redpacket/`,
  ipEchoUrl: `${bank}/ip`,
  imageServer: bank,
  timeServers: Array(4).fill(bank).join(' '),
  storeUrl: `${bank}/store`,
  appStoreId: '',
  updateUrl: `${bank}/update`,
  socialSite: '',
  gatewayOrigins: '',
  mapKeyAndroid: '',
  mapKeyIos: '',
  landingStyle: '',
  landingScript: '',
  supportIcons: '',
  sharedSecret1: 'sandbox-checksum-one',
  sharedSecret2: 'sandbox-checksum-two',
  sharedSecret3: 'sandbox-field-cipher-key-32bytes',
  sharedSecret4: 'sandbox-vector16',
  qrKey: 'c2FuZGJveC1xci1rZXktb2YtdGhpcnR5LTItYnl0ZXM=',
  qrNonce: 'sandbox-qr-nonce-24bytes',
  privateKeyApp: appKey,
  miniAppPublicKey: miniAppKey,
  privateKeyEcc: 'c2FuZGJveC1lY2Mta2V5LW9mLXRoaXJ0eS10d28tYi4=',
  customerGet: 'Basic c2FuZGJveC1jdXN0b21lcjpnZXQ=',
  customerPost: 'Basic c2FuZGJveC1jdXN0b21lcjpwb3N0',
  agentsGet: 'Basic c2FuZGJveC1hZ2VudHM6Z2V0',
  agentsPost: 'Basic c2FuZGJveC1hZ2VudHM6cG9zdA==',
  csrGet: 'Basic c2FuZGJveC1jc3I6Z2V0',
  csrPost: 'Basic c2FuZGJveC1jc3I6cG9zdA==',
})

export const SANDBOX = sandboxAt('http://localhost:4600')

/** A bank needn't set these. */
const OPTIONAL = [
  'updateUrl',
  'socialSite',
  'gatewayOrigins',
  'mapKeyAndroid',
  'mapKeyIos',
  'landingStyle',
  'landingScript',
  'supportIcons',
  'privateKeyEcc',
]

/** "sharedSecret1" is read from BANK_SHARED_SECRET1, "WebServiceUrl" from BANK_WEB_SERVICE_URL. */
export const variableOf = (setting: string) =>
  'BANK_' +
  setting
    .replace(/URL$/, 'Url')
    .replace(/([a-z])([A-Z])/g, '$1_$2')
    .toUpperCase()

const isSecret = (name: string) => /^(sharedSecret|qr|privateKey|miniApp)|(Get|Post)$/.test(name)

/** Whether a value belongs to a real bank. A sandbox build doesn't protect it, and has a page for tests. */
const isOfRealBank = (name: string, value: string) => isSecret(name) || /https:/i.test(value)

/** Others in the same network can read what is sent to such an address, and fake its answers. */
export const isUnencrypted = (address: string) => /\b(http|ws):/i.test(address)

/** These may have unencrypted addresses, and no red packets. All other environments have real money. */
const FOR_TESTS = ['sandbox', 'dev', 'qa']

/** Builds for tests have a suffix. The maker's own demonstration builds contain "halvard". */
const FLAVOUR = /^(consumer|partner)(uat|preprod)?$|^csr(uat)?$|halvard/

/** Whether a setting is the "authorization" value of another flavour's app. */
function isOfOtherApp(name: string, flavour: string) {
  const [, users] = /^(customer|agents|csr)(Get|Post)$/.exec(name) ?? []
  const own = /^partner(uat|preprod)?$/.test(flavour) ? 'agents' : /^csr(uat)?$/.test(flavour) ? 'csr' : 'customer'
  return users !== undefined && users !== own
}

export function buildSettings(env: Record<string, string | undefined>): BuildSettings {
  const flavour = env.BANK_FLAVOUR || SANDBOX.flavour
  if (!FLAVOUR.test(flavour)) throw new Error(`BANK_FLAVOUR is consumer, partner or csr, not ${flavour}`)
  const environment = env.BANK_ENVIRONMENT || SANDBOX.environment
  // A real bank may also have an environment of this name, which needs its own values.
  const isStandIn = environment === SANDBOX.environment && !/https:/i.test(env.BANK_WEB_SERVICE_URL ?? '')
  // Phones reach the sandbox bank by this computer's address in their network.
  const sandbox = env.SANDBOX_URL ? sandboxAt(env.SANDBOX_URL) : SANDBOX
  const missing: string[] = []
  const entries = Object.entries(sandbox).map(([name, fallback]) => {
    const variable = variableOf(name)
    const given = env[variable]
    if (given && !env.BANK_ENVIRONMENT && isOfRealBank(name, given)) {
      throw new Error(`With ${variable}, this build needs BANK_ENVIRONMENT`)
    }
    if (isStandIn) return [name, given || fallback]
    if (given && isSecret(name) && given.trim() === fallback.trim()) {
      throw new Error(`${variable} is the sandbox's, which everybody can read`)
    }
    if (given && isUnencrypted(given) && !FOR_TESTS.includes(environment)) {
      throw new Error(`${variable} must be encrypted (https:)`)
    }
    if (isOfOtherApp(name, flavour)) return [name, '']
    const isOptional = OPTIONAL.includes(name) || (name === 'RedPacketUrl' && FOR_TESTS.includes(environment))
    if (!given && !isOptional) missing.push(variable)
    return [name, given ?? '']
  })
  if (missing.length > 0) throw new Error(`This build needs ${missing.join(', ')}`)
  return Object.fromEntries(entries)
}
