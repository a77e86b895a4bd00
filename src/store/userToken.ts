let userToken = ''

/** The "authorization" value of the logged-in user, or "". It stands in memory only; the session keeps it safe. */
export const getUserToken = () => userToken
export const setUserToken = (token: string) => {
  userToken = token
}
