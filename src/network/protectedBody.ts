import { encryptAES, generateCheckSumWithSecret, getNonce } from '@/core/secrets/protection'
import { isEmpty } from '@/core/values/validators'
import { AppConfig } from '@/platform/app/build'
import { deviceOs, getUniqueId } from '@/platform/device/deviceInfo'
import { getPushToken } from '@/platform/device/push'

/** Where a caller gives one of these, the device's own value takes its place. */
const deviceFields = { deviceId: getUniqueId, deviceOs, fcmToken: getPushToken }

/** A POST body as the bank accepts it. Throws when a field can't be encrypted: none goes out in the clear. */
export async function protectedBody(data: object, maskedFields: readonly string[]) {
  const fields: Record<string, unknown> = { ...data }
  for (const [name, read] of Object.entries(deviceFields)) {
    if (!isEmpty(fields[name])) fields[name] = await read()
  }
  for (const name of maskedFields) {
    if (Object.hasOwn(fields, name)) fields[name] = encryptAES(fields[name], AppConfig)
  }
  // The checksum covers the nonce text, the body carries the seconds: the bank rebuilds one from the other.
  const { nonce, timestamp } = getNonce()
  const CheckSum = generateCheckSumWithSecret({ ...fields, timestamp: nonce }, AppConfig)
  return { data: { ...fields, timestamp }, CheckSum }
}
