import type { PaymentPage } from '@/banking/payment/types'
import type { SavedData } from '@/forms/page/types'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm } from '@/widgets/form/useForm'
import type { PaymentScreenState } from './createPayment'

type Props = { page: PaymentPage; payment: PaymentScreenState; savedData: SavedData }

/** Asks for the OTP that confirms the payment. */
export function OtpView({ page, payment, savedData }: Props) {
  const form = useForm(page.otpPage, {
    savedData,
    onSubmit: ({ request }) => payment.send(request),
    onPressResend: payment.resend,
    onBackPress: payment.back,
  })
  return <FormComponent form={form} />
}
