import { bindFields } from '@/forms/page/bindFields'
import type { PageConfiguration, SavedData } from '@/forms/page/types'
import { fillLoaded, findTitle, markLoadedAmounts, markMissingPrices } from '../payment/fillPage'
import type { FlowLayout } from './layout'

/** Returns the page of a step, with the known values as defaults of its fields. */
export function bindStep(
  { steps, onLoadAPICall }: FlowLayout,
  position: number,
  known: SavedData,
  userIdentifier: string,
): PageConfiguration {
  const { page } = steps[position]!
  const marked = markLoadedAmounts(page.page_field_configuration, onLoadAPICall, known.loadResponse)
  const loaded = fillLoaded(marked, onLoadAPICall, known.loadResponse)
  return {
    ...page,
    page_title: findTitle(page.page_title, known),
    // A later step may read the amount that the user has typed, and not the one that the bank has suggested.
    page_field_configuration: markMissingPrices(
      bindFields(loaded, known, (path) => (path === 'userIdentifier' ? userIdentifier : undefined)),
    ),
  }
}
