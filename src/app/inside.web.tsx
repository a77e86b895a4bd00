import { useEffect, useState } from 'react'
import type { ComponentType } from 'react'
import type { InsideName } from './inside'
import { Waiting } from './Waiting'

type Screens = Readonly<Record<InsideName, ComponentType>>

let screens: Screens | undefined

const load = async () => (screens ??= await import('./insideScreens'))

/** In milliseconds: until then the first screen has the network for itself. */
const PAUSE = 500

/** Before anybody needs it. Whoever opens a screen asks again if this fails. */
export function fetchInside() {
  if (!screens) setTimeout(() => void load().catch(() => {}), PAUSE)
}

/** A screen of the script that comes later. If that can't be fetched, it fails like a screen that can't be drawn. */
export const inside = (name: InsideName) => {
  function Inside() {
    const [failure, setFailure] = useState<{ reason: unknown }>()
    const [, setLoaded] = useState(screens)
    useEffect(() => {
      if (!screens) load().then(setLoaded, (reason: unknown) => setFailure({ reason }))
    }, [])
    if (failure) throw failure.reason
    const Screen = screens?.[name]
    return Screen ? <Screen /> : <Waiting />
  }
  return () => Inside
}
