import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListLoader } from '@/components/states/ListLoader'
import { SafeView } from '@/components/layout/SafeView'
import { getValueUsingKey } from '@/core/values/paths'
import { isRecord } from '@/core/values/objects'
import { hasReadableFields } from '@/forms/page/parseResponse'
import { useParams } from '@/navigation/params'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useGeoLocation } from '@/navigation/phone/useGeoLocation'
import { errorText } from '@/network/judge'
import { usualPayment } from './kind'
import { PaymentScreen } from './PaymentScreen'

/** A service that the bank describes: sending money, a top-up, a bill, a voucher. */
export function FormScreenNew() {
  const params = useParams('FormScreenNew')
  const { status, answer, reload } = useLoaded('GET_FORM_CONFIGURATION', params.page_id ?? '')
  const layout = getValueUsingKey('data.layout_data', answer)
  const geoLocation = useGeoLocation(isRecord(layout) && JSON.stringify(layout).includes('geoLocation'))

  // A page without fields pays at once, so those that can't be read must not count as none.
  const isReadable = isRecord(layout) && [layout, layout.authentication_configuration].every(hasReadableFields)
  const hasFailed = status === 'failed' || (status === 'ready' && !isReadable)
  if (!hasFailed && status === 'ready' && geoLocation !== undefined) {
    return (
      <SafeView>
        <PaymentScreen layout={layout} geoLocation={geoLocation} params={params} kind={usualPayment} />
      </SafeView>
    )
  }
  return (
    <SafeView>
      <CustomToolbar isBack />
      {hasFailed ? <CouldNotLoad reason={answer && errorText(answer)} onRetry={reload} /> : <ListLoader />}
    </SafeView>
  )
}
