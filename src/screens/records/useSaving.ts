import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { BankTypes } from '@/core/constants'
import { getScreenAndParams } from '@/core/records/configured'
import { createTurn } from '@/core/values/createTurn'
import { isEmpty } from '@/core/values/validators'
import type { kindOf } from '@/banking/records/kinds'
import { recordRequest } from '@/banking/records/recordRequest'
import { saveRecord } from '@/banking/records/saveRecord'
import { successText } from '@/banking/records/successText'
import type { FormSubmitPayload, PageConfiguration, SavedData } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { confirmChange } from '@/navigation/consent'
import { leaveTo } from '@/navigation/leaveTo'
import { closeScreens, goBack, goHome, returnTo } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { RouteParams } from '@/navigation/routes'
import { validateResponse } from '@/navigation/session'
import { isPending, isSuccess } from '@/network/answer'
import { callAPI } from '@/network/callAPI'
import { isWrongSecret, judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { recordsChanged } from '@/store/refreshCounters'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { withLateAlert } from '@/widgets/steps/withLateAlert'

/** The route to open after submitting. Some pages give its address on the bank's website. */
function successRoute({ page_submit_on_success_url: route = '' }: PageConfiguration['page_submit_configuration']) {
  if (route === '/app/beneficiary/list') return 'BankAccountListScreen'
  return route.replace('app/schedule', 'ScheduleTransactionScreen')
}

type Options = {
  page: PageConfiguration
  params: RouteParams['FormScreenV2']
  kind: ReturnType<typeof kindOf>
  record: SavedData
  /** Only for a read-only page: its button opens a route instead of saving. */
  open?: (route: string) => void
  /** Makes the user type the form's PIN again. The bank blocks a PIN that it has refused several times. */
  clearSecrets: () => void
}

/** For a request that can't be sent, since a part of it is missing. */
async function alertTryLater() {
  await showAlert({ dialogType: DialogTypes.Failure, description: text('common.pleaseTryAfterSometime') })
}

type Saved = Readonly<{ message: string; list: string; ms: number }>

/** Saves or deletes the form's record, and leaves the form afterwards. */
export function useSaving({ page, params, kind, record, open, clearSecrets }: Options) {
  const { page_id, page_title, page_submit_configuration: configuration } = page
  const { bankType = BankTypes.meter_beneficiary, extraParam, fromScreen = '' } = params
  const { isOpen } = useRun()
  const [{ alone }] = useState(createTurn)
  const [saved, setSaved] = useState<Saved>()
  const isFromReceipt = fromScreen === 'FormScreenNew' && !params.isViewComponent && !params.isEditComponent

  /** Goes to the list that shows the change. From the receipt, the user could schedule the same payment again. */
  function leaveSaved(list: string) {
    const { screenName } = getScreenAndParams(list)
    // `returnTo` would stay on this form if the page configures a form as its list.
    if (screenName !== 'FormScreenV2' && returnTo(screenName)) return
    if (screenName === 'ScheduleTransactionScreen') leaveTo(list)
    else if (isFromReceipt) goHome()
    else if (!returnTo(fromScreen)) closeScreens(params.isEditComponent ? 2 : 1)
  }
  function leave() {
    if (saved) leaveSaved(saved.list)
    else if (isFromReceipt) goHome()
    else goBack()
  }
  const isFront = useIsFocused()
  const leaveNow = useEffectEvent(leave)
  useEffect(() => {
    if (!saved || !isFront) return
    const timer = setTimeout(() => leaveNow(), saved.ms)
    return () => clearTimeout(timer)
  }, [saved, isFront])

  /** Whether the form can show its result. After a lost answer, only the list shows whether the record has changed. */
  async function isDone(answer: ApiResponse, list: string) {
    if (isPending(answer)) {
      recordsChanged()
      const title = text('receipt.receiptPendingStatus', { serviceName: page_title })
      const description = text('common.changeInDoubt')
      const pressed = await showAlert({ dialogType: DialogTypes.Info, title, description }, 'waits')
      // Without a pressed button, the session has ended, and no list may open over the login page.
      if (pressed) leaveSaved(list)
      return false
    }
    if (!isSuccess(answer)) return validateResponse(answer)
    recordsChanged()
    const { accepted, alert } = judge(answer)
    // An alert with the bank's own message replaces the form's result.
    if (alert?.goesBack) {
      const pressed = await showAlert({ dialogType: DialogTypes.Success, description: alert.message }, 'waits')
      if (pressed) leaveSaved(list)
    }
    return accepted
  }

  async function save(data: SavedData) {
    const { page_submit_url: method, isDialog = true } = configuration
    if (!method) return alertTryLater()
    const list = successRoute(configuration)
    const answer = await withLateAlert(saveRecord(data, method), isOpen, (late) => successText(page_id, late))
    if (answer && isWrongSecret(answer)) clearSecrets()
    if (!answer || !(await isDone(answer, list))) return
    const message = successText(page_id, answer)
    if (isDialog) await showAlert({ dialogType: DialogTypes.Success, description: message }, 'waits')
    // This closes the form, which still holds the PIN: another press would save the record again.
    setSaved({ message, list, ms: isDialog ? 2000 : 5000 })
  }

  async function remove({ userIdentifier, ...data }: SavedData) {
    if (!kind.deletion) return
    const { url, key } = kind.deletion
    // Without its key, it isn't clear which record the bank would delete.
    if (isEmpty(data[key])) return alertTryLater()
    const question = {
      title: text('common.delete'),
      description: text('common.deleteItemConfirmationMessage'),
      positiveText: text('common.confirm'),
      negativeText: text('common.cancel'),
    }
    if (!(await confirmChange(question)) || !isOpen()) return
    const list = 'BankAccountListScreen'
    const request = { data: { action: 'Delete', userIdentifier, [key]: data[key] } }
    const textOf = (deleted: ApiResponse) => successText(page_id, deleted, true)
    const answer = await withLateAlert(callAPI({ url, method: 'POST', request }), isOpen, textOf)
    if (!answer || !(await isDone(answer, list))) return
    setSaved({ message: textOf(answer), list, ms: 5000 })
  }

  return {
    /** The message after the record was saved or deleted. */
    saved: saved?.message,
    async submit({ fields, isDelete }: FormSubmitPayload) {
      if (open && !isDelete) {
        // Without a route, the button opens the edit page. With an empty one, it does nothing.
        if (configuration.page_submit_on_success_url !== '') open(successRoute(configuration) || 'FormScreenV2')
        return
      }
      const userIdentifier = AppCache.get('LOGINUSERNAME')
      const data = recordRequest(fields, { page_id, bankType, extraParam, schedule: record, userIdentifier })
      await alone(() => (isDelete ? remove(data) : save(data)))
    },
    leave,
  }
}
