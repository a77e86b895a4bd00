import { AppState } from 'react-native'
import { isInside } from '@/store/session'
import { comeBack } from './comeBack'

/** Nobody was looking when an answer came. If the login has ended by the time they come back, its screen has gone with it. */
export async function tellIfUnseen(tell: () => void) {
  if (AppState.currentState !== 'background') return
  await comeBack()
  if (!isInside()) tell()
}
