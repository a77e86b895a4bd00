import { NativeModules } from 'react-native'
import { addListener, getHash, getOtp } from 'react-native-otp-verify'
import { logger } from '@/core/log/logger'
import type { ListenForSms } from './smsCode'

const failed = (error: unknown) => logger('Text messages can not be read', error)

export const listenForSms: ListenForSms = (onMessage) => {
  // Expo Go lacks the native part. Without it, the package would throw at its first use.
  if (!NativeModules.OtpVerify) return () => {}
  // The bank's messages end with this hash, by which Android finds the app that they are for.
  getHash().then((hashes) => logger(`App hash string : ${hashes}`), failed)
  const subscription = addListener(onMessage)
  getOtp().catch(failed)
  return () => subscription.remove()
}
