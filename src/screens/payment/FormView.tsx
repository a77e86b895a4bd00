import { Configuration } from '@/core/constants'
import { BankTypes } from '@/core/constants'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import type { Form } from '@/forms/open/createForm'
import type { PaymentPage } from '@/banking/payment/types'
import { navigate } from '@/navigation/navigator'
import { forCustomer } from '@/platform/app/build'
import { WidgetsComponent } from '@/widgets/display/WidgetsComponent'
import { FormComponent } from '@/widgets/form/FormComponent'
import { RecordButtons } from '@/widgets/form/RecordButtons'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'

type Props = { form: Form; page: PaymentPage; params: PaymentParams; kind: PaymentKind }

/** What the user fills in. Saved records can be edited and deleted from here. */
export function FormView({ form, page, params, kind }: Props) {
  const { showEditButton, showDeleteButton, bankType } = params
  // The request and the way back stay this page's own.
  const { response, responseBindFromObject, bankObject, fromScreen, extraParam, onRefresh } = params
  const edit = () =>
    navigate(kind.route, {
      response,
      responseBindFromObject,
      bankObject,
      bankType,
      extraParam,
      fromScreen,
      onRefresh,
      page_id: readText(getValueUsingKey('edit.page_id', bankObject)) ?? Configuration.UpdateBankDetail,
      showEditButton: false,
      showDeleteButton: bankType !== BankTypes.reminder,
    })
  return (
    <>
      <WidgetsComponent widgetData={page.widgets} />
      <FormComponent form={form} showMMLogo={forCustomer(kind.isForMerchants, false)} />
      <RecordButtons
        onEdit={showEditButton ? edit : undefined}
        onDelete={showDeleteButton ? () => void form.submit({ isDelete: true }) : undefined}
      />
    </>
  )
}
