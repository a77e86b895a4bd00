let userToken = ''
let isApps = false

/** The "authorization" value of the logged-in user, or "". It stands in memory only; the session keeps it safe. */
export const getUserToken = () => userToken
export const setUserToken = (token: string, isOfApp = false) => {
  userToken = token
  isApps = isOfApp
}

/** The app itself has logged in, for somebody whom the bank doesn't know yet: nobody's requests name a user. */
export const isAppsToken = () => isApps
