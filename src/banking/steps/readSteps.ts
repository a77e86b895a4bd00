import { isRecord, readOwn } from '@/core/values/objects'
import { parseResponse } from '@/forms/page/parseResponse'
import type { PageConfiguration } from '@/forms/page/types'

function layoutsIn(layout: unknown, isSingle: boolean): unknown[] {
  const list = isSingle ? undefined : Array.isArray(layout) ? layout : readOwn(layout, 'stepData')
  return Array.isArray(list) ? list.map((step) => readOwn(step, 'step_data')) : [layout]
}

/**
 * Reads the steps of a flow, from a list or from a page that contains one. Any other page is a single step, and with
 * `isSingle` each page is. Returns no steps if one of them has no fields, since the user couldn't go past it.
 */
export function readSteps(layout: unknown, isSingle = false): readonly PageConfiguration[] {
  const pages = layoutsIn(layout, isSingle).map((page) => parseResponse(isRecord(page) ? page : {}))
  return pages.every((page) => page.page_field_configuration.length > 0) ? pages : []
}
