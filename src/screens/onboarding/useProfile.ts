import { useEffect, useMemo } from 'react'
import { buildOnboardFieldConfiguration } from '@/banking/kyc/buildOnboardFieldConfiguration'
import { detailsAddress } from '@/banking/kyc/fieldDetails'
import { profileAccount } from '@/banking/kyc/profileAccount'
import { UseForOnBoard } from '@/core/constants'
import { isRecord } from '@/core/values/objects'
import { useText } from '@/localisation/strings'
import { useAsked } from '@/navigation/loading/useAsked'
import type { RouteParams } from '@/navigation/routes'
import { callAPI } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { getAuthorizationToken, getProfileType } from '@/platform/app/build'
import { readAccount, useAccount, useAccountRequest } from '@/store/account'
import { actions } from '@/store/actions'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'

/** How the bank describes a profile. It wants to hear of one channel, whatever the app is, and of the viewer's level. */
const fetchDescription = (entity: string) =>
  callAPI({
    url: detailsAddress(entity, { kycid: AppCache.get('KEY_KYC_LEVEL') }),
    headers: {
      'X-XSRF-TOKEN': AppCache.get('KEY_XSRF'),
      authorization: getAuthorizationToken(),
      accesssChannel: 'MOBILE_APP',
    },
  })

/** A user and what the bank keeps of them. Both are asked for as the screen opens. */
export function useProfile(given: RouteParams['ProfileDetailScreen']) {
  const { isManageUser = false, userEntityId, forward_request } = given
  const userIdentifier = forward_request?.mobile ?? given.userIdentifier ?? AppCache.get('LOGINUSERNAME')
  const isOwn = !isManageUser && userIdentifier === AppCache.get('LOGINUSERNAME')
  const own = useAccount()
  const ownRequest = useAccountRequest()
  const { run } = useRun()
  const text = useText()

  // Builds for nobody in particular know no profiles.
  const ifKnown = (ask: () => Promise<ApiResponse | undefined>) => (getProfileType() ? ask : undefined)
  const description = useAsked(ifKnown(() => fetchDescription(userEntityId ?? AppCache.get('KEY_UserEntityID'))))
  const asked = useAsked(
    ifKnown(() =>
      isOwn
        ? own.reload()
        : run('GET_PROFILE_USER_ACCOUNT', isManageUser ? { mobile: userIdentifier } : { userIdentifier }, {
            isManageUser,
          }),
    ),
  )
  useEffect(
    () => () => {
      // Nobody else's account stays in memory.
      store.dispatch(actions.clearOtherUserAccount())
      store.dispatch(actions.clearProfileUserAccount())
    },
    [],
  )
  const answer = isOwn ? own.answer : asked.answer
  const account = useMemo(() => profileAccount(answer), [answer])
  const profileConfigData = isRecord(description.answer?.data) ? description.answer.data : undefined
  const sections = useMemo(
    () =>
      buildOnboardFieldConfiguration(profileConfigData?.fieldJson, {
        type: UseForOnBoard.Profile,
        userDetails: account.userDetails,
        allDetails: isManageUser && isRecord(answer?.data) ? answer.data : {},
      }).steps,
    // The labels change with the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [profileConfigData, account, answer, isManageUser, text],
  )
  // Whoever has just changed the own record must not begin the next change with the old one, which would undo the first.
  const newest = isOwn && asked.status === 'ready' ? { ...asked, status: ownRequest } : asked
  const failed = [description, newest].filter(({ status }) => status === 'failed')
  const isReady = description.status === 'ready' && newest.status === 'ready'
  return {
    userIdentifier,
    isOwn,
    account,
    /** Who it is, as long as it isn't the logged-in user. */
    person: isOwn ? undefined : (readAccount(asked.answer) ?? {}),
    /** What the bank has said of the form. */
    profileConfigData,
    sections,
    status: failed.length > 0 ? 'failed' : isReady ? 'ready' : 'loading',
    reason: failed[0]?.reason,
    retry: () => failed.forEach(({ retry }) => retry()),
  } as const
}

export type Profile = ReturnType<typeof useProfile>
