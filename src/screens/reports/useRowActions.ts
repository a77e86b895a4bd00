import { useState } from 'react'
import { BankTypes, Configuration, Receipt, ReportComponentType } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { createTurn } from '@/core/values/createTurn'
import { plainWords } from '@/core/text/markup'
import type { HistoryRow, ServiceName } from '@/core/records/serviceNames'
import { deleteRecord } from '@/banking/records/saveRecord'
import type { ReportLayout } from '@/banking/report/layout'
import type { RowActions } from '@/banking/report/rowActions'
import { valuesForNextScreen } from '@/forms/request/valuesForNextScreen'
import { getTitle } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { confirmChange } from '@/navigation/consent'
import { showAlert } from '@/navigation/overlays/alerts'
import { navigate, openRoute } from '@/navigation/navigator'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { validateResponse } from '@/navigation/session'
import { isPending, isSuccess } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { useReceipt } from '@/navigation/loading/useReceipt'
import { recordsChanged } from '@/store/refreshCounters'
import { useRun } from '@/store/run'
import { nameOfRow, readRole } from '@/widgets/report/groupByDay'
import { withLateAlert } from '@/widgets/steps/withLateAlert'
import { navigateToDistance } from './navigateToDistance'
import type { ListPreset } from './preset'

type Options = {
  layout: ReportLayout
  preset: ListPreset
  user: string
  serviceNames: readonly ServiceName[]
  isCovered: boolean
}

/** What the user can do with a row: open it and delete it. */
export function useRowActions({ layout, preset, user, serviceNames, isCovered }: Options) {
  const { roles, action } = layout
  const { type, actions } = preset
  const { view, delete: remove } = actions(layout)
  const page = typeof view === 'function' ? undefined : view
  const { isOpen } = useRun()
  const [{ alone }] = useState(createTurn)
  const shared = { page_id: page?.page_id ?? Configuration.TransactionDetails, componentType: type }
  const openReceipt = useReceipt({ serviceNames, nameKey: roles.serviceName, user, params: shared, isCovered })
  const idOf = (row: HistoryRow) => readRole(row, roles, 'id') || undefined

  function open(row: HistoryRow) {
    if (page?.screen_name !== 'TransactionDetailViewScreen') {
      return openRoute(page?.screen_name, {
        page_id: page?.page_id,
        responseBindFromObject: valuesForNextScreen(page?.screen_name, row),
        savedData: row,
        fromScreen: 'PassbookScreen',
        showEditButton: action.edit.enabled !== false,
        bankType: BankTypes.reminder,
        bankObject: { edit: action.edit },
      })
    }
    if (type !== ReportComponentType.COMPONENT_TYPE_PENDING_REQUESTLIST) return void openReceipt(idOf(row))
    const params = { ...shared, response: row, userIdentifier: user, type: Receipt.Type.Detailed }
    navigate('TransactionDetailViewScreen', params)
  }

  async function discard(row: HistoryRow, { url, asks, question }: NonNullable<RowActions['delete']>) {
    const id = idOf(row)
    if (!id || !url) {
      await showAlert({ dialogType: DialogTypes.Failure, description: text('common.pleaseTryAfterSometime') })
      return
    }
    const alert = {
      dialogType: DialogTypes.Delete,
      description: getTitle(question) || text('common.deleteItemConfirmationMessage'),
      item: nameOfRow(row, roles),
      negativeText: text('common.cancel'),
    }
    if ((asks && !(await confirmChange(alert))) || !isOpen()) return
    const doneText = ({ message }: ApiResponse) => plainWords(message ?? '')
    const answer = await withLateAlert(deleteRecord(url, asText(id)), isOpen, doneText)
    if (!answer) return
    if (isPending(answer) || isSuccess(answer)) recordsChanged()
    if (isPending(answer)) {
      // The answer was lost: only the reloaded list shows whether the row was deleted.
      await showAlert({ dialogType: DialogTypes.Info, description: text('common.changeInDoubt') })
    } else if (validateResponse(answer)) {
      navigate('SuccessFailureScreen', { message: doneText(answer) })
    }
  }

  const press = typeof view === 'function' ? view : view && open
  return {
    onListItemPress: type === ReportComponentType.COMPONENT_TYPE_NEAR_BY ? navigateToDistance : press,
    onDeletePress: remove && ((row: HistoryRow) => void alone(() => discard(row, remove))),
  }
}
