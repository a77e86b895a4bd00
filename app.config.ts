import type { ExpoConfig } from 'expo/config'
import { buildSettings } from './settings/build.ts'

const settings = buildSettings(process.env)
const { flavour, updateUrl } = settings
const isCustomer = flavour.startsWith('consumer')
const id = `com.vlmpay.${flavour.replace(/[^a-z]/g, '')}`

/** Files that a build for phones needs: who may sign newer scripts, and the account for push messages on Android. */
const { UPDATE_CERTIFICATE, GOOGLE_SERVICES } = process.env

const config: ExpoConfig = {
  name: 'Mobile Money',
  slug: 'mobile-money',
  scheme: 'reduvoviva',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'ios', 'web'],
  web: { bundler: 'metro', output: 'single' },
  android: {
    package: id,
    googleServicesFile: GOOGLE_SERVICES,
    blockedPermissions: ['android.permission.WRITE_CONTACTS'],
  },
  ios: {
    bundleIdentifier: id,
    supportsTablet: true,
    requireFullScreen: true,
    infoPlist: {
      // Saved receipts lie among the user's files.
      UIFileSharingEnabled: true,
      LSSupportsOpeningDocumentsInPlace: true,
      // A tablet may turn on some screens.
      'UISupportedInterfaceOrientations~ipad': [
        'Portrait',
        'PortraitUpsideDown',
        'LandscapeLeft',
        'LandscapeRight',
      ].map((way) => `UIInterfaceOrientation${way}`),
    },
  },
  runtimeVersion: { policy: 'appVersion' },
  // The app itself asks for newer scripts. It runs none that nobody has signed.
  updates: UPDATE_CERTIFICATE
    ? {
        url: updateUrl,
        checkAutomatically: 'NEVER',
        codeSigningCertificate: UPDATE_CERTIFICATE,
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
        cameraPermission: 'The camera scans QR codes and takes photos of your documents.',
        microphonePermission: false,
        recordAudioAndroid: false,
      },
    ],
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
        photosPermission: 'Choose pictures of your documents and QR codes.',
        savePhotosPermission: 'Receipts are saved among your photos.',
        granularPermissions: ['photo'],
      },
    ],
    ['expo-local-authentication', { faceIDPermission: 'Log in and confirm payments with your face.' }],
    'expo-secure-store',
  ],
  extra: settings,
}

export default config
