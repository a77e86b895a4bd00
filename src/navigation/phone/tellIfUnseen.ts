import { AppState } from 'react-native'
import { isInside } from '@/store/session'
import { comeBack } from './comeBack'

/** For an answer that arrives in the background: if the login ends before the user comes back, its screen has closed. */
export async function tellIfUnseen(tell: () => void) {
  if (AppState.currentState !== 'background') return
  await comeBack()
  if (!isInside()) tell()
}
