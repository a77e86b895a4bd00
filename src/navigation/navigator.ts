import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native'
import { Configuration } from '@/core/constants'
import { getScreenAndParams } from '@/core/records/configured'
import type { ConfiguredText } from '@/core/values/convert'
import { text } from '@/localisation/strings'
import { AppConfig } from '@/platform/app/build'
import { markOutdated } from '@/store/moneyMoved'
import { closeDrawer, drawer } from './drawer'
import { beginOpening, openingOf } from './openings'
import type { Opening } from './openings'
import { paramsByMessage } from './routes'
import type { LooseParams, RouteName, RouteParams } from './routes'
import { showToast } from './overlays/toast'

export const navigationRef = createNavigationContainerRef()

/** The screens that stand on each other, from the first to the one in front. */
const routes = () => (navigationRef.isReady() ? (navigationRef.getRootState()?.routes ?? []) : [])

export const isScreen = (name: string) =>
  navigationRef.isReady() && (navigationRef.getRootState()?.routeNames.includes(name) ?? false)

/** A name without a screen says so, here and nowhere else. */
function hasScreen(name: string) {
  if (!isScreen(name) && navigationRef.isReady()) showToast(text('common.temporaryUnavailable'))
  return isScreen(name)
}

const isHome = (name: string | undefined) => name === AppConfig.initialHomeRoute

/** There is only one home. Whatever opens it leads back to the one that stands. */
const standsBelow = (name: RouteName) => isHome(name) && isHome(routes()[0]?.name)

/** What is known of the screen in front beside its parameters. */
export const frontOpening = () => openingOf(routes().at(-1)?.params)

/**
 * Whether the screen in front says how money has moved, or a secret has changed, or is about to say so. The same while it
 * asks for the last yes to a payment, or for its PIN.
 */
export const mustBeRead = () => frontOpening()?.mustBeRead === true && !isHome(getCurrentRoute())

export const frontKey = () => routes().at(-1)?.key

/** Android may close the window and leave the script: what listened to the old window's screens hears no more. */
const waiting = new Set<() => void>()
export const noteNewWindow = () => waiting.forEach((settle) => settle())

/** Waits until another screen is in front. */
export function untilLeft() {
  const left = frontKey()
  return new Promise<void>((resolve) => {
    const settle = () => {
      if (frontKey() === left) return
      stop()
      waiting.delete(settle)
      resolve()
    }
    const stop = navigationRef.addListener('state', settle)
    waiting.add(settle)
  })
}

/** Opens the screen on top, also if it is open already. */
export function navigate<Name extends RouteName>(name: Name, params?: RouteParams[Name]) {
  if (!hasScreen(name)) return
  if (standsBelow(name)) goHome()
  else navigationRef.dispatch(StackActions.push(name, beginOpening(params, frontOpening())))
}

/** The screen takes the place of all others. */
export function navigateReset<Name extends RouteName>(name: Name, params?: RouteParams[Name]) {
  if (!hasScreen(name)) return
  if (standsBelow(name)) goHome()
  else navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params: beginOpening(params) }] }))
}

/**
 * Opens a route text of a server record, notice, push message or menu: a name that "?key=value&…" may follow. Its
 * pairs win over the given parameters.
 */
export function openRoute(
  route: ConfiguredText,
  params: LooseParams = {},
  opening: Partial<Opening> = frontOpening() ?? {},
) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  navigate(screenName as RouteName, beginOpening({ ...params, ...paramsObj }, opening))
}

/** Does so for a link or a button in a form. */
export const openFromForm = (route: ConfiguredText, params?: LooseParams) =>
  openRoute(route, params, { ...frontOpening(), isOverForm: true })

/**
 * Does so for a push message. Anybody may have written it: it sets only what the screen's row lets it, and nothing is
 * changed at the bank from there before the user has agreed. In place of what the app alone may open comes the bank's own
 * list of messages.
 */
export function openByMessage(route: ConfiguredText, params: LooseParams = {}) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  const allowed = paramsByMessage(screenName, { ...params, ...paramsObj })
  if (allowed) navigate(screenName as RouteName, beginOpening(allowed, { isUnasked: true }))
  else openByMessage('NotificationScreen', { page_id: Configuration.passbook.Notification })
}

/** Opens the screen in the place of the one in front: Back leads to where that was opened. */
export function navigateInPlace<Name extends RouteName>(name: Name, params?: RouteParams[Name]) {
  if (hasScreen(name)) navigationRef.dispatch(StackActions.replace(name, beginOpening(params, frontOpening())))
}

/** One screen back; nothing on the last one. */
export const goBack = () => closeScreens(1)

/** Closes this many screens, but never the last one. */
export function closeScreens(count: number) {
  const closed = Math.min(count, routes().length - 1)
  if (closed > 0) navigationRef.dispatch(StackActions.pop(closed))
}

/** Back to the nearest screen of this name, as the user left it. Tells whether there is one. */
export function returnTo(name: string) {
  const above = routes()
    .toReversed()
    .findIndex((route) => route.name === name)
  if (above > 0) closeScreens(above)
  return above >= 0
}

const routeOf = (params: object) => routes().find((route) => route.params === params)

/** Whether the screen that was opened with this very record still stands. */
export const isOpen = (params: object) => routeOf(params) !== undefined

/** Closes that screen alone, also if another one stands on it by now. */
export function closeScreen(params: object) {
  const route = routeOf(params)
  if (route) {
    navigationRef.dispatch({ ...StackActions.pop(1), source: route.key, target: navigationRef.getRootState()?.key })
  }
}

/** Opens the screen of this key as it was first opened, in place of it and of all that stands on it. */
export function openAnew(key: string) {
  const place = routes().findIndex((route) => route.key === key)
  const old = routes()[place]
  if (!old) return goHome()
  const below = routes().slice(0, place)
  const fresh = { name: old.name, params: beginOpening({ ...old.params }, openingOf(old.params)) }
  navigationRef.dispatch(
    CommonActions.reset({
      index: place,
      routes: [...below.map(({ key, name, params }) => ({ key, name, params })), fresh],
    }),
  )
}

/** Back to the first screen, which is home for whoever has logged in. The side menu may have led away from it. */
export function goHome() {
  closeDrawer()
  closeScreens(Infinity)
}

/** Whoever opens the menu wants to see the newest balance. */
export function openDrawer() {
  if (drawer.get() || !isHome(getCurrentRoute())) return
  markOutdated('Key_RefreshBalance')
  drawer.set(true)
}

export const getCurrentRoute = () => routes().at(-1)?.name
/** No other screen stands below this one. */
export const isFirstScreen = () => routes().length < 2
export const isPrevRouteIsSame = () => routes().length > 1 && routes().at(-2)?.name === getCurrentRoute()
