import { bindFields } from '@/forms/page/bindFields'
import type { PageConfiguration, SavedData } from '@/forms/page/types'
import { fillLoaded, findTitle, markLoadedAmounts, markMissingPrices } from '../payment/fillPage'
import type { FlowLayout } from './layout'

/**
 * Returns the page of a step, with the known values as defaults of its fields. Before the service has made its own call, with
 * `hasLoaded` as false, an amount or a price isn't unknown yet.
 */
export function bindStep(
  { steps, onLoadAPICall }: Pick<FlowLayout, 'steps' | 'onLoadAPICall'>,
  position: number,
  known: SavedData,
  userIdentifier: string,
  hasLoaded = true,
): PageConfiguration {
  const { page } = steps[position]!
  const call = hasLoaded ? onLoadAPICall : undefined
  const marked = markLoadedAmounts(page.page_field_configuration, call, known.loadResponse)
  const loaded = fillLoaded(marked, call, known.loadResponse)
  // A later step may read the amount that the user has typed, and not the one that the bank has suggested.
  const bound = bindFields(loaded, known, (path) => (path === 'userIdentifier' ? userIdentifier : undefined))
  return {
    ...page,
    page_title: findTitle(page.page_title, known),
    page_field_configuration: hasLoaded ? markMissingPrices(bound) : bound,
  }
}
