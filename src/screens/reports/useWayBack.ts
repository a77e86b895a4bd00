import { useBackPress } from '@/navigation/back'
import { goBack, goHome } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'

/** Out of a list: home, or to the screen that expects the user back. `close` shuts first what lies over the list. */
export function useWayBack(close?: () => void) {
  const { fromScreen } = useParams('PassbookScreen')
  const leave = close ?? (fromScreen === 'SpendingScreen' ? goBack : goHome)
  useBackPress(leave)
  return leave
}
