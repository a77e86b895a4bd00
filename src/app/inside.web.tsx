import { useEffect, useState } from 'react'
import type { ComponentType } from 'react'
import type { InsideName } from './inside'
import { BrandGround } from './BrandGround'

type Screens = Readonly<Record<InsideName, ComponentType>>

let screens: Screens | undefined

const load = async () => (screens ??= await import('./insideScreens'))

/** In milliseconds. Until then, nothing else slows down the requests of the first screen. */
const PAUSE = 500

/** Loads the screens before the user needs them. If this fails, the next screen that opens tries again. */
export function fetchInside() {
  if (!screens) setTimeout(() => void load().catch(() => {}), PAUSE)
}

/** A screen of the script that is loaded later. If that fails, the user sees `FailedScreen`. */
export const inside = (name: InsideName) => {
  function Inside() {
    const [failure, setFailure] = useState<{ reason: unknown }>()
    const [, setLoaded] = useState(screens)
    useEffect(() => {
      if (!screens) load().then(setLoaded, (reason: unknown) => setFailure({ reason }))
    }, [])
    if (failure) throw failure.reason
    const Screen = screens?.[name]
    return Screen ? <Screen /> : <BrandGround />
  }
  return () => Inside
}
