import { useMemo } from 'react'
import { nameService } from '@/core/records/serviceNames'
import { asText } from '@/core/values/convert'
import { isRecord } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { text } from '@/localisation/strings'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { AppCache } from '@/store/preferences'
import { useCatalogue } from '@/widgets/services/useCatalogue'
import type { Period } from './periods'
import { summaryOf } from './summary'

/** The spending in a period. While it loads, the figures of the last period aren't shown. */
export function useFigures({ from, to, buckets }: Period, viewBy: string, apiUrl: string) {
  const { serviceNames } = useCatalogue()
  const request = {
    userIdentifier: AppCache.get('LOGINUSERNAME'),
    FromDate: from,
    ToDate: to,
    TransactionStatus: 'success',
    serviceID: '',
    viewBy,
  }
  const { status, answer, reason, reload } = useLoaded('GET_SPENDING_DATA', request, { method: apiUrl })
  const summary = useMemo(() => {
    if (status !== 'ready') return undefined
    const list = getValueUsingKey('data.TransactionHistoryList', answer)
    const nameOf = (id: string) => asText(nameService({ Service: id }, serviceNames).Service)
    return summaryOf(Array.isArray(list) ? list.filter(isRecord) : [], buckets, nameOf)
  }, [status, answer, buckets, serviceNames])
  // If an amount can't be read, the user sees an error, and can load the figures again.
  const isUnclear = status === 'ready' && !summary
  return { summary, reason: isUnclear ? text('error.message.serverError2') : reason, reload }
}
