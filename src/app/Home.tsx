import { useEffect } from 'react'
import { openKept } from '../navigation/kept'
import { KitScreen } from '../screens/kit/KitScreen'

/** Stands for the home screen until that is built. */
export function Home() {
  useEffect(openKept, [])
  return <KitScreen />
}
