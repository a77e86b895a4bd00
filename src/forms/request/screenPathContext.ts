import { userAccount } from '../page/userAccount'

type Data = Readonly<Record<string, unknown>>

/** `geoLocation` is "0 0" if the user has refused, and blank if the app hasn't asked. */
function placeOf(geoLocation: string) {
  const [latitude, longitude] = geoLocation.split(' ').map(Number)
  if (geoLocation === '') return undefined
  return geoLocation === '0 0' ? { status: 'denied' } : { status: 'granted', location: { latitude, longitude } }
}

/**
 * A screen's data under the names that the bank's configuration uses: "state.userIdentifier",
 * "props.route.params.page_id".
 */
export const screenPathContext = (params: Data, geoLocation: string, known: Data) => ({
  state: {
    ...params,
    // Paths first name the part of the store, and then the answer in it, which has the same name.
    getUserAccountData: { getUserAccountData: userAccount() },
    latestLocation: placeOf(geoLocation),
    ...known,
  },
  props: { ...params, route: { params } },
})
