import { isRecord, readOwn } from '@/core/values/objects'
import { parseResponse } from '@/forms/page/parseResponse'
import type { PageConfiguration } from '@/forms/page/types'

function layoutsIn(layout: unknown, isSingle: boolean): unknown[] {
  const list = isSingle ? undefined : Array.isArray(layout) ? layout : readOwn(layout, 'stepData')
  return Array.isArray(list) ? list.map((step) => readOwn(step, 'step_data')) : [layout]
}

/**
 * Reads the steps of a flow, from a list or from a page that contains one. Any other page is a single step, and with
 * `isSingle` each page is. Returns no steps if the first one has no fields. Later ones may never open, such as an unused
 * step for an OTP.
 */
export function readSteps(layout: unknown, isSingle = false): readonly PageConfiguration[] {
  const pages = layoutsIn(layout, isSingle).map((page) => parseResponse(isRecord(page) ? page : {}))
  return pages[0]?.page_field_configuration.length ? pages : []
}
