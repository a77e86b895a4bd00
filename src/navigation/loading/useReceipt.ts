import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { Receipt } from '@/core/constants'
import { getValueUsingKey } from '@/core/values/paths'
import { nameReceipt } from '@/core/records/serviceNames'
import type { ServiceName } from '@/core/records/serviceNames'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import { localiseData } from '@/localisation/localised'
import { findText } from '@/localisation/strings'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { navigate } from '../navigator'
import { validateResponse } from '../session'

type Options = {
  serviceNames: readonly ServiceName[]
  /** The key that holds the service; "Service" by default. */
  nameKey?: string
  /** The user whose transactions these are; the logged-in user by default. */
  user?: string
  /** For the receipt's screen. */
  params?: Readonly<{ page_id?: string; componentType?: string }>
  /** Another view covers this one, so no receipt may open. */
  isCovered?: boolean
}

/**
 * Opens the receipt of a transaction. Of several presses, only the last one counts, and none if the user has left the
 * screen meanwhile.
 */
export function useReceipt({ serviceNames, nameKey, user, params, isCovered = false }: Options) {
  const { run } = useRun()
  const screen = useNavigation()
  const covered = useRef(isCovered)
  useEffect(() => {
    covered.current = isCovered
  })
  return async (TransactionId: unknown) => {
    if (isEmpty(TransactionId)) return
    const userIdentifier = user ?? AppCache.get('LOGINUSERNAME')
    const answer = await run('GET_TRANSACTION_DETAILS', { userIdentifier, TransactionId })
    if (!answer || !screen.isFocused() || covered.current || !validateResponse(answer)) return
    const legs = getValueUsingKey('data.TransactionHistoryList', answer)
    const response = nameReceipt(
      localiseData(Array.isArray(legs) ? legs.filter(isRecord) : []),
      serviceNames,
      findText,
      nameKey,
    )
    navigate('TransactionDetailViewScreen', { ...params, userIdentifier, response, type: Receipt.Type.Detailed })
  }
}
