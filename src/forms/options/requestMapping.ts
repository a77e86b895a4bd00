import { readAny, readFlag, readList, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'

/** Where one value of a request comes from. */
const requestMappingItem = {
  /** A name or a path. "{name}" is replaced by a value of the current request. */
  key: readText,
  /** A path. With `useAsDefault`, the value itself, which is sent unchanged. */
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

/** Whether a configured request can be sent. If its body can't be read, it would ask for something else. */
export const isSendable = ({ url, request }: MappedCall, configured: unknown) =>
  url !== undefined && (request !== undefined || isEmpty(readOwn(configured, 'request')))
