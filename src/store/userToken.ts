let userToken = ''
let isAppToken = false
/** Tokens of open services with a login of their own. The screens that they open need them, too. */
const serviceTokens = new Map<object, string>()

/** The "authorization" value: that of the last opened service with its own login, or else that of the user, or "". */
export const getUserToken = () => Array.from(serviceTokens.values()).at(-1) ?? userToken

/** A new login or a logout also removes the tokens of services. */
export const setUserToken = (token: string, ofApp = false) => {
  serviceTokens.clear()
  userToken = token
  isAppToken = ofApp
}

export const setServiceToken = (service: object, token: string) => void serviceTokens.set(service, token)
export const removeServiceToken = (service: object) => void serviceTokens.delete(service)

/** Whether the app has logged in with its own credentials, for a new user. Requests then name no user. */
export const isAppLogin = () => isAppToken
