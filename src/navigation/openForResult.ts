import { useRoute } from '@react-navigation/native'
import { closeScreen, frontOpening, getCurrentRoute, isOpen, navigate, navigationRef } from './navigator'
import { beginOpening, openingOf } from './openings'
import type { RouteParams, RouteResults } from './routes'

/** The screens that return a result. */
type ResultScreen = keyof RouteResults

/** Opens a screen, waits until it has closed for any reason, and gives its result, if any. */
export async function openForResult<Name extends ResultScreen>(name: Name, params: RouteParams[Name]) {
  // On a slow phone, the user may tap again before the screen appears.
  if (getCurrentRoute() === name) return undefined
  const own = beginOpening(params, frontOpening())
  navigate(name, own as RouteParams[Name])
  return new Promise<RouteResults[Name] | undefined>((resolve) => {
    const settle = () => {
      if (isOpen(own)) return
      stop()
      resolve(openingOf(own)?.result as RouteResults[Name] | undefined)
    }
    const stop = navigationRef.addListener('state', settle)
    settle()
  })
}

/** Gives the function by which such a screen returns its result and closes. */
export function useReply<Name extends ResultScreen>() {
  const { params } = useRoute()
  return (result: RouteResults[Name]) => {
    const opening = openingOf(params)
    if (!params || !opening) return
    opening.result = result
    closeScreen(params)
  }
}
