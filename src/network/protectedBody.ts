import { encryptAES, generateCheckSumWithSecret, getNonce } from '@/core/secrets/protection'
import { isEmpty } from '@/core/values/validators'
import { AppConfig } from '@/platform/app/build'
import { deviceOs, getUniqueId } from '@/platform/device/deviceInfo'
import { getPushToken } from '@/platform/device/push'

/** If the caller sets one of these fields, the device's own value replaces it. */
const deviceFields = { deviceId: getUniqueId, deviceOs, fcmToken: getPushToken }

/** A POST body as the bank requires it. Throws if a field can't be encrypted, so that none is sent unencrypted. */
export async function protectedBody(data: object, maskedFields: readonly string[]) {
  const fields: Record<string, unknown> = { ...data }
  for (const [name, read] of Object.entries(deviceFields)) {
    if (!isEmpty(fields[name])) fields[name] = await read()
  }
  for (const name of maskedFields) {
    if (Object.hasOwn(fields, name)) fields[name] = encryptAES(fields[name], AppConfig)
  }
  // The checksum covers the nonce, but the body contains the time in seconds, from which the bank makes the nonce.
  const { nonce, timestamp } = getNonce()
  const CheckSum = generateCheckSumWithSecret({ ...fields, timestamp: nonce }, AppConfig)
  return { data: { ...fields, timestamp }, CheckSum }
}
