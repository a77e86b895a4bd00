import { appKey, miniAppKey } from './sampleKeys.ts'

/** What a build is made for. Every value comes from an environment variable of the machine that builds. */
export type BuildSettings = {
  /** Name of the bank's environment; "sandbox" is the stand-in of this repository. */
  environment: string
  /** Build flavour: "consumer", "partner", "csr" and their variants. */
  flavour: string
  /** As users see it, such as "1.4.0". Newer scripts reach only the version that they were made for. */
  version: string
  /** Counts the uploads: a store takes each number once. */
  buildNumber: string
  /** API base address. */
  WebServiceUrl: string
  SocketURL: string
  /** Base address of red-packet share links; empty where the environment has none. */
  RedPacketUrl: string
  /** Answers the caller's public address as plain text. */
  ipEchoUrl: string
  /** Base address of the bank's pictures. */
  imageServer: string
  /** Addresses whose answers tell the time, with blanks between them. */
  timeServers: string
  /** The app's page in the store of Android phones. */
  storeUrl: string
  /** The app's number in the store of iPhones, by which it finds a newer version of itself. */
  appStoreId: string
  /** The service that has newer scripts of the app. */
  updateUrl: string
  /** Beginning of the addresses of the bank's social network, which open in their own app. */
  socialSite: string
  /** Where other companies' payment pages may say how a payment went: origins with blanks between them. */
  gatewayOrigins: string
  /** What the maps of each kind of phone are asked with. Without one, the app draws a plain background in their place. */
  mapKeyAndroid: string
  mapKeyIos: string
  /** What written web pages load: an address and, after a blank, its integrity digest. Empty means not loaded. */
  landingStyle: string
  landingScript: string
  supportIcons: string
  /** The first two protect the checksum, the last two are key and vector of the field cipher. */
  sharedSecret1: string
  sharedSecret2: string
  sharedSecret3: string
  sharedSecret4: string
  /** Of the app's own QR codes: 32 bytes as Base64, and a text of 24 bytes. */
  qrKey: string
  qrNonce: string
  /** The app's private key as PEM text. It opens what mini apps encrypt for the app. */
  privateKeyApp: string
  /** The public key, as PEM text, by which the app encrypts for the servers of mini apps. */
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

/** Values of the sandbox bank at an address. They open nothing but the stand-in, so they may stand here. */
const sandboxAt = (bank: string): BuildSettings => ({
  environment: 'sandbox',
  flavour: 'consumer',
  version: '1.0.0',
  buildNumber: '1',
  WebServiceUrl: `${bank}/api/`,
  SocketURL: bank,
  // The client that stands beside the bank opens it.
  RedPacketUrl: `${bank.replace(/:\d+$/, ':8081')}/?link=reduvoviva://redpacket/`,
  ipEchoUrl: `${bank}/ip`,
  imageServer: bank,
  timeServers: `${bank} ${bank}`,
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

/** A bank may do without these. */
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

/** The sandbox keeps no secret safe, and shows a page for trying things out. */
const isOfRealBank = (name: string, value: string) => isSecret(name) || /https:/i.test(value)

/** Anybody in the same network reads what goes to such an address, and may answer in its place. */
export const isUnencrypted = (address: string) => /\b(http|ws):/i.test(address)

/** Here an address may be unencrypted, and red packets may be missing. All other environments hold real money. */
const FOR_TESTS = ['sandbox', 'dev', 'qa']

/** Builds for tests have an ending. The maker's own demonstration builds have a name within theirs. */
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
  // The bank has an environment of this name, too, and needs values of its own there.
  const isStandIn = environment === SANDBOX.environment && !/https:/i.test(env.BANK_WEB_SERVICE_URL ?? '')
  // Phones reach the sandbox bank by this computer's address in their network.
  const sandbox = env.SANDBOX_URL ? sandboxAt(env.SANDBOX_URL) : SANDBOX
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
    if (given || isOptional) return [name, given ?? '']
    throw new Error(`This build needs ${variable}`)
  })
  return Object.fromEntries(entries)
}
