import { BiometricErrorCode } from '../constants'

type OwnText = {
  key: `validation.${'biometryNotEnrolled' | 'biometricLocked' | 'sensorNotDetected' | 'sensorsNotDetected'}`
  values?: Readonly<Record<string, string>>
}
/** One of the app's texts, or the phone's own words. */
export type BiometricMessage = OwnText | { plain: string }

const notEnrolled: OwnText = { key: 'validation.biometryNotEnrolled' }
const noSensor: OwnText = { key: 'validation.sensorNotDetected', values: { device: 'Biometrics' } }

const locked: OwnText = { key: 'validation.biometricLocked' }

const androidErrors = new Map<string, OwnText>([
  ['BIOMETRIC_ERROR_NONE_ENROLLED', notEnrolled],
  ['BIOMETRIC_ERROR_LOCKOUT', locked],
  ['BIOMETRIC_ERROR_NO_HARDWARE', noSensor],
  ['BIOMETRIC_ERROR_HW_UNAVAILABLE', noSensor],
  ['Unsupported android version', noSensor],
])

/** On iOS, the error is a sentence that contains the code. */
const iosErrors: readonly (readonly [string, OwnText])[] = [
  [BiometricErrorCode.LABiometryNotEnrolled, notEnrolled],
  [
    BiometricErrorCode.LABiometryNotAvailable,
    { key: 'validation.sensorsNotDetected', values: { device1: 'TouchID', device2: 'FaceID' } },
  ],
  [BiometricErrorCode.LABiometryLocked, locked],
]

/** The message to show for a biometric error, if there is one. */
export function biometricMessage(platform: string, error: unknown): BiometricMessage | undefined {
  if (typeof error !== 'string' || !error) return undefined
  if (platform.toLowerCase() === 'ios') return iosErrors.find(([code]) => error.includes(code))?.[1]
  return androidErrors.get(error) ?? { plain: error }
}
