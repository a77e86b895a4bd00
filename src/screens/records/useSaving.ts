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
import { withProgress } from '@/navigation/overlays/progress'
import { tellIfUnseen } from '@/navigation/phone/tellIfUnseen'
import type { RouteParams } from '@/navigation/routes'
import { validateResponse } from '@/navigation/session'
import { isPending, isSuccess } from '@/network/answer'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { recordsChanged } from '@/store/moneyMoved'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { alertLateAnswer } from '@/widgets/steps/outcomeAlerts'

/** Pages name some lists as the bank's website does. */
function listOf({ page_submit_on_success_url: route = '' }: PageConfiguration['page_submit_configuration']) {
  if (route === '/app/beneficiary/list') return 'BankAccountListScreen'
  return route.replace('app/schedule', 'ScheduleTransactionScreen')
}

type Options = {
  page: PageConfiguration
  params: RouteParams['FormScreenV2']
  kind: ReturnType<typeof kindOf>
  record: SavedData
  /** The button of a page that only shows the record opens this route. */
  open?: (route: string) => void
}

/** The page lacks what the bank must be told. */
async function tellLater() {
  await showAlert({ dialogType: DialogTypes.Failure, description: text('common.pleaseTryAfterSometime') })
}

type Saved = Readonly<{ message: string; list: string; ms: number }>

/** What the form does with a record, and the one way out of it. */
export function useSaving({ page, params, kind, record, open }: Options) {
  const { page_id, page_title, page_submit_configuration: configuration } = page
  const { bankType = BankTypes.meter_beneficiary, extraParam, fromScreen = '' } = params
  const { callAPI, isOpen } = useRun()
  const [{ alone }] = useState(createTurn)
  const [saved, setSaved] = useState<Saved>()
  const isFromReceipt = fromScreen === 'FormScreenNew' && !params.isViewComponent && !params.isEditComponent

  /** To the list that shows what has changed. Back on the receipt, the same payment would be repeated once more. */
  function leaveSaved(list: string) {
    const { screenName } = getScreenAndParams(list)
    // A page that leads to a form again would keep the user here.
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
  const leaveInTime = useEffectEvent(leave)
  useEffect(() => {
    if (!saved || !isFront) return
    const timer = setTimeout(() => leaveInTime(), saved.ms)
    return () => clearTimeout(timer)
  }, [saved, isFront])

  /** Whether the record has changed. Nobody knows that of a lost answer, but the list does. */
  async function isDone(answer: ApiResponse | undefined, list: string) {
    if (isPending(answer)) {
      recordsChanged()
      const title = text('receipt.receiptPendingStatus', { serviceName: page_title })
      const description = text('common.changeInDoubt')
      const pressed = await showAlert({ dialogType: DialogTypes.Info, title, description }, 'waits')
      // The login may have ended meanwhile, and no list opens without one.
      if (pressed) leaveSaved(list)
      return false
    }
    if (!answer) return false
    if (!isSuccess(answer)) return validateResponse(answer)
    recordsChanged()
    const { accepted, alert } = judge(answer)
    // Some answers have words of their own, after which nothing is left to do here.
    if (alert?.goesBack) {
      const pressed = await showAlert({ dialogType: DialogTypes.Success, description: alert.message }, 'waits')
      if (pressed) leaveSaved(list)
    }
    return accepted
  }

  async function save(data: SavedData) {
    const { page_submit_url: method, isDialog = true } = configuration
    if (!method) return tellLater()
    const list = listOf(configuration)
    const owner = AppCache.get('LOGINUSERNAME')
    const answer = await withProgress(saveRecord(data, method))
    const message = successText(page_id, answer)
    const tellOwner = () => {
      // Whoever has logged in since must not hear of it.
      if (AppCache.get('LOGINUSERNAME') === owner) alertLateAnswer(answer, message)
    }
    // The login has ended meanwhile.
    if (!isOpen()) return tellOwner()
    void tellIfUnseen(tellOwner)
    if (!(await isDone(answer, list))) return
    if (isDialog) await showAlert({ dialogType: DialogTypes.Success, description: message }, 'waits')
    // Whatever follows, the form is closed with its PIN: one more press would save the same again.
    setSaved({ message, list, ms: isDialog ? 2000 : 5000 })
  }

  async function remove({ userIdentifier, ...data }: SavedData) {
    if (!kind.deletion) return
    const { url, key } = kind.deletion
    // Nobody knows what the bank would delete.
    if (isEmpty(data[key])) return tellLater()
    const question = {
      title: text('common.delete'),
      description: text('common.deleteItemConfirmationMessage'),
      positiveText: text('common.confirm'),
      negativeText: text('common.cancel'),
    }
    if (!(await confirmChange(question))) return
    const list = 'BankAccountListScreen'
    const request = { data: { action: 'Delete', userIdentifier, [key]: data[key] } }
    const answer = await withProgress(callAPI({ url, method: 'POST', request }))
    if (!answer || !(await isDone(answer, list))) return
    setSaved({ message: successText(page_id, answer, true), list, ms: 5000 })
  }

  return {
    /** What the user reads once the record is saved or deleted. */
    saved: saved?.message,
    async submit({ fields, isDelete }: FormSubmitPayload) {
      if (open && !isDelete) {
        // Without a route, the record is changed. A blank one leads nowhere.
        if (configuration.page_submit_on_success_url !== '') open(listOf(configuration) || 'FormScreenV2')
        return
      }
      const userIdentifier = AppCache.get('LOGINUSERNAME')
      const data = recordRequest(fields, { page_id, bankType, extraParam, schedule: record, userIdentifier })
      await alone(() => (isDelete ? remove(data) : save(data)))
    },
    leave,
  }
}
