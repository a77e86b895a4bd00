import { getInstallationTimeAsync, getLastUpdateTimeAsync, nativeBuildVersion } from 'expo-application'
import Constants from 'expo-constants'
import * as Device from 'expo-device'
import { logger } from '@/core/log/logger'
import { givenBuildNumber, ipEchoUrl } from '../app/build'
import { withTimeLimit } from '../app/timeLimit'
import { readUniqueId } from './uniqueId'

const isApple = () => /^i(Pad)?OS$/.test(Device.osName ?? '')

/** The bank's name of the system. The bank knows only these two, so browsers on computers count as Android. */
export const deviceOs = () => (isApple() ? 'IOS' : 'ANDROID')

export const appVersion = () => Constants.expoConfig?.version ?? ''

/** A newer script may run in an older build, so the phone is asked for the number. Browsers don't know it. */
export const buildNumber = nativeBuildVersion ?? givenBuildNumber

/** Version and build in one text, such as "1.2.0.45". */
export const readableVersion = () => `${appVersion()}.${buildNumber}`

/** The name that the user has given to the device. */
export const deviceName = () => Device.deviceName ?? ''

/** Such as "PHONE" or "TABLET". */
export const deviceType = () => Device.DeviceType[Device.deviceType ?? Device.DeviceType.UNKNOWN]

/** The maker's name of the model. iOS and Android have it in different fields. */
export const hardwareModel = () => Device.modelId ?? Device.productName ?? ''

/** In milliseconds since 1970; "" if the system doesn't know. */
const timeText = async (read: () => Promise<Date>) => String((await read().catch(() => undefined))?.getTime() || '')
export const installedAt = () => timeText(getInstallationTimeAsync)
export const updatedAt = () => timeText(getLastUpdateTimeAsync)

/** Id of this device; "" when it can't be read. */
export async function getUniqueId() {
  try {
    return (await readUniqueId()) ?? ''
  } catch (error) {
    logger('The device id can not be read', error)
    return ''
  }
}

/** Model, system, unique id and system version, joined by "|". */
export async function getDeviceID() {
  const system = isApple() ? 'iOS' : 'Android'
  return [Device.modelName ?? '', system, await getUniqueId(), Device.osVersion ?? ''].join('|')
}

const IPV4 = /^((25[0-5]|2[0-4]\d|1?\d?\d)(\.(?!$)|$)){4}$/
const IPV6 = /^(([\da-f]{1,4}:){7}[\da-f]{1,4}|(?=.*::)([\da-f]{0,4}:){2,7}[\da-f.]{0,15})$/i

/** The device's public address; "" when it isn't known within 5 seconds. */
export async function getIPAddress(address = ipEchoUrl) {
  try {
    const answer = await withTimeLimit(5000, async (signal) => {
      const response = await fetch(address, { signal })
      return response.ok ? (await response.text()).trim() : ''
    })
    return (IPV4.test(answer) || IPV6.test(answer)) && answer !== '0.0.0.0' ? answer : ''
  } catch (error) {
    logger('The public address is not known', error)
    return ''
  }
}
