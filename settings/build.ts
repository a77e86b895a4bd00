/** What a build is made for. Every value comes from an environment variable of the machine that builds. */
export type BuildSettings = {
  /** Name of the bank's environment; "sandbox" is the stand-in of this repository. */
  environment: string
  /** Build flavour: "consumer", "partner", "csr" and their variants. */
  flavour: string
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
  /** The app's page in its store. */
  storeUrl: string
  /** The service that has newer scripts of the app. */
  updateUrl: string
  /** Beginning of the addresses of the bank's social network, which open in their own app. */
  socialSite: string
  /** Where other companies' payment pages may say how a payment went: origins with blanks between them. */
  gatewayOrigins: string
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
  /** The app's private key as PEM text. */
  privateKeyApp: string
  customerGet: string
  customerPost: string
  agentsGet: string
  agentsPost: string
  csrGet: string
  csrPost: string
}

/** Values of the sandbox bank. They open nothing but the stand-in, so they may stand here. */
export const SANDBOX: BuildSettings = {
  environment: 'sandbox',
  flavour: 'consumer',
  WebServiceUrl: 'http://localhost:4600/api/',
  SocketURL: 'http://localhost:4600',
  RedPacketUrl: '',
  ipEchoUrl: 'http://localhost:4600/ip',
  imageServer: 'http://localhost:4600',
  timeServers: 'http://localhost:4600 http://127.0.0.1:4600',
  storeUrl: 'http://localhost:4600/store',
  updateUrl: 'http://localhost:4600/update',
  socialSite: '',
  gatewayOrigins: '',
  landingStyle: '',
  landingScript: '',
  supportIcons: '',
  sharedSecret1: 'sandbox-checksum-one',
  sharedSecret2: 'sandbox-checksum-two',
  sharedSecret3: 'sandbox-field-cipher-key-32bytes',
  sharedSecret4: 'sandbox-vector16',
  qrKey: 'c2FuZGJveC1xci1rZXktb2YtdGhpcnR5LTItYnl0ZXM=',
  qrNonce: 'sandbox-qr-nonce-24bytes',
  privateKeyApp: '',
  customerGet: 'Basic c2FuZGJveC1jdXN0b21lcjpnZXQ=',
  customerPost: 'Basic c2FuZGJveC1jdXN0b21lcjpwb3N0',
  agentsGet: 'Basic c2FuZGJveC1hZ2VudHM6Z2V0',
  agentsPost: 'Basic c2FuZGJveC1hZ2VudHM6cG9zdA==',
  csrGet: 'Basic c2FuZGJveC1jc3I6Z2V0',
  csrPost: 'Basic c2FuZGJveC1jc3I6cG9zdA==',
}

/** A bank may do without these. */
const OPTIONAL = ['updateUrl', 'socialSite', 'gatewayOrigins', 'landingStyle', 'landingScript', 'supportIcons']

/** "sharedSecret1" is read from BANK_SHARED_SECRET1, "WebServiceUrl" from BANK_WEB_SERVICE_URL. */
export const variableOf = (setting: string) =>
  'BANK_' +
  setting
    .replace(/URL$/, 'Url')
    .replace(/([a-z])([A-Z])/g, '$1_$2')
    .toUpperCase()

export function buildSettings(env: Record<string, string | undefined>): BuildSettings {
  const isSandbox = (env.BANK_ENVIRONMENT || SANDBOX.environment) === SANDBOX.environment
  const entries = Object.entries(SANDBOX).map(([name, fallback]) => {
    const given = env[variableOf(name)]
    if (given) return [name, given]
    const isWithoutRedPackets = name === 'RedPacketUrl' && ['dev', 'qa'].includes(env.BANK_ENVIRONMENT ?? '')
    if (isSandbox) return [name, fallback]
    if (isWithoutRedPackets || OPTIONAL.includes(name)) return [name, '']
    throw new Error(`This build needs ${variableOf(name)}`)
  })
  return Object.fromEntries(entries)
}
