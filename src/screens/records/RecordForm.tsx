import { useMemo, useState } from 'react'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { ViewFrame } from '@/components/layout/ViewFrame'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ResultView } from '@/components/states/ResultView'
import { BankTypes, ReportComponentType } from '@/core/constants'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { kindOf } from '@/banking/records/kinds'
import { scheduleLines, scheduleValues } from '@/banking/records/schedule'
import { fillPage } from '@/banking/payment/fillPage'
import { createIdempotencyKey } from '@/banking/payment/idempotencyKey'
import type { Form } from '@/forms/open/createForm'
import type { SavedData } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { navigate, openRoute } from '@/navigation/navigator'
import type { RouteParams } from '@/navigation/routes'
import { AppCache } from '@/store/preferences'
import { EditButton } from '@/widgets/form/EditButton'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm, usePage } from '@/widgets/form/useForm'
import { useSaving } from './useSaving'

type Props = {
  /** As the bank configured it. */
  layout: unknown
  params: RouteParams['FormScreenV2']
  /** The schedule that is shown or edited. Empty for other records. */
  record: SavedData
}

/** Read-only fields show a list as one text. */
const joinLists = (record: SavedData) =>
  Object.fromEntries(
    Object.entries(record).map(([name, value]) => [name, Array.isArray(value) ? value.join(' + ') : value]),
  )

/** Opens the list of the record's payments. */
function openPassbook(page_id: string) {
  const data = {
    userIdentifier: AppCache.get('LOGINUSERNAME'),
    Limit: 50,
    serviceID: '',
    TransactionStatus: '',
    FromDate: '',
    ToDate: '',
  }
  const componentType = ReportComponentType.COMPONENT_TYPE_PASSBOOK
  navigate('PassbookScreen', { page_id, componentType, request: { request: { data } } })
}

/** The form of a record, and the result after it was saved or deleted. */
export function RecordForm({ layout, params, record }: Props) {
  const { bankType = BankTypes.meter_beneficiary, response, responseBindFromObject, details } = params
  const isView = params.isViewComponent && !params.isEditComponent
  const isSchedule = record.scheduleId !== undefined
  const kind = kindOf(bankType, isSchedule)

  const [requestTransactionId] = useState(createIdempotencyKey)
  const configured = usePage(layout)
  /** The details of the payment that the schedule repeats. */
  const lines = useMemo(() => details ?? scheduleLines(record), [details, record])
  const page = useMemo(() => {
    const values = isView ? joinLists(scheduleValues(record)) : record
    return fillPage(configured, { record: values, response, responseBindFromObject, requestTransactionId, lines })
  }, [configured, isView, record, response, responseBindFromObject, lines, requestTransactionId])

  /** Opens the edit page, or the page that the bank has configured, with the values of this one. */
  const open = (route: string, page_id = kind.editPage) =>
    openRoute(route, {
      response,
      responseBindFromObject,
      bankType,
      extraParam: params.extraParam,
      fromScreen: params.fromScreen,
      page_id,
      isEditComponent: true,
      bankEdit: kind.deletion !== undefined,
      ...(isSchedule && { ScheduledData: record }),
    })
  const { saved, submit, leave } = useSaving({
    page,
    params,
    kind,
    record,
    open: isView ? open : undefined,
    clearSecrets: () => form.clearSecrets(),
  })
  const form: Form = useForm(page, { onSubmit: submit, showDeleteButton: params.bankEdit, onBackPress: leave })
  const text = useText()
  useBackPress(leave)

  if (saved !== undefined) {
    return (
      <>
        <CustomToolbar description={page.page_description} isBack onBackPress={leave} />
        <ResultView message={saved} onBackPress={leave} isToLast={params.fromScreen !== 'FormScreenNew'} />
      </>
    )
  }
  // A list may have any records, such as complaints. They can be changed only if it names a page for that.
  const listedPage = params.showEditButton ? readText(getValueUsingKey('edit.page_id', params.bankObject)) : undefined
  const editPage = listedPage ?? (params.hideEditButton === false ? kind.editPage : undefined)
  return (
    <>
      <CustomToolbar title={page.page_title} description={page.page_description} isBack onBackPress={leave} />
      <ViewFrame title={page.page_title} isBrief={!lines}>
        <FormComponent form={form} isDeletable={params.bankEdit && kind.deletion !== undefined} />
        {params.isViewPassbook && (
          <ImageTextButton
            label={text('dashboard.recentTransaction')}
            icon="ic_bank_passbook"
            onPress={() => openPassbook(kind.passbook)}
            testLabel="btnViewPassbook"
          />
        )}
        {editPage && <EditButton onPress={() => open('FormScreenV2', editPage)} testLabel="btnEditV2" />}
      </ViewFrame>
    </>
  )
}
