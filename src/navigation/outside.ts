import { flush } from '@/store/persistence'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { frontKey, isFirstScreen, blocksMessages, untilLeft } from './navigator'
import { untilNoOverlays } from './overlays/overlayStack'

/** A push message or a link that the user has tapped, or that opens by itself. */
type Arrival = Readonly<{
  /** The setting that stores it until the next login. */
  setting: 'KEY_REDIRECT_TO_NOTIFICATION' | 'KEY_REDIRECT_FROM_LINK'
  content: object
  open: () => void
}>

/** The messages and links that wait, and the end of the last one's turn. */
const waiting = new Set<object>()
let turn = Promise.resolve()

export const isWaiting = (content: object) => waiting.has(content)

/** Stores it for the home screen. A message to a user who was deleted from the phone isn't stored for the next one. */
export function keep({ setting, content }: Omit<Arrival, 'open'>) {
  const isForNextUser = setting === 'KEY_REDIRECT_FROM_LINK' || !AppCache.get('KEY_IS_USER_FORGOTTEN')
  if (isForNextUser) AppCache.set({ [setting]: content })
}

/** The user first answers an open dialog, so that the answer isn't given to another one, and reads a payment's result. */
async function untilFree() {
  await untilNoOverlays()
  while (isInside() && blocksMessages()) {
    await untilLeft()
    await untilNoOverlays()
  }
}

/** Gives whether a screen has opened that the user can close again. */
async function open(arrival: Arrival) {
  const { setting, content } = arrival
  await untilFree()
  if (isInside()) {
    if (AppCache.get(setting) === content) AppCache.set({ [setting]: null })
    // Saved before it opens. If it crashes the app, it must not open again after each login.
    await flush()
    await untilFree()
  }
  const front = frontKey()
  if (isInside()) arrival.open()
  else keep(arrival)
  return frontKey() !== front && !isFirstScreen()
}

/** Opens messages and links one after the other, when they cover nothing important, or after the next login. */
export async function openInTurn(arrival: Arrival) {
  // Stored, in case the app ends before its turn.
  keep(arrival)
  if (!isInside()) return
  waiting.add(arrival.content)
  const opened = turn.then(() => open(arrival))
  turn = (async () => {
    const hasPage = await opened.catch(() => false)
    waiting.delete(arrival.content)
    if (hasPage && waiting.size > 0) await untilLeft()
  })()
  await opened
}
