import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import { getAuthorizationToken } from '@/platform/app/build'

/**
 * The app logs in for itself, where nobody has yet. Only the flow that asked may use the "authorization" value; it is
 * empty if there is none.
 */
export async function fetchAppToken() {
  const answer = await callAPI({
    url: ApiEndpoints.Login,
    method: 'POST',
    request: { data: { grantType: 'client_credentials' } },
    accessToken: getAuthorizationToken('post'),
    changes: false,
  })
  const token = readText(getValueUsingKey('data.access_token', answer))
  return { answer, authorization: token && judge(answer).accepted ? `Bearer ${token}` : '' }
}
