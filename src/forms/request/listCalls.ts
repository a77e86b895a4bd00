import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { segment } from '@/network/call'
import type { ApiCallOptions } from '@/network/callAPI'
import { AppCache } from '@/store/preferences'
import type { ChangeCall, ChoiceItem, ExternalURL, RequestEntry } from '../options/choiceOptions'
import type { FieldOptions } from '../page/types'

type ReadValue = (name: string) => unknown

/** The body of a request for a list. Entries that name neither the user nor a field of the page are left out. */
function requestBuilder(method = 'GET', entries: readonly RequestEntry[] = [], item: ChoiceItem, valueOf: ReadValue) {
  if (method.toUpperCase() !== 'POST') return {}
  const read = ({ value = '', isFromSelected }: RequestEntry) => {
    if (isFromSelected) return getValueUsingKey(value, item)
    return value === 'userIdentifier' ? AppCache.get('LOGINUSERNAME') : valueOf(value)
  }
  const members = entries.map((entry) => [entry.key ?? '', read(entry)] as const)
  return { data: Object.fromEntries(members.filter(([, value]) => value !== undefined)) }
}

/** The request for the list that a field loads by itself. */
export const ownCall = ({ URL: url, method = 'GET', request }: ExternalURL, valueOf: ReadValue): ApiCallOptions => ({
  url,
  method,
  request: requestBuilder(method, request, {}, valueOf),
})

const hasSeveralCalls = ({ onChangeType, onChange = [] }: FieldOptions) =>
  onChangeType === 'multiple' && onChange.length > 0

/** The requests that a choice starts. */
export function changeCallsOf(options: FieldOptions): readonly ChangeCall[] {
  const { onChange = [], onChangeURL } = options
  if (hasSeveralCalls(options)) return onChange.filter((call) => call.onChangeURL !== undefined)
  const { changeMethod, changeRequest, setOptionsIn, changeBindIn, changeResponseField } = options
  return onChangeURL === undefined
    ? []
    : [{ onChangeURL, changeMethod, changeRequest, setOptionsIn, changeBindIn, changeResponseField }]
}

/** A GET has the chosen value at the end of its path. */
export function changeCallOf(call: ChangeCall, item: ChoiceItem, valueOf: ReadValue): ApiCallOptions {
  const { onChangeURL = '', changeMethod = 'GET', request, changeRequest } = call
  const isGet = changeMethod.toUpperCase() === 'GET'
  return {
    url: isGet ? onChangeURL + segment(asText(item.value ?? '')) : onChangeURL,
    method: changeMethod,
    request: requestBuilder(changeMethod, request ?? changeRequest, item, valueOf),
  }
}

/**
 * How to read the entries of the answer. One of several requests has this option itself; otherwise, the field
 * that gets the list has it.
 */
export function changeSource(call: ChangeCall, own: FieldOptions, target: FieldOptions): ExternalURL {
  const usual = { ...own.externalURL, listKey: 'data' }
  const { label, value, image, listKey } = hasSeveralCalls(own) ? { ...usual, ...call } : (target.externalURL ?? usual)
  return { label, value, image, listKey }
}
