import { useState } from 'react'
import { Configuration } from '@/core/constants'
import { plainWords } from '@/core/text/markup'
import { isRecord } from '@/core/values/objects'
import { repeatedLines } from '@/banking/receipt/repeatedLines'
import type { ReceiptHandlers } from '@/banking/receipt/receiptActions'
import type { Transaction } from '@/banking/payment/types'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'
import { text } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { withProgress } from '@/navigation/overlays/progress'
import { showToast } from '@/navigation/overlays/toast'
import { validateResponse } from '@/navigation/session'
import { isPending } from '@/network/answer'
import { recordsChanged } from '@/store/refreshCounters'
import { useRun } from '@/store/run'

/** The actions that schedule a payment again, or add it to the favourites, and whether it has been added. */
export function useRepeatActions(receipt: ReceiptConfiguration, transaction: Transaction, showsCodes: boolean) {
  const { run } = useRun()
  const [isFavourite, setFavourite] = useState(false)

  async function markFavourite() {
    const method = receipt.utilities?.isMarkFavourite?.link
    if (!method) {
      await showAlert({ dialogType: DialogTypes.Failure, description: text('common.pleaseTryAfterSometime') })
      return
    }
    const data = transaction.answer?.data
    const payload = { ...(isRecord(data) && data), isFavourite: true }
    const answer = await withProgress(run('MARK_FAVOURITE_TRANSACTION', payload, { method }))
    if (!answer) return
    // A pending answer isn't a failure. The reloaded list shows whether the favourite was added.
    if (!isPending(answer) && !validateResponse(answer)) return
    recordsChanged()
    setFavourite(!isPending(answer))
    const pending = text('receipt.receiptPendingStatus', { serviceName: text('common.utility.Favourite') })
    showToast(isPending(answer) ? pending : plainWords(answer.message ?? '') || text('common.success'))
  }

  const handlers: ReceiptHandlers = {
    schedule: () =>
      navigate('FormScreenV2', {
        page_id: Configuration.AddScheduled,
        details: repeatedLines(receipt, transaction, showsCodes),
        fromScreen: 'FormScreenNew',
      }),
    favourite: () => void markFavourite(),
  }
  return { handlers, isFavourite }
}
