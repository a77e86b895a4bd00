import { useBackPress } from '@/navigation/back'
import { closeScreens, goBack } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'

const toFirst = () => closeScreens(Infinity)

/**
 * Out of a list: to home, or the side menu if that led here, or to the screen that expects the user back. `close` shuts
 * first what lies over the list.
 */
export function useWayBack(close?: () => void) {
  const { fromScreen } = useParams('PassbookScreen')
  const leave = close ?? (fromScreen === 'SpendingScreen' ? goBack : toFirst)
  useBackPress(leave)
  return leave
}
