import { useBackPress } from '@/navigation/back'

/** Out of a list by the arrow and the phone's button. `close` shuts first what lies over the list. */
export function useWayBack(leave: () => void, close?: () => void) {
  const back = close ?? leave
  useBackPress(back)
  return back
}
