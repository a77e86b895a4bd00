import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { getAuthorizationToken } from '@/platform/app/build'
import type { ApiResponse } from '@/network/types'

/** Logs in with the app's own credentials, for a user without a login. Only the flow that calls this uses the token. */
export const fetchAppToken = () =>
  callAPI({
    url: ApiEndpoints.Login,
    method: 'POST',
    request: { data: { grantType: 'client_credentials' } },
    accessToken: getAuthorizationToken('post'),
    // The request must name no user, and so not the last user of this phone either.
    replaceLoggedInUser: true,
    changes: false,
  })

/** The "authorization" value from the answer to a login, or "". */
export function authorizationIn(answer: ApiResponse | undefined) {
  const token = readText(getValueUsingKey('data.access_token', answer))
  return token ? `Bearer ${token}` : ''
}
