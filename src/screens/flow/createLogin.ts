import { isOwnLogin } from '@/banking/flow/isOwnLogin'
import { authorizationIn } from '@/banking/steps/fetchAppToken'
import { validateResponse } from '@/navigation/session'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { isInside, renewSession } from '@/store/session'
import { getUserToken, setServiceToken, removeServiceToken } from '@/store/userToken'

/** The login with which a service asks the bank: that of the user, until a rule brings one of somebody else. */
export function createLogin() {
  const service = {}
  let accessToken = ''
  let isOpen = false

  function take(authorization: string, isUsers: boolean) {
    if (isInside() && isUsers) {
      accessToken = ''
      void renewSession(authorization)
    } else if (!isOpen) return
    else if (isInside()) accessToken = authorization
    // Nobody's login is disturbed by it, and the screens that the service leads to need one, too.
    else setServiceToken(service, authorization)
  }

  return {
    /** For the rules and the forms of the service. */
    ask: (call: ApiCallOptions) => callAPI({ ...call, accessToken: call.accessToken || accessToken }),
    /** For the answers. */
    validateResponse: (answer: ApiResponse, options?: { isList: boolean }) =>
      validateResponse(answer, { ...options, isOthers: accessToken !== '' }),
    /** Of somebody else; "" for that of the user. */
    getAccessToken: () => accessToken,
    /** Before a rule's call, with what the steps have sent. Gives the function that takes the login in its answer. */
    expect(sent: unknown) {
      const [own, users] = [accessToken, getUserToken()]
      const user = AppCache.get('LOGINUSERNAME')
      return (call: ApiCallOptions, answer: ApiResponse) => {
        const authorization = authorizationIn(answer)
        // Somebody else may have logged in since.
        const isUsers = users === getUserToken() && isOwnLogin({ ...call, accessToken: own }, sent, user)
        if (authorization) take(authorization, isUsers)
      }
    },
    /** Gives the function that closes it: what was not the user's own goes with the service. */
    open() {
      isOpen = true
      return () => {
        isOpen = false
        removeServiceToken(service)
      }
    },
  }
}
