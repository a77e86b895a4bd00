import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { getAuthorizationToken } from '@/platform/app/build'
import type { ApiResponse } from '@/network/types'

/** The app logs in for itself, where nobody has yet. Its token belongs to the flow that asked for it. */
export const fetchAppToken = () =>
  callAPI({
    url: ApiEndpoints.Login,
    method: 'POST',
    request: { data: { grantType: 'client_credentials' } },
    accessToken: getAuthorizationToken('post'),
    // Nobody's: least of all that of whoever used the phone last.
    replaceLoggedInUser: true,
    changes: false,
  })

/** The "authorization" value in the answer to a login; "" if there is none. */
export function authorizationIn(answer: ApiResponse | undefined) {
  const token = readText(getValueUsingKey('data.access_token', answer))
  return token ? `Bearer ${token}` : ''
}
