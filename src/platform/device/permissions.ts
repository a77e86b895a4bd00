import { Camera } from 'expo-camera'
import * as Contacts from 'expo-contacts'
import * as LocalAuthentication from 'expo-local-authentication'
import * as Location from 'expo-location'
import * as MediaLibrary from 'expo-media-library/legacy'
import * as Notifications from 'expo-notifications'
import { Platform } from 'react-native'

/** "blocked" can be changed in the phone's settings only. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked'

type Answer = Readonly<{ granted: boolean; canAskAgain: boolean }>
type Row = Readonly<{ read: () => Promise<Answer>; request: () => Promise<Answer> }>

const granted = { granted: true, canAskAgain: false }

/**
 * Only a face needs a permission. The phone asks for it by itself, when a face is first looked for. Once the user has
 * refused it, the phone denies that it can recognise faces.
 */
async function readFace() {
  const { FACIAL_RECOGNITION } = LocalAuthentication.AuthenticationType
  const sensors = Platform.OS === 'ios' ? await LocalAuthentication.supportedAuthenticationTypesAsync() : []
  return sensors.includes(FACIAL_RECOGNITION)
    ? { granted: await LocalAuthentication.hasHardwareAsync(), canAskAgain: false }
    : granted
}

/** A function for each, so that a package is loaded when it is first asked. */
const rows = {
  Storage: {
    // The app only adds pictures. New phones allow that unasked.
    read: () => MediaLibrary.getPermissionsAsync(true),
    request: () => MediaLibrary.requestPermissionsAsync(true),
  },
  Location: {
    read: () => Location.getForegroundPermissionsAsync(),
    request: () => Location.requestForegroundPermissionsAsync(),
  },
  Contacts: { read: () => Contacts.getPermissionsAsync(), request: () => Contacts.requestPermissionsAsync() },
  Biometric: { read: readFace, request: readFace },
  Camera: {
    read: () => Camera.getCameraPermissionsAsync(),
    request: () => Camera.requestCameraPermissionsAsync(),
  },
  Notification: {
    read: () => Notifications.getPermissionsAsync(),
    request: () => Notifications.requestPermissionsAsync(),
  },
} satisfies Record<string, Row>

export type PermissionKind = keyof typeof rows
export type AskPermission = (kind: PermissionKind) => Promise<PermissionStatus>

const permissionOf = ({ granted: isGranted, canAskAgain }: Answer) =>
  isGranted ? 'granted' : canAskAgain ? 'denied' : 'blocked'

export const readPermission: AskPermission = async (kind) => permissionOf(await rows[kind].read())

/** Asks the user, in a window of the phone's own. */
export const requestPermission: AskPermission = async (kind) => permissionOf(await rows[kind].request())
