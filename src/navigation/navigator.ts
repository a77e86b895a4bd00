import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native'
import { Configuration } from '@/core/constants'
import { getScreenAndParams } from '@/core/records/configured'
import type { ConfiguredText } from '@/core/values/convert'
import { text } from '@/localisation/strings'
import { AppConfig } from '@/platform/app/build'
import { markOutdated } from '@/store/refreshCounters'
import { closeDrawer, drawer } from './drawer'
import { beginOpening, openingOf } from './openings'
import type { Opening } from './openings'
import { paramsByMessage } from './routes'
import type { LooseParams, RouteName, RouteParams } from './routes'
import { showToast } from './overlays/toast'

export const navigationRef = createNavigationContainerRef()

/** The open screens, from the first one to the one in front. */
const routes = () => (navigationRef.isReady() ? (navigationRef.getRootState()?.routes ?? []) : [])

export const isScreen = (name: string) =>
  navigationRef.isReady() && (navigationRef.getRootState()?.routeNames.includes(name) ?? false)

/** Shows a message to the user if the screen doesn't exist. */
function hasScreen(name: string) {
  if (!isScreen(name) && navigationRef.isReady()) showToast(text('common.temporaryUnavailable'))
  return isScreen(name)
}

const isHome = (name: string | undefined) => name === AppConfig.initialHomeRoute

/** What the app knows about the screen in front, besides its parameters. */
export const frontOpening = () => openingOf(routes().at(-1)?.params)

/**
 * Whether a message or a link has to wait. A notice that the user has tapped waits only while the screen in front asks for a
 * PIN, or to confirm a payment. Others also wait while it shows the result of a payment or of a changed secret.
 */
export function blocksMessages(isTapped: boolean) {
  const opening = frontOpening()
  if (!opening || isHome(getCurrentRoute())) return false
  return isTapped ? opening.questions > 0 : opening.blocksMessages
}

export const frontKey = () => routes().at(-1)?.key

const waiting = new Set<() => void>()
/** Call this when `until` may have to go on without a change of the open screens. */
export const checkAgain = () => waiting.forEach((settle) => settle())

/** Waits until something is true of the screen in front. */
function until(isTrue: () => boolean) {
  return new Promise<void>((resolve) => {
    const settle = () => {
      // Without a window, no screen is in front. What waits goes on in the next one.
      if (!navigationRef.isReady() || !isTrue()) return
      stop()
      waiting.delete(settle)
      resolve()
    }
    const stop = navigationRef.addListener('state', settle)
    waiting.add(settle)
    settle()
  })
}

export const untilUnblocked = (isTapped: boolean) => until(() => !blocksMessages(isTapped))

/** Waits until another screen is in front. */
export function untilLeft() {
  const left = frontKey()
  return until(() => frontKey() !== left)
}

/**
 * Opens a new screen on top, even if the same one is open already. Only home is never opened twice, nor before the login:
 * the app returns to its first screen instead.
 */
export function navigate<Name extends RouteName>(name: Name, params?: RouteParams[Name]) {
  if (!hasScreen(name)) return
  if (isHome(name)) goHome()
  else navigationRef.dispatch(StackActions.push(name, beginOpening(params, frontOpening())))
}

/** Closes all screens and opens this one. */
export function navigateReset<Name extends RouteName>(name: Name, params?: RouteParams[Name]) {
  if (!hasScreen(name)) return
  if (isHome(name) && isHome(routes()[0]?.name)) goHome()
  else navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params: beginOpening(params) }] }))
}

/**
 * Opens a route that the bank has configured: a screen's name, which "?key=value&…" may follow. These values replace
 * given parameters of the same name.
 */
export function openRoute(
  route: ConfiguredText,
  params: LooseParams = {},
  opening: Partial<Opening> = frontOpening() ?? {},
) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  navigate(screenName as RouteName, beginOpening({ ...params, ...paramsObj }, opening))
}

