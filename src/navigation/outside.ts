import { flush } from '@/store/persistence'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { frontKey, isFirstScreen, blocksMessages, untilLeft } from './navigator'
import { untilNoOverlays } from './overlays/overlayStack'

/** A message or a link, which the user has tapped or which opens by itself. */
type Arrival = Readonly<{
  /** The setting that keeps it for the next login. */
  place: 'KEY_REDIRECT_TO_NOTIFICATION' | 'KEY_REDIRECT_FROM_LINK'
  what: object
  open: () => void
}>

/** What waits for its turn, and the end of the last one's. */
const waiting = new Set<object>()
let turn = Promise.resolve()

export const isWaiting = (what: object) => waiting.has(what)

/** For the home screen to open. What is pushed to a user whom the phone has forgotten is for nobody else. */
export function keep({ place, what }: Omit<Arrival, 'open'>) {
  if (place === 'KEY_REDIRECT_FROM_LINK' || !AppCache.get('KEY_IS_USER_FORGOTTEN')) AppCache.set({ [place]: what })
}

/** A yes to what is asked now isn't meant for what comes from outside, and how a payment has gone is read first. */
async function untilFree() {
  await untilNoOverlays()
  while (isInside() && blocksMessages()) {
    await untilLeft()
    await untilNoOverlays()
  }
}

/** Tells whether the user has come to a page that can be left again. */
async function open(arrival: Arrival) {
  const { place, what } = arrival
  await untilFree()
  if (isInside()) {
    if (AppCache.get(place) === what) AppCache.set({ [place]: null })
    // Noted on the phone first: what stops the app must not come again after each login.
    await flush()
    await untilFree()
  }
  const front = frontKey()
  if (isInside()) arrival.open()
  else keep(arrival)
  return frontKey() !== front && !isFirstScreen()
}

/** Opens what has come from outside once it hides nothing: one after the other, and after the next login if need be. */
export async function openInTurn(arrival: Arrival) {
  // The app may end before its turn.
  keep(arrival)
  if (!isInside()) return
  waiting.add(arrival.what)
  const opened = turn.then(() => open(arrival))
  turn = (async () => {
    const hasPage = await opened.catch(() => false)
    waiting.delete(arrival.what)
    if (hasPage && waiting.size > 0) await untilLeft()
  })()
  await opened
}
