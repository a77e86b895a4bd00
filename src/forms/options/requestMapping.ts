import { readAny, readFlag, readList, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'

/** Where one value of a request comes from. */
const requestMappingItem = {
  /** A name or a path, in which "{name}" stands for a value of the current request. */
  key: readText,
  /** A path, or with `useAsDefault` what is sent, as it came. */
  value: readAny,
  isFromResponse: readFlag,
  useAsDefault: readFlag,
  stepIndex: readText,
  ruleIndex: readText,
  encrypt: readFlag,
  useBasicToken: readFlag,
}
export type RequestMappingItem = Read<typeof requestMappingItem>
export const readMappingList = readList(readRecord(requestMappingItem))

type MappedCall = Readonly<{ url?: string; request?: readonly RequestMappingItem[] }>

/** Whether a configured call can be sent. One whose request can't be read would ask for something else. */
export const isSendable = ({ url, request }: MappedCall, configured: unknown) =>
  url !== undefined && (request !== undefined || isEmpty(readOwn(configured, 'request')))
