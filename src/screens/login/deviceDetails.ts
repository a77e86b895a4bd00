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

async function findLocation() {
  const { location } = await LocationService.getLatestLocation()
  return location ? `${location.latitude} ${location.longitude}` : '0 0'
}

/** These take a while, so the login requests them while the user types the OTP. The bank stores the place of a new device. */
export const findAddresses = (isNew: boolean) => ({
  ip: getIPAddress(),
  pushToken: getPushToken(),
  location: isNew ? findLocation() : undefined,
})

type Context = Readonly<{ username: string; isNew: boolean; addresses: ReturnType<typeof findAddresses> }>

/** What the bank stores about a device. Fields without a value aren't sent. */
const fields: Readonly<Record<string, (context: Context) => string | undefined | Promise<string | undefined>>> = {
  userIdentifier: ({ username }) => username,
  deviceUniqueId: getUniqueId,
  geoLocation: ({ isNew, addresses }) => (isNew ? (addresses.location ?? findLocation()) : undefined),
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

export async function deviceDetails(context: Context) {
  const entries = Object.entries(fields).map(async ([name, read]) => [name, await read(context)] as const)
  return Object.fromEntries((await Promise.all(entries)).filter(([, value]) => value !== undefined))
}
