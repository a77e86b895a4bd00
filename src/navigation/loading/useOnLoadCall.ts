import { checkOnLoadAPICall } from '@/banking/payment/onLoadCall'
import type { OnLoadAPICall } from '@/banking/payment/onLoadCall'
import type { SavedData } from '@/forms/page/types'
import type { RequestMappingContext } from '@/forms/request/requestMapper'
import { useAsked } from './useAsked'

/** Sends the request that the bank has configured for the opening of a page. Whatever the bank answers counts. */
export const useOnLoadCall = (
  call: OnLoadAPICall | undefined,
  savedData: SavedData,
  classAlias: RequestMappingContext['classAlias'],
) => useAsked(call && (() => checkOnLoadAPICall(call, { savedData, classAlias })), true)
