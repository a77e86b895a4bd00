import { NavigationRouteContext, useRoute } from '@react-navigation/native'
import { use, useEffect, useMemo } from 'react'
import { openingOf } from './openings'
import { readParams } from './routes'
import type { ReadRoute } from './routes'

/** What the screen was opened with, as its readers give it: `useParams('PassbookScreen')`. */
export function useParams<Name extends ReadRoute>(screen: Name) {
  const { params } = useRoute()
  return useMemo(() => readParams(screen, params), [screen, params])
}

/** What the screen is called, as far as that is known before its page has come. */
export const useKnownTitle = () => openingOf(use(NavigationRouteContext)?.params)?.title

/**
 * While the screen asks for the consent to a payment, messages and links wait until the user has left it. Another shop's
 * request in its place would get the yes, or the PIN, that is meant for this one.
 */
export function useConsentPage(isAsking: boolean) {
  const params = use(NavigationRouteContext)?.params
  useEffect(() => {
    const opening = openingOf(params)
    if (opening && isAsking) opening.blocksMessages = true
  }, [params, isAsking])
}

/** Says what the screen is called, wherever it must be named. */
export function useScreenTitle(title: string | undefined) {
  const params = use(NavigationRouteContext)?.params
  useEffect(() => {
    const opening = openingOf(params)
    if (opening && title) opening.title = title
  }, [params, title])
}
