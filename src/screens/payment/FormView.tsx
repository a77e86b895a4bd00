import { Configuration } from '@/core/constants'
import { BankTypes } from '@/core/constants'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import type { Form } from '@/forms/open/createForm'
import { canDelete } from '@/banking/payment/toPaymentPage'
import type { PaymentPage } from '@/banking/payment/types'
import { navigate } from '@/navigation/navigator'
import { forCustomer } from '@/platform/app/build'
import { WidgetsComponent } from '@/widgets/display/WidgetsComponent'
import { EditButton } from '@/widgets/form/EditButton'
import { FormComponent } from '@/widgets/form/FormComponent'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'

type Props = { form: Form; page: PaymentPage; params: PaymentParams; kind: PaymentKind }

/** The payment's form. The user can also edit and delete a saved record here. */
export function FormView({ form, page, params, kind }: Props) {
  const { showEditButton, showDeleteButton, bankType } = params
  // The other parameters, such as the request and how to go back, are only for this page.
  const { response, responseBindFromObject, bankObject, fromScreen, extraParam, onRefresh } = params
  // A list may open any page, such as the payment of an invoice. Only a list of accounts has a usual page to edit them.
  const usualPage = bankType === BankTypes.reminder ? undefined : Configuration.UpdateBankDetail
  const editPage = readText(getValueUsingKey('edit.page_id', bankObject)) ?? usualPage
  const isDeletable = showDeleteButton && canDelete(page, getValueUsingKey('delete', bankObject))
  const edit = () =>
    navigate(kind.route, {
      response,
      responseBindFromObject,
      bankObject,
      bankType,
      extraParam,
      fromScreen,
      onRefresh,
      page_id: editPage,
      showEditButton: false,
      showDeleteButton: bankType !== BankTypes.reminder,
    })
  return (
    <>
      <WidgetsComponent widgetData={page.widgets} />
      <FormComponent form={form} showMMLogo={forCustomer(kind.isForMerchants, false)} isDeletable={isDeletable} />
      {showEditButton && editPage && <EditButton onPress={edit} testLabel="btnEdit" />}
    </>
  )
}
