import { Camera } from 'expo-camera'
import * as Contacts from 'expo-contacts'
import * as LocalAuthentication from 'expo-local-authentication'
import * as Location from 'expo-location'
import * as MediaLibrary from 'expo-media-library/legacy'
import * as Notifications from 'expo-notifications'
import { Platform } from 'react-native'

/** If it is "blocked", the user can usually allow it only in the phone's settings. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked'

type Answer = Readonly<{ granted: boolean; canAskAgain: boolean }>
type Row = Readonly<{ read: () => Promise<Answer>; request: () => Promise<Answer> }>

const granted = { granted: true, canAskAgain: false }

/**
 * Only face recognition needs a permission. iOS asks for it by itself at the first use. After a refusal, iOS reports
 * that the phone can't recognise faces.
 */
async function readFace() {
  const { FACIAL_RECOGNITION } = LocalAuthentication.AuthenticationType
  const sensors = Platform.OS === 'ios' ? await LocalAuthentication.supportedAuthenticationTypesAsync() : []
  return sensors.includes(FACIAL_RECOGNITION)
    ? { granted: await LocalAuthentication.hasHardwareAsync(), canAskAgain: false }
    : granted
}

/** These are functions so that each package is only loaded when it is needed. */
const rows = {
  Storage: {
    // The app only adds pictures. Newer phones allow that without asking the user.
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

/** Asks the user in the phone's own dialog. */
export const requestPermission: AskPermission = async (kind) => permissionOf(await rows[kind].request())
