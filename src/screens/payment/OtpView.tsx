import { useMemo } from 'react'
import type { PaymentPage } from '@/banking/payment/types'
import { mapFields } from '@/forms/page/mapFields'
import type { PageConfiguration, SavedData } from '@/forms/page/types'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm } from '@/widgets/form/useForm'
import type { PaymentScreenState } from './createPayment'

type Props = { page: PaymentPage; payment: PaymentScreenState; savedData: SavedData }

/** Removes "Resend OTP", unless the field has a request of its own for that. */
const withoutResend = (page: PageConfiguration): PageConfiguration => ({
  ...page,
  page_field_configuration: mapFields(page.page_field_configuration, ({ options }) => ({
    resendButton: options.resendButton && options.resendRequest !== undefined,
  })),
})

/** Asks for the OTP that confirms the payment. */
export function OtpView({ page: { otpPage }, payment, savedData }: Props) {
  const canResend = payment.canResend()
  const page = useMemo(() => (canResend ? otpPage : withoutResend(otpPage)), [otpPage, canResend])
  const form = useForm(page, {
    savedData,
    onSubmit: ({ request }) => payment.send(request),
    onPressResend: payment.resend,
    onBackPress: payment.back,
  })
  return <FormComponent form={form} />
}
