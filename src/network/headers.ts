import { AppConfig, flavour } from '@/platform/app/build'
import { appVersion, getDeviceID } from '@/platform/device/deviceInfo'

const digits = () =>
  Math.floor(0x10000 * (1 + Math.random()))
    .toString(16)
    .slice(1)

/** The id of a request, with its time in seconds at the end. */
function guid() {
  const groups = [2, 1, 1, 1, 3].map((count) => Array.from({ length: count }, digits).join(''))
  return [...groups, Math.floor(Date.now() / 1000)].join('-')
}

/** `fetch` refuses other characters in a header, and device names often have some. */
const printable = (value: string) => value.replace(/[^\x20-\x7e]/g, '')

type Named = Readonly<Record<string, string>>

/** The headers of a request. `given` ones replace the app's own, in any letter case. */
export async function requestHeaders(authorization: string, { isJson = false, given = {} as Named } = {}) {
  const own: Named = {
    authorization,
    'X-XSRF-TOKEN': '',
    accesssChannel: AppConfig.accessChannel,
    deviceInfo: await getDeviceID(),
    ...(isJson && { 'Content-Type': 'application/json' }),
  }
  const fixed: Named = { 'env-ver': `${flavour}-${appVersion()}`, uid: guid() }
  const headers = new Headers()
  for (const [name, value] of [own, given, fixed].flatMap(Object.entries<string>)) headers.set(name, printable(value))
  if (!headers.get('authorization')) headers.delete('authorization')
  return headers
}
