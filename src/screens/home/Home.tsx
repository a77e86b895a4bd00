import { useEffect } from 'react'
import { SafeView } from '../../components/SafeView'
import { openKept } from '../../navigation/kept'

/** Where a logged-in user lands. */
export function Home() {
  useEffect(openKept, [])
  return <SafeView />
}
