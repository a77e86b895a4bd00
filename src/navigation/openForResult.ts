import { useRoute } from '@react-navigation/native'
import { closeScreen, frontOpening, getCurrentRoute, isOpen, navigate, navigationRef } from './navigator'
import { beginOpening, openingOf } from './openings'
import type { RouteParams, RouteResults } from './routes'

/** A screen that can be asked for something. */
type Asked = keyof RouteResults

/** Opens a screen and waits until it has gone, however it went. Gives what the screen told, or nothing. */
export async function openForResult<Name extends Asked>(name: Name, params: RouteParams[Name]) {
  // A slow phone may hear a second tap before it has drawn what the first one opened.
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

/** How the screen that was asked tells its result, and closes. Once the user has left it, it tells nothing. */
export function useReply<Name extends Asked>() {
  const { params } = useRoute()
  return (result: RouteResults[Name]) => {
    const opening = openingOf(params)
    if (!params || !opening) return
    opening.result = result
    closeScreen(params)
  }
}
