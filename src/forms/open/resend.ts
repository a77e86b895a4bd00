import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import type { Engine } from './engine'
import type { Field } from './field'
import { mappedCall } from '../request/requestMapper'

/** Requests another OTP: with the request that the field describes, or through the screen. */
export async function resend({ mutate, host, savedData }: Engine, { options }: Field) {
  const { onResendURL, resendURL, resendMethod: method = '', resendRequest = [], resendRequestHeader = [] } = options
  const url = onResendURL ?? resendURL ?? ''
  const { onPressResend, showMessage } = host()
  const isOwn = !isEmpty(resendRequest[0]?.key) && resendRequestHeader.length > 0
  if (!isOwn && onPressResend) return onPressResend(url, method)
  // No OTP will come, so show an error.
  if (!isOwn || url === '') return showMessage?.('Failure', text('error.message.serverError2'))

  const known = savedData()
  const { request, response, previousData } = known
  const call = mappedCall({
    // The only way to the values of a payment, which has no numbered requests.
    classAlias: { props: { savedData: known, options } },
    url,
    method,
    requestList: resendRequest,
    headerList: resendRequestHeader,
    requestObjStepWise: request,
    responseObjStepWise: response,
    previousData,
  })
  await mutate(call, ({ isAccepted }) => {
    if (isAccepted) showMessage?.('Success', text('otp.successMsg'))
  })
}
