import { Receipt } from '../../core/constants'
import { getValueUsingKey } from '../../core/paths'
import { nameReceipt } from '../../core/serviceNames'
import type { HistoryRow, ServiceName } from '../../core/serviceNames'
import { isEmpty } from '../../core/validators'
import { isRecord } from '../../core/values'
import { parseLocale } from '../../localisation/localised'
import { findText } from '../../localisation/strings'
import { navigate } from '../../navigation/navigator'
import { withProgress } from '../../navigation/progress'
import { validateResponse } from '../../navigation/session'
import { AppCache } from '../../store/preferences'
import { useRun } from '../../store/run'

/** Opens the receipt of a transaction of the user's. */
export function useReceipt(serviceNames: readonly ServiceName[]) {
  const { run } = useRun()
  return async ({ TransactionId }: HistoryRow) => {
    if (isEmpty(TransactionId)) return
    const request = { userIdentifier: AppCache.get('LOGINUSERNAME'), TransactionId }
    const answer = await withProgress(run('GET_DASHBOARD_TRANSACTION_DETAILS', request))
    if (!answer || !validateResponse(answer)) return
    const legs = getValueUsingKey('data.TransactionHistoryList', answer)
    if (!Array.isArray(legs)) return
    const receipt = nameReceipt(parseLocale(legs.filter(isRecord)), serviceNames, findText)
    navigate('TransactionDetailViewScreen', { ...receipt, type: Receipt.Type.Detailed })
  }
}
