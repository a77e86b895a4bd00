import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { cloneObject, isRecord, readOwn } from '@/core/values/objects'
import { getTitle } from '@/localisation/localised'
import { dynamicFilter } from '../page/dynamicFilter'
import { placeValue } from '../page/placeValue'
import type { ExtraCustomRequestConfig, ForwardRequestConfig } from '../options/submitConfiguration'

type Data = Readonly<Record<string, unknown>>

/** The values for the next screen, from the last request and its answer. */
export function createForwardRequest(
  config: ForwardRequestConfig = {},
  request: Data = {},
  response: unknown = {},
): Data {
  if (!config.enabled) return {}
  const source = config.responseKey === undefined ? response : getValueUsingKey(config.responseKey, response)

  const read = ({
    value = '',
    isFromResponse,
    filter,
    isLanguageDependent,
  }: NonNullable<typeof config.request>[number]) => {
    const path = isLanguageDependent?.enabled ? getTitle(isLanguageDependent.value) : value
    if (isFromResponse) {
      return getValueUsingKey(path, Array.isArray(source) ? dynamicFilter(source, filter, 'AND') : source)
    }
    const found = getValueUsingKey(path, request)
    return isEmpty(found) ? getValueUsingKey(path, request.data) : found
  }
  return Object.fromEntries((config.request ?? []).map((item) => [item.key ?? '', read(item)]))
}

type Wrapped = Readonly<{ data?: Data }>

/** The body of the request that submits the page: all values, or only those that the bank wants, at their places. */
export function generateRequest({ config = {}, request }: { config?: ExtraCustomRequestConfig; request: Wrapped }) {
  const data = isRecord(request.data) ? request.data : {}
  const items = (config.enabled && config.request) || []
  if (items.length === 0) return cloneObject(request)

  return {
    data: items.reduce<Data>((placed, { key, value, bind_params: names = [] }) => {
      if (key === undefined) return placed
      const members = names.map((name) => [name, readOwn(data, name)] as const)
      const content =
        names.length > 0
          ? Object.fromEntries(members.filter(([, member]) => member !== undefined))
          : value === undefined
            ? {}
            : readOwn(data, value)
      return placeValue(placed, key, content, data)
    }, {}),
  }
}
