import { isOwnLogin } from '@/banking/flow/isOwnLogin'
import { authorizationIn } from '@/banking/steps/fetchAppToken'
import { validateResponse } from '@/navigation/session'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { isInside, renewSession } from '@/store/session'
import { getUserToken, setServiceToken, removeServiceToken } from '@/store/userToken'

/** The login of a service's requests: the user's, until the answer to a rule's call contains another person's token. */
export function createLogin() {
  const service = {}
  let accessToken = ''
  let isOpen = false

  function apply(authorization: string, isUsers: boolean) {
    if (isInside() && isUsers) {
      accessToken = ''
      void renewSession(authorization)
    } else if (!isOpen) return
    else if (isInside()) accessToken = authorization
    // No user is logged in, and the screens that the service opens need a token, too.
    else setServiceToken(service, authorization)
  }

  return {
    callAPI: (call: ApiCallOptions) => callAPI({ ...call, accessToken: call.accessToken || accessToken }),
    validateResponse: (answer: ApiResponse, options?: { isList: boolean }) =>
      validateResponse(answer, { ...options, isOthers: accessToken !== '' }),
    /** Another person's token, or "" while the service uses the user's. */
    getAccessToken: () => accessToken,
    /** Runs before a rule's call, with the requests of the steps. Returns the function that applies the answer's token. */
    beforeCall(sent: unknown) {
      const [own, users] = [accessToken, getUserToken()]
      const user = AppCache.get('LOGINUSERNAME')
      return (call: ApiCallOptions, answer: ApiResponse) => {
        const authorization = authorizationIn(answer)
        // Another user may have logged in since.
        const isUsers = users === getUserToken() && isOwnLogin({ ...call, accessToken: own }, sent, user)
        if (authorization) apply(authorization, isUsers)
      }
    },
    /** Returns the function that closes the service. Its own token is removed then. */
    open() {
      isOpen = true
      return () => {
        isOpen = false
        removeServiceToken(service)
      }
    },
  }
}
