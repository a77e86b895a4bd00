import { AuthenticationType, authenticateAsync, supportedAuthenticationTypesAsync } from 'expo-local-authentication'
import type { LocalAuthenticationError } from 'expo-local-authentication'
import { Platform } from 'react-native'
import { BiometricErrorCode } from '@/core/constants'

/** Gives "confirmed" or the phone's error; "" if the user needs no message, such as after "Cancel". */
export type AskBiometric = (question: string, cancel: string) => Promise<string>

const { LABiometryNotAvailable, LABiometryNotEnrolled, LABiometryLocked } = BiometricErrorCode

/** Names of the errors that need a message, on each system. */
const errors: { [Name in LocalAuthenticationError]?: { ios: string; android: string } } = {
  not_enrolled: { ios: LABiometryNotEnrolled, android: 'BIOMETRIC_ERROR_NONE_ENROLLED' },
  passcode_not_set: { ios: LABiometryNotEnrolled, android: 'BIOMETRIC_ERROR_NONE_ENROLLED' },
  not_available: { ios: LABiometryNotAvailable, android: 'BIOMETRIC_ERROR_NO_HARDWARE' },
  lockout: { ios: LABiometryLocked, android: 'BIOMETRIC_ERROR_LOCKOUT' },
}

const hasSensor = async () => (await supportedAuthenticationTypesAsync()).includes(AuthenticationType.FINGERPRINT)

/** Asks for a fingerprint or a face. The phone's PIN isn't accepted. */
export const askBiometric: AskBiometric = async (question, cancel) => {
  const answer = await authenticateAsync({
    promptMessage: question,
    cancelLabel: cancel,
    disableDeviceFallback: true,
    biometricsSecurityLevel: 'strong',
  })
  if (answer.success) return 'confirmed'
  // Android gives the same error if the phone has no sensor, and if the user hasn't stored a fingerprint.
  const error = answer.error === 'not_available' && (await hasSensor()) ? 'not_enrolled' : answer.error
  return errors[error]?.[Platform.OS === 'ios' ? 'ios' : 'android'] ?? ''
}
