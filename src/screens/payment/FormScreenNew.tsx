import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListLoader } from '@/components/states/ListLoader'
import { SafeView } from '@/components/layout/SafeView'
import { getValueUsingKey } from '@/core/values/paths'
import { isRecord } from '@/core/values/objects'
import { getFlowConfiguration } from '@/banking/payment/getFlowConfiguration'
import { hasReadableFields } from '@/forms/page/parseResponse'
import { useParams } from '@/navigation/params'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { usesLocation, useGeoLocation } from '@/navigation/phone/useGeoLocation'
import { merchantPayment, usualPayment } from './kind'
import type { PaymentKind } from './kind'
import { PaymentScreen } from './PaymentScreen'

function PaymentLoader({ kind }: { kind: PaymentKind }) {
  const params = useParams(kind.route)
  const { status, answer, reason, reload } = useLoaded('GET_FORM_CONFIGURATION', params.page_id ?? '')
  const layout = getValueUsingKey('data.layout_data', answer)
  const geoLocation = useGeoLocation(usesLocation(layout))

  // A page without fields pays at once, so one with unreadable fields must not count as a page without fields.
  const { isOTP, is2FA } = getFlowConfiguration(layout)
  const isReadable =
    isRecord(layout) &&
    hasReadableFields(layout) &&
    (!(isOTP || is2FA) || hasReadableFields(layout.authentication_configuration))
  const hasFailed = status === 'failed' || (status === 'ready' && !isReadable)
  if (!hasFailed && status === 'ready' && geoLocation !== undefined) {
    return (
      <SafeView>
        <PaymentScreen layout={layout} geoLocation={geoLocation} params={params} kind={kind} />
      </SafeView>
    )
  }
  return (
    <SafeView>
      <CustomToolbar showsKnownTitle isBack />
      {hasFailed ? <CouldNotLoad reason={reason} onRetry={reload} /> : <ListLoader />}
    </SafeView>
  )
}

/** A payment that the bank has configured, such as sending money, a top-up, a bill or a voucher. */
export const FormScreenNew = () => <PaymentLoader kind={usualPayment} />
/** QR codes of the payment scheme: customers scan and pay them, merchants show them. */
export const FormScreenNewMMQR = () => <PaymentLoader kind={merchantPayment} />
