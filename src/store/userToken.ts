let userToken = ''
let isApps = false
/** The logins of services that are open where nobody has logged in. The screens that they lead to need them, too. */
const lent = new Map<object, string>()

/** The "authorization" value of the logged-in user, or "". It stands in memory only; the session keeps it safe. */
export const getUserToken = () => Array.from(lent.values()).at(-1) ?? userToken

/** Another login, or its end, is the end of what was lent, too. */
export const setUserToken = (token: string, isOfApp = false) => {
  lent.clear()
  userToken = token
  isApps = isOfApp
}

export const lendToken = (service: object, token: string) => void lent.set(service, token)
export const returnToken = (service: object) => void lent.delete(service)

/** The app itself has logged in, for somebody whom the bank doesn't know yet: nobody's requests name a user. */
export const isAppsToken = () => isApps
