import { useBackPress } from '@/navigation/back'

/** What the toolbar's arrow and the phone's back button do: `close` what covers the list, or else leave it. */
export function useListBack(leave: () => void, close?: () => void) {
  const back = close ?? leave
  useBackPress(back)
  return back
}
