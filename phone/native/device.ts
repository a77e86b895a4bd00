import { allow, permissions } from './row.ts'
import type { Device, Rows } from './row.ts'

/** Build, phone, location and contacts. */
export const device = ({ system, isExpoGo, config, globals, hasFingerprint }: Device): Rows => ({
  expo: {
    ExponentConstants: {
      manifest: JSON.stringify(config),
      executionEnvironment: isExpoGo ? 'storeClient' : 'bare',
    },
    ...(isExpoGo && { ExpoGo: { projectConfig: {} } }),
    ExpoApplication: {
      nativeBuildVersion: '1',
      getInstallationTimeAsync: async () => 1e12,
      ...(system === 'android'
        ? { androidId: 'a1b2c3', getLastUpdateTimeAsync: async () => 1e12 }
        : { getIosIdForVendorAsync: async () => 'A1-B2' }),
    },
    ExpoDevice: {
      isDevice: true,
      deviceType: 1,
      osName: system === 'ios' ? 'iOS' : 'Android',
      osVersion: '15',
      modelName: 'Phone',
      deviceName: 'Phone',
      isRootedExperimentalAsync: async () => false,
    },
    ExpoLocalization: { getLocales: () => [{ languageCode: 'en', languageTag: 'en-US' }] },
    ExpoUpdates: { isEnabled: false, isEmbeddedLaunch: true },
    ExpoInAppUpdates: { checkForUpdate: async () => ({ updateAvailable: false }) },
    ExpoContacts: {
      presentContactPickerAsync: async () =>
        globals.JSON.parse('{ "phoneNumbers": [{ "number": "09 250 000 002", "label": "mobile" }] }') as unknown,
    },
    ExpoContactsNext: { ...permissions, Contact: class {}, Group: class {}, Container: class {} },
    ExpoLocation: {
      ...allow('getForegroundPermissionsAsync', 'requestForegroundPermissionsAsync'),
      getCurrentPositionAsync: async () => ({ coords: { latitude: 16.8, longitude: 96.1 } }),
    },
    ExpoMediaLibrary: { ...permissions, MediaType: {}, SortBy: {} },
    ExpoLocalAuthentication: {
      supportedAuthenticationTypesAsync: async () => [1],
      hasHardwareAsync: async () => true,
      authenticateAsync: async () =>
        hasFingerprint
          ? { success: true }
          : { success: false, error: system === 'ios' ? 'not_enrolled' : 'not_available' },
    },
  },
})
