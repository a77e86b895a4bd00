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

/** Loads the description of a profile. The bank expects the same channel from all apps, and the viewer's KYC level. */
const fetchDescription = (entity: string) =>
  callAPI({
    url: detailsAddress(entity, { kycid: AppCache.get('KEY_KYC_LEVEL') }),
    headers: {
      'X-XSRF-TOKEN': AppCache.get('KEY_XSRF'),
      authorization: getAuthorizationToken(),
      accesssChannel: 'MOBILE_APP',
    },
  })

/** Loads a user's account, and the description of their profile. */
export function useProfile(params: RouteParams['ProfileDetailScreen']) {
  const { isManageUser = false, userEntityId, forward_request } = params
  const userIdentifier = forward_request?.mobile ?? params.userIdentifier ?? AppCache.get('LOGINUSERNAME')
  const isOwn = !isManageUser && userIdentifier === AppCache.get('LOGINUSERNAME')
  const own = useAccount()
  const ownRequest = useAccountRequest()
  const { run } = useRun()
  const text = useText()

  // Some builds aren't made for one kind of user, and have no profiles.
  const ifSupported = (ask: () => Promise<ApiResponse | undefined>) => (getProfileType() ? ask : undefined)
  const description = useAsked(ifSupported(() => fetchDescription(userEntityId ?? AppCache.get('KEY_UserEntityID'))))
  const asked = useAsked(
    ifSupported(() =>
      isOwn
        ? own.reload()
        : run('GET_PROFILE_USER_ACCOUNT', isManageUser ? { mobile: userIdentifier } : { userIdentifier }, {
            isManageUser,
          }),
    ),
  )
  useEffect(
    () => () => {
      // Another person's account must not stay in memory.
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
  // After a change of the user's own record, the new one has to load first. The next change would undo the first one if it
  // started with the old record.
  const newest = isOwn && asked.status === 'ready' ? { ...asked, status: ownRequest } : asked
  const failed = [description, newest].filter(({ status }) => status === 'failed')
  const isReady = description.status === 'ready' && newest.status === 'ready'
  return {
    userIdentifier,
    isOwn,
    account,
    /** The person, if it isn't the logged-in user. */
    person: isOwn ? undefined : (readAccount(asked.answer) ?? {}),
    /** The bank's description of the profile's form. */
    profileConfigData,
    sections,
    status: failed.length > 0 ? 'failed' : isReady ? 'ready' : 'loading',
    reason: failed[0]?.reason,
    retry: () => failed.forEach(({ retry }) => retry()),
  } as const
}

export type Profile = ReturnType<typeof useProfile>
