import { isRecord, readOwn } from '@/core/values/objects'
import { parseResponse } from '@/forms/page/parseResponse'
import type { PageConfiguration } from '@/forms/page/types'

function layoutsIn(layout: unknown, isSingle: boolean): unknown[] {
  const list = isSingle ? undefined : Array.isArray(layout) ? layout : readOwn(layout, 'stepData')
  return Array.isArray(list) ? list.map((step) => readOwn(step, 'step_data')) : [layout]
}

/**
 * The steps of a flow, from a list of them or a page that holds one. Any other page is a single step, and so is one
 * that must be (`isSingle`). Where one has nothing to fill in, there are none: nobody would get past it.
 */
export function readSteps(layout: unknown, isSingle = false): readonly PageConfiguration[] {
  const pages = layoutsIn(layout, isSingle).map((page) => parseResponse(isRecord(page) ? page : {}))
  return pages.every((page) => page.page_field_configuration.length > 0) ? pages : []
}
