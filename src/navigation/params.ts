import { NavigationRouteContext, useRoute } from '@react-navigation/native'
import { use, useEffect, useMemo } from 'react'
import { checkAgain, closeScreen, openNotices } from './navigator'
import { openingOf } from './openings'
import { readParams } from './routes'
import type { ReadRoute } from './routes'

/** The parameters of the screen, as its readers give them: `useParams('PassbookScreen')`. */
export function useParams<Name extends ReadRoute>(screen: Name) {
  const { params } = useRoute()
  return useMemo(() => readParams(screen, params), [screen, params])
}

/** The screen's title, if it is known before the page has loaded. */
export const useKnownTitle = () => openingOf(use(NavigationRouteContext)?.params)?.title

/**
 * While the screen asks the user to confirm a payment, all messages wait, and links and requests for money until the user
 * has left it. Otherwise, another shop's request could cover it, and get the consent or the PIN for this one.
 */
export function useConsentPage(isAsking: boolean) {
  const params = use(NavigationRouteContext)?.params
  useEffect(() => {
    const opening = openingOf(params)
    if (!opening || !isAsking) return undefined
    opening.blocksMessages = true
    opening.questions++
    return () => {
      opening.questions--
      checkAgain()
    }
  }, [params, isAsking])
}

/** Replaces the screen by the list of notices if it is half empty, since the message that has opened it can't set its data. */
export function useNoticesInstead(isHalfEmpty: boolean) {
  const params = use(NavigationRouteContext)?.params
  useEffect(() => {
    if (!isHalfEmpty || !params) return
    openNotices()
    closeScreen(params)
  }, [params, isHalfEmpty])
}

/** Sets the screen's title for dialogs that name the screen. */
export function useScreenTitle(title: string | undefined) {
  const params = use(NavigationRouteContext)?.params
  useEffect(() => {
    const opening = openingOf(params)
    if (opening && title) opening.title = title
  }, [params, title])
}
