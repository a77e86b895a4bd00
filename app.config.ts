import { relative } from 'node:path'
import type { ExpoConfig } from 'expo/config'
import { checkPurpose } from './native/purpose.ts'
import { buildSettings, isUnencrypted } from './settings/build.ts'

const settings = buildSettings(process.env)
const { flavour, version, buildNumber, updateUrl } = settings
const purpose = `${settings.environment}, ${flavour} ${version} (${buildNumber})`
checkPurpose(purpose)

const versionCode = Number(buildNumber)
if (!Number.isInteger(versionCode)) throw new Error('BANK_BUILD_NUMBER must be a whole number.')

/** Name and pictures of each app, by the start of its flavour. Phones cut names of more than about 12 letters. */
const looks = {
  consumer: { name: 'VLMPay', picture: 'customer', ground: '#DB0082', splash: '#DB0082' },
  partner: { name: 'VLMPay Agent', picture: 'agent', ground: '#3C8122', splash: '#65B448' },
  csr: { name: 'VLMPay Csr', picture: 'staff', ground: '#3C8122', splash: '#65B448' },
}
const [, look] = Object.entries(looks).find(([beginning]) => flavour.startsWith(beginning)) ?? []
/** All others are the maker's own demonstration builds. */
const { name, picture, ground, splash } = look ?? { ...looks.partner, name: 'Corvanta' }
const sign = `./native/launcher/${picture}-sign.png`
const isCustomer = look === looks.consumer
const id = `com.vlmpay.${flavour.replace(/[^a-z]/g, '')}`

/** Files that a build for phones needs: the certificate for newer scripts, and the accounts for push messages. */
const { UPDATE_CERTIFICATE, GOOGLE_SERVICES, GOOGLE_SERVICES_IOS } = process.env

/** Only a test bank may have unencrypted addresses. */
const isEncrypted = ![settings.WebServiceUrl, settings.SocketURL].some(isUnencrypted)

/** The reasons in the phone's own questions for permissions. Several packages use them. */
const cameraPermission = 'The camera scans QR codes and takes photos of your documents.'
const photosPermission = 'Choose pictures of your documents and QR codes.'

const config: ExpoConfig = {
  name,
  slug: 'mobile-money',
  scheme: 'reduvoviva',
  version,
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: `./native/launcher/${picture}.png`,
  platforms: ['android', 'ios', 'web'],
  web: { bundler: 'metro', output: 'single' },
  android: {
    package: id,
    versionCode,
    adaptiveIcon: { foregroundImage: sign, monochromeImage: sign, backgroundColor: ground },
    googleServicesFile: GOOGLE_SERVICES || undefined,
    // A backup would contain cookies of mini apps and photos of documents. The bank has all important data.
    allowBackup: false,
    // Packages request these, but the app only adds pictures, opens single ones and reads contacts.
    blockedPermissions: [
      'READ_EXTERNAL_STORAGE',
      'READ_MEDIA_IMAGES',
      'READ_MEDIA_VISUAL_USER_SELECTED',
      'SYSTEM_ALERT_WINDOW',
      'WRITE_CONTACTS',
    ].map((permission) => `android.permission.${permission}`),
  },
  ios: {
    bundleIdentifier: id,
    buildNumber,
    googleServicesFile: GOOGLE_SERVICES_IOS || undefined,
    supportsTablet: true,
    requireFullScreen: true,
    infoPlist: {
      // The app finds a newer version of itself by these. Without the country, it would search the store of the US.
      AppStoreID: settings.appStoreId,
      AppStoreCountry: 'mm',
      // The user finds saved receipts among their files.
      UIFileSharingEnabled: true,
      LSSupportsOpeningDocumentsInPlace: true,
      // Otherwise, iPhones refuse all unencrypted requests, except in the same network.
      ...(!isEncrypted && { NSAppTransportSecurity: { NSAllowsArbitraryLoads: true } }),
      // On tablets, some screens may rotate.
      'UISupportedInterfaceOrientations~ipad': [
        'Portrait',
        'PortraitUpsideDown',
        'LandscapeLeft',
        'LandscapeRight',
      ].map((way) => `UIInterfaceOrientation${way}`),
    },
  },
  runtimeVersion: { policy: 'appVersion' },
  // The app's own modules, in the languages of both phones.
  experiments: { inlineModules: { watchedDirectories: ['native/modules'] } },
  // The app itself checks for newer scripts. It runs only signed ones.
  updates: UPDATE_CERTIFICATE
    ? {
        url: updateUrl,
        checkAutomatically: 'NEVER',
        codeSigningCertificate: relative('.', UPDATE_CERTIFICATE),
        codeSigningMetadata: { alg: 'rsa-v1_5-sha256', keyid: 'main' },
      }
    : { enabled: false },
  plugins: [
    ['expo-localization', { supportsRTL: true }],
    [
      'expo-notifications',
      {
        icon: `./src/assets/drawables/${isCustomer ? 'ic_notif_CA' : 'ic_notif_PA'}.png`,
        color: isCustomer ? '#EC008C' : '#418B25',
        defaultChannel: 'general_notifications_channelId',
      },
    ],
    [
      'expo-camera',
      {
        cameraPermission,
        microphonePermission: false,
        recordAudioAndroid: false,
      },
    ],
    ['expo-image-picker', { cameraPermission, photosPermission, microphonePermission: false }],
    ['expo-contacts', { contactsPermission: 'Choose from your contacts whom to send money to.' }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: 'Your location shows agents and merchants near you.',
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
        locationFullAccuracyPermission: false,
      },
    ],
    [
      'expo-media-library',
      {
        photosPermission,
        savePhotosPermission: 'Add receipts that you share to your photos.',
        granularPermissions: [],
      },
    ],
    ['expo-local-authentication', { faceIDPermission: 'Log in and confirm payments with your face.' }],
    'expo-secure-store',
    [
      'react-native-maps',
      {
        androidGoogleMapsApiKey: settings.mapKeyAndroid || undefined,
        iosGoogleMapsApiKey: settings.mapKeyIos || undefined,
      },
    ],
    ['expo-splash-screen', { image: sign, imageWidth: 200, backgroundColor: splash }],
    ...(GOOGLE_SERVICES_IOS ? ['@react-native-firebase/app'] : []),
    ['./native/plugin.ts', { purpose, isEncrypted, hasFirebase: Boolean(GOOGLE_SERVICES_IOS) }],
  ],
  // The app doesn't use Expo Router. Without this folder, Expo reports at each start that it takes src/app for one.
  extra: { ...settings, router: { root: 'src/app' } },
}

export default config
