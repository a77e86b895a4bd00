import Constants from 'expo-constants'
import { Platform } from 'react-native'
import type { BuildSettings } from '../../../settings/build'
import { flavourRow } from '@/core/constants'
import { text } from '@/localisation/strings'

/** Addresses of one environment of the bank. */
type ServerEnvironment = Readonly<{ WebServiceUrl: string; SocketURL: string; RedPacketUrl?: string }>

const settings = Constants.expoConfig?.extra as BuildSettings

export const flavour = settings.flavour
const row = flavourRow(flavour)

/** The value for this kind of build: the first one for customers, the second one for agents and staff. */
export const forCustomer = <const Value>(customer: Value, partner: Value) =>
  row.family === 'Customer' ? customer : partner

/** The maker's own demonstration builds. */
export const isCorvanta = flavour.includes('halvard')

export const getEnv = () => settings.environment

const url: ServerEnvironment = {
  WebServiceUrl: settings.WebServiceUrl,
  SocketURL: settings.SocketURL,
  RedPacketUrl: settings.RedPacketUrl || undefined,
}

/** A build knows the addresses of its own environment only. */
const ApiUrls = {
  velmora: { [getEnv()]: url } as Readonly<Record<string, ServerEnvironment | undefined>>,
  basicToken: {
    customer: { get: settings.customerGet, post: settings.customerPost },
    agents: { get: settings.agentsGet, post: settings.agentsPost },
    csr: { get: settings.csrGet, post: settings.csrPost },
  },
}

export const AppConfig = {
  appName: isCorvanta ? 'Corvanta' : 'VLMPay',
  initialHomeRoute: 'DashboardScreen',
  homeScreenParams: {},
  key: settings.qrKey,
  nonce: settings.qrNonce,
  sharedSecret1: settings.sharedSecret1,
  sharedSecret2: settings.sharedSecret2,
  sharedSecret3: settings.sharedSecret3,
  sharedSecret4: settings.sharedSecret4,
  privateKeyApp: settings.privateKeyApp,
  miniAppPublicKey: settings.miniAppPublicKey,
  privateKeyEcc: settings.privateKeyEcc,
  accessChannel: 'CONSUMER_MOBILE_APP',
  /** Decimals of an amount, unless the bank configures another number. */
  precision: 2,
  currencyCode: text('common.currencyCode'),
  /** In mebibytes. */
  maxFileUploadSize: 2,
  onBoarding: [] as OnBoardingRule[],
  // No screen reads these: the start decides the first screen, and the bank the page length of each list.
  initialRoute: 'SplashScreen',
  perPagesArr: ['10', '20', '50', '100'],
  perPage: '10',
  isPerPage: true,
}

/** Moves fields of the request group `parentExternalId` into records of their own. */
type OnBoardingRule = { parentExternalId: string; replaceConfiguration: { to: string; from: string[] }[] }

export const BuildOptions = {
  url,
  withCache: false,
  enableLogger: __DEV__,
  skipLogin: false,
  showResetData: false,
  disableYellowBox: true,
  withSession: true,
  copyFCMToken: false,
  notificationIndication: true,
  cmsThemeSupport: true,
  cmsForm: { grouping: true },
  /** Rows that the app inserts into pages of the bank, unless they have such a field. */
  addOnPages: [
    {
      enabled: true,
      filter: { key: 'page_submit_configuration.page_submit_url', value: 'adapter/v1/login' },
      position: 0,
      configuration: { row: [{ input_type: 'language_select', options: { alignment: 'right' } }] },
    },
  ],
  // Nothing reads these: the user, the phone and the bank switch biometrics, voice search and encryption.
  skipBiometricLogin: false,
  enableVoiceSearch: false,
  withECC: false,
}

export const FILE_UPLOAD_SIZE = 1024 * 1024 * AppConfig.maxFileUploadSize

export const getAppName = () => AppConfig.appName + row.nameSuffix
export const getAppNameForDownloadTitle = () => AppConfig.appName + row.fileSuffix
export const getProfileType = () => row.profile

/** The build's own "authorization" value, for requests that need no logged-in user. */
export function getAuthorizationToken(kind = 'get') {
  const tokens: Readonly<Record<string, string | undefined>> = ApiUrls.basicToken[row.basicToken]
  return tokens[kind.toLowerCase()] ?? ''
}

/** This server answers with the caller's public IP address, as plain text. */
export const ipEchoUrl = settings.ipEchoUrl
export const { updateUrl } = settings
/** For browsers. Phones know the number of their build. */
export const givenBuildNumber = settings.buildNumber

/** The app's page in its store. The sandbox is in none of them. */
export const storeUrl =
  Platform.OS === 'ios' && settings.appStoreId
    ? `https://apps.apple.com/app/id${settings.appStoreId}`
    : settings.storeUrl
/** The key for the phone's map service. Without it, the app draws a plain map itself. */
export const mapKey = Platform.OS === 'ios' ? settings.mapKeyIos : settings.mapKeyAndroid
export const timeServers = settings.timeServers.split(' ')

/** Shown before the login. */
export const SplashScreenImage = () =>
  `${settings.imageServer}/images/${forCustomer('CA_SPLASHSCREEN', 'PA_SPLASHSCREEN')}.jpg`

/** Shown at the top of pages about red packets. */
export const RedPacketBannerImage = () => `${settings.imageServer}/images/Red_Packet_Theme.png`

/** Beginning of the addresses of the bank's social network. */
export const socialSite = settings.socialSite

export const gatewayOrigins = () => settings.gatewayOrigins.split(' ')

/** Files that the bank's HTML pages load from other servers: an address, a blank and its integrity digest. */
export const pageFiles = {
  landingStyle: settings.landingStyle,
  landingScript: settings.landingScript,
  supportIcons: settings.supportIcons,
}
