import { flush } from '@/store/persistence'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { frontKey, blocksMessages, isFirstScreen, untilLeft, untilUnblocked } from './navigator'
import { untilNoOverlays } from './overlays/overlayStack'

/** A push message or a link that the user has tapped, or that opens by itself. */
type Arrival = Readonly<{
  /** The setting that stores it until the next login. */
  setting: 'KEY_REDIRECT_TO_NOTIFICATION' | 'KEY_REDIRECT_FROM_LINK'
  content: object
  /** The user has tapped a notice. Other apps can open links and requests for money without that. */
  isTapped: boolean
  open: () => void
}>

/** The messages and links that wait, and the end of the last one's turn. */
const waiting = new Set<object>()
let turn: Promise<unknown> = Promise.resolve()

export const isWaiting = (content: object) => waiting.has(content)

/** Stores it for the home screen. A message to a user who was deleted from the phone isn't stored for the next one. */
export function keep({ setting, content }: Pick<Arrival, 'setting' | 'content'>) {
  const isForNextUser = setting === 'KEY_REDIRECT_FROM_LINK' || !AppCache.get('KEY_IS_USER_FORGOTTEN')
  if (isForNextUser) AppCache.set({ [setting]: content })
}

/** The user first answers an open dialog or page, so that the answer isn't given to another one. */
async function untilFree(isTapped: boolean) {
  await untilNoOverlays()
  while (isInside() && blocksMessages(isTapped)) {
    await untilUnblocked(isTapped)
    await untilNoOverlays()
  }
}

/** Gives whether a screen has opened that the user can close again. */
async function open(arrival: Arrival) {
  const { setting, content, isTapped } = arrival
  await untilFree(isTapped)
  if (isInside()) {
    if (AppCache.get(setting) === content) AppCache.set({ [setting]: null })
    // Saved before it opens. If it crashes the app, it must not open again after each login.
    await flush()
    await untilFree(isTapped)
  }
  const front = frontKey()
  if (isInside()) arrival.open()
  else keep(arrival)
  return frontKey() !== front && !isFirstScreen()
}

/**
 * Opens messages and links when they cover nothing important, or after the next login. Those that the user hasn't tapped
 * open one after the other.
 */
export async function openInTurn(given: Arrival) {
  // A notice that was tapped before or during a payment must not cover the result.
  const arrival = { ...given, isTapped: given.isTapped && !blocksMessages(true) }
  // Stored, in case the app ends before its turn.
  keep(arrival)
  if (!isInside()) return
  waiting.add(arrival.content)
  const opened = arrival.isTapped ? open(arrival) : turn.then(() => open(arrival))
  const end = async () => {
    const hasPage = await opened.catch(() => false)
    waiting.delete(arrival.content)
    if (hasPage && waiting.size > 0) await untilLeft()
  }
  turn = Promise.all([turn, end()])
  await opened
}