/** Opens a route for a link or a button in a form, or for a link from outside the app. The screen below keeps the input. */
export const openByLink = (route: ConfiguredText, params?: LooseParams) =>
  openRoute(route, params, { ...frontOpening(), isByLink: true })

/**
 * Opens a route for a push message. Anyone may have written the message, so it can only set parameters that the
 * screen's row allows, and the user has to agree before anything is changed at the bank. If messages can't open the
 * screen, the list of notifications opens instead.
 */
export function openByMessage(route: ConfiguredText, params: LooseParams = {}) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  const allowed = paramsByMessage(screenName, { ...params, ...paramsObj })
  if (!allowed) return openNotices()
  // It may cover a receipt, to which the user returns.
  const opening = { needsConsent: true, blocksMessages: blocksMessages(false) }
  navigate(screenName as RouteName, beginOpening(allowed, opening))
}

export const openNotices = (): void =>
  openByMessage('NotificationScreen', { page_id: Configuration.passbook.Notification })

/** Replaces the screen in front, so that Back leads to the one below it. */
export function navigateInPlace<Name extends RouteName>(name: Name, params?: RouteParams[Name]) {
  if (hasScreen(name)) navigationRef.dispatch(StackActions.replace(name, beginOpening(params, frontOpening())))
}

/** Closes the screen in front, unless it is the last one. */
export const goBack = () => closeScreens(1)

/** Closes this many screens, but never the last one. */
export function closeScreens(count: number) {
  const closed = Math.min(count, routes().length - 1)
  if (closed > 0) navigationRef.dispatch(StackActions.pop(closed))
}

/** Returns to the nearest open screen of this name. Gives `false` if there is none. */
export function returnTo(name: string) {
  const above = routes()
    .toReversed()
    .findIndex((route) => route.name === name)
  if (above > 0) closeScreens(above)
  return above >= 0
}

const routeOf = (params: object) => routes().find((route) => route.params === params)

/** Whether the screen that was opened with this `params` object is still open. */
export const isOpen = (params: object) => routeOf(params) !== undefined

/** Closes only that screen, even if another one covers it. */
export function closeScreen(params: object) {
  const route = routeOf(params)
  if (route) {
    navigationRef.dispatch({ ...StackActions.pop(1), source: route.key, target: navigationRef.getRootState()?.key })
  }
}

/** Closes the screen of this key and all above it, and opens it again with its first parameters. */
export function reopen(key: string) {
  const position = routes().findIndex((route) => route.key === key)
  const old = routes()[position]
  if (!old) return goHome()
  const below = routes().slice(0, position)
  const fresh = { name: old.name, params: beginOpening({ ...old.params }, openingOf(old.params)) }
  navigationRef.dispatch(
    CommonActions.reset({
      index: position,
      routes: [...below.map(({ key, name, params }) => ({ key, name, params })), fresh],
    }),
  )
}

/**
 * Returns to the first screen, which is the home screen after the login, and closes its side menu. Before the login, a new
 * user activates the account in a service without a screen below. When they leave it, the login page opens.
 */
export function goHome() {
  closeDrawer()
  if (routes()[0]?.name === 'ServiceScreenV2') navigateReset('LoginScreen')
  else closeScreens(Infinity)
}

/** Whether a message or a link has opened the screen in front. A half-filled form may lie below. */
export function isUnplanned() {
  const { needsConsent, isByLink } = frontOpening() ?? {}
  return needsConsent === true || isByLink === true
}

/** For screens whose Back leads home. One that a message or a link has opened is closed alone. */
export const backToHome = () => (isUnplanned() ? goBack() : goHome())

/** Opens the side menu, which then loads the newest balance. */
export function openDrawer() {
  if (drawer.get() || !isHome(getCurrentRoute())) return
  markOutdated('Key_RefreshBalance')
  drawer.set(true)
}

export const getCurrentRoute = () => routes().at(-1)?.name
/** Whether no other screen is open below this one. */
export const isFirstScreen = () => routes().length < 2
export const isPrevRouteIsSame = () => routes().length > 1 && routes().at(-2)?.name === getCurrentRoute()
