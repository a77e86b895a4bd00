import { userAccount } from '../page/userAccount'

type Data = Readonly<Record<string, unknown>>

/** `geoLocation` is "0 0" if the user refused, and blank if nobody has asked. */
function placeOf(geoLocation: string) {
  const [latitude, longitude] = geoLocation.split(' ').map(Number)
  if (geoLocation === '') return undefined
  return geoLocation === '0 0' ? { status: 'denied' } : { status: 'granted', location: { latitude, longitude } }
}

/** A screen under the names that the bank's configuration knows: "state.userIdentifier", "props.route.params.page_id". */
export const namesOfScreen = (params: Data, geoLocation: string, known: Data) => ({
  state: {
    ...params,
    // Paths name the answer within the part of the store that holds it, which is called the same.
    getUserAccountData: { getUserAccountData: userAccount() },
    latestLocation: placeOf(geoLocation),
    ...known,
  },
  props: { ...params, route: { params } },
})
