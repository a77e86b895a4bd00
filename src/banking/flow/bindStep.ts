import { lineWithoutMarkup } from '@/core/text/oneLine'
import { getValueUsingKey } from '@/core/values/paths'
import { bindFields } from '@/forms/page/bindFields'
import type { PageConfiguration, SavedData } from '@/forms/page/types'
import { wordsOf } from '@/localisation/localised'
import { fillLoaded, withoutDefaultAmounts } from '../payment/fillPage'
import type { FlowLayout } from './layout'

/** Returns the page of a step, with the known values as defaults of its fields. */
export function bindStep(
  { steps, onLoadAPICall }: FlowLayout,
  position: number,
  known: SavedData,
  userIdentifier: string,
): PageConfiguration {
  const { page } = steps[position]!
  // The title may be a path to a value, such as a shop's name, which must not look like more lines of the app.
  const title = lineWithoutMarkup(wordsOf(getValueUsingKey(page.page_title, known)))
  const configured = withoutDefaultAmounts(page.page_field_configuration, onLoadAPICall, known.loadResponse)
  const rows = bindFields(configured, known, (path) => (path === 'userIdentifier' ? userIdentifier : undefined))
  return {
    ...page,
    page_title: title || page.page_title,
    page_field_configuration: fillLoaded(rows, onLoadAPICall, known.loadResponse),
  }
}
