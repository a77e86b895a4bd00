import { BiometricErrorCode } from '@/core/constants'
import { getEnv } from '../app/build'
import type { AskBiometric } from './biometrics'
import { deviceOs } from './deviceInfo'

/** Browsers have no sensor. Users of the sandbox confirm a dialog instead; with a real bank, there is no replacement. */
export const askBiometric: AskBiometric = async (question) => {
  if (getEnv() === 'sandbox') return confirm(question) ? 'confirmed' : ''
  return deviceOs() === 'IOS' ? BiometricErrorCode.LABiometryNotAvailable : 'BIOMETRIC_ERROR_NO_HARDWARE'
}
