import { useEffect, useMemo } from 'react'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { getValueUsingKey } from '@/core/values/paths'
import { readFlow } from '@/banking/flow/layout'
import { lacksLookup } from '@/banking/flow/notification'
import { useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useConsentPage, useParams } from '@/navigation/params'
import { usesLocation, useGeoLocation } from '@/navigation/phone/useGeoLocation'
import { forgetLogin, isInside } from '@/store/session'
import { isAppLogin } from '@/store/userToken'
import { leaveFlow } from './ruleActions'
import { FlowView } from './FlowView'
import { LoadingFrame, UnknownRequest } from './LoadingFrame'
import { pageIdOf, positionOf } from './params'

/** A service whose steps the bank configures, such as buying a ticket, signing up, or paying a shop's request for money. */
export function ServiceScreenV2() {
  const params = useParams('ServiceScreenV2')
  const text = useText()
  const { status, answer, reason, reload } = useLoaded('GET_FORM_CONFIGURATION', pageIdOf(params))
  const configured = status === 'ready' ? getValueUsingKey('data.layout_data', answer) : undefined
  // The texts of the steps change with the language.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  const layout = useMemo(() => readFlow(configured), [configured, text])
  const geoLocation = useGeoLocation(usesLocation(configured))
  // The login of an activation ends when its screen closes. The app's own login, which a sign-up uses, stays.
  useEffect(
    () => () => {
      if (!isInside() && !isAppLogin()) forgetLogin()
    },
    [],
  )

  useBackPress(leaveFlow)
  const hasSteps = layout.steps[positionOf(params.step)] !== undefined
  // The message is a shop's request for money, and `FlowView` goes on asking.
  useConsentPage(params.notificationData !== undefined && !hasSteps)

  if (params.notificationData && lacksLookup(layout))
    return (
      <LoadingFrame params={params}>
        <UnknownRequest />
      </LoadingFrame>
    )
  if (hasSteps && geoLocation !== undefined)
    return <FlowView layout={layout} params={params} geoLocation={geoLocation} />
  return (
    <LoadingFrame params={params}>
      {status === 'loading' || hasSteps ? <ListLoader /> : <CouldNotLoad reason={reason} onRetry={reload} />}
    </LoadingFrame>
  )
}
