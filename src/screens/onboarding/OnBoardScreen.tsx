import { useRoute } from '@react-navigation/native'
import { useMemo } from 'react'
import { buildOnboardFieldConfiguration } from '@/banking/kyc/buildOnboardFieldConfiguration'
import { detailsAddress, readFieldDetails } from '@/banking/kyc/fieldDetails'
import { flowOf } from '@/banking/kyc/onboardingFlows'
import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { useText } from '@/localisation/strings'
import { useAsked } from '@/navigation/loading/useAsked'
import { useParams } from '@/navigation/params'
import { callAPI } from '@/network/callAPI'
import { OpenOnboarding } from './OpenOnboarding'
import { readOpening } from './opening'

/** A form about a person: a new customer, or one who changes their data or proves their identity. */
export function OnBoardScreen() {
  const { key } = useRoute()
  const params = useParams('OnBoardScreen')
  const text = useText()
  const { title, userDetails, profileConfigData } = params
  const opening = useMemo(() => readOpening(params, key), [params, key])
  const { entity, type, userAccountIdentifier } = opening
  // The screen before passes the user's own profile. Without it, an empty form would clear the user's record.
  const needsDetails = !profileConfigData && !flowOf(type).isOwn && entity !== ''
  const { status, answer, reason, retry } = useAsked(
    needsDetails ? () => callAPI({ url: detailsAddress(entity, params) }) : undefined,
  )
  const data: unknown = profileConfigData ?? answer?.data
  const details = useMemo(() => readFieldDetails(data), [data])
  const sections = useMemo(
    () =>
      buildOnboardFieldConfiguration(details.fieldJson, {
        type,
        userDetails,
        userAccountIdentifier,
        kycUploadURL: details.kycUploadURL,
      }),
    // The texts of the form change with the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [details, type, userDetails, userAccountIdentifier, text],
  )
  if (status === 'ready' && sections.steps.length > 0) {
    return <OpenOnboarding title={title} opening={opening} details={details} {...sections} />
  }
  return (
    <SafeView>
      <CustomToolbar title={title} isBack />
      {status === 'loading' && <ListLoader />}
      {status === 'failed' && <CouldNotLoad reason={reason} onRetry={retry} />}
      {status === 'ready' && <ListEmptyComponent />}
    </SafeView>
  )
}
