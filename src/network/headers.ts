import { AppConfig, flavour } from '@/platform/app/build'
import { appVersion, getDeviceID } from '@/platform/device/deviceInfo'

const digits = () =>
  Math.floor(0x10000 * (1 + Math.random()))
    .toString(16)
    .slice(1)

/** Id of one request, ending in its time in seconds. */
function guid() {
  const groups = [2, 1, 1, 1, 3].map((count) => Array.from({ length: count }, digits).join(''))
  return [...groups, Math.floor(Date.now() / 1000)].join('-')
}

/** `fetch` refuses any other character in a header, and device names are full of them. */
const printable = (value: string) => value.replace(/[^\x20-\x7e]/g, '')

/** Headers of one request; `given` ones take the place of the app's own. */
export async function requestHeaders(authorization: string, given: Readonly<Record<string, string>> = {}) {
  const headers: Record<string, string> = {
    authorization,
    'X-XSRF-TOKEN': '',
    accesssChannel: AppConfig.accessChannel,
    deviceInfo: await getDeviceID(),
    ...given,
    'env-ver': `${flavour}-${appVersion()}`,
    uid: guid(),
  }
  if (!headers.authorization) delete headers.authorization
  return Object.fromEntries(Object.entries(headers).map(([name, value]) => [name, printable(String(value))]))
}
