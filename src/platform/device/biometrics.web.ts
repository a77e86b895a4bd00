import { BiometricErrorCode } from '@/core/constants'
import { getEnv } from '../app/build'
import type { AskBiometric } from './biometrics'
import { deviceOs } from './deviceInfo'

/** A browser has no sensor. For the sandbox's users a question stands in for it; for those of a real bank nothing does. */
export const askBiometric: AskBiometric = async (question) => {
  if (getEnv() === 'sandbox') return confirm(question) ? 'confirmed' : ''
  return deviceOs() === 'IOS' ? BiometricErrorCode.LABiometryNotAvailable : 'BIOMETRIC_ERROR_NO_HARDWARE'
}
