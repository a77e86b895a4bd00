import {
  appVersion,
  buildNumber,
  deviceName,
  deviceType,
  getDeviceID,
  getIPAddress,
  getUniqueId,
  hardwareModel,
  installedAt,
  updatedAt,
} from '@/platform/device/deviceInfo'
import { LocationService } from '@/platform/device/location'
import { getPushToken } from '@/platform/device/push'

/** What takes a while to find out, so it is asked for while the user still types the code. */
export const findAddresses = () => ({ ip: getIPAddress(), pushToken: getPushToken() })

type Known = Readonly<{ username: string; isNew: boolean; addresses: ReturnType<typeof findAddresses> }>

async function findPlace() {
  const { location } = await LocationService.getLatestLocation()
  return location ? `${location.latitude} ${location.longitude}` : '0 0'
}

/** What the bank keeps of a device. A field without a value isn't sent. */
const fields: Readonly<Record<string, (known: Known) => string | undefined | Promise<string | undefined>>> = {
  userIdentifier: ({ username }) => username,
  deviceUniqueId: getUniqueId,
  geoLocation: ({ isNew }) => (isNew ? findPlace() : undefined),
  deviceDetail1: ({ addresses }) => addresses.pushToken,
  deviceDetail2: () => '',
  deviceStatus: () => '1',
  deviceId: getUniqueId,
  deviceInfo: getDeviceID,
  ip: ({ addresses }) => addresses.ip,
  appVersion,
  deviceType,
  BuildNumber: () => buildNumber,
  deviceName,
  firstInstallTime: installedAt,
  lastUpdateTime: updatedAt,
  deviceId2: hardwareModel,
}

export async function deviceDetails(known: Known) {
  const entries = Object.entries(fields).map(async ([name, read]) => [name, await read(known)] as const)
  return Object.fromEntries((await Promise.all(entries)).filter(([, value]) => value !== undefined))
}
