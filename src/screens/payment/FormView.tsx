import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useTheme } from '@/components/theme'
import { Configuration } from '@/core/constants'
import { BankTypes } from '@/core/constants'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import type { Form } from '@/forms/open/createForm'
import type { PaymentPage } from '@/banking/payment/types'
import { useText } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { FormComponent, WidgetsComponent } from '@/widgets'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'

type Props = { form: Form; page: PaymentPage; params: PaymentParams; kind: PaymentKind }

/** What the user fills in. Saved records can be edited and deleted from here. */
export function FormView({ form, page, params, kind }: Props) {
  const { space } = useTheme()
  const text = useText()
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
      <FormComponent form={form} />
      {(showEditButton || showDeleteButton) && (
        <View style={{ gap: space(2), paddingHorizontal: space(4), paddingBottom: space(4) }}>
          {showEditButton && (
            <Button title={text('common.btnEdit')} variant="border" onPress={edit} testLabel="btnEdit" />
          )}
          {showDeleteButton && (
            <Button
              title={text('common.delete')}
              variant="grey"
              isDisableAfterClick={false}
              onPress={() => void form.submit({ isDelete: true })}
              testLabel="itbDeleteForm"
            />
          )}
        </View>
      )}
    </>
  )
}
