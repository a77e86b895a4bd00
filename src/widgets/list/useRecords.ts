import { use, useCallback, useMemo } from 'react'
import { VisibleContext } from '@/components/layout/ViewFrame'
import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { recordLines } from '@/forms/records/recordLines'
import type { ListLine } from '@/forms/records/recordLines'
import { valuesForNextScreen } from '@/forms/request/valuesForNextScreen'
import { mappedCall } from '@/forms/request/requestMapper'
import { useText } from '@/localisation/strings'
import { useAsked } from '@/navigation/loading/useAsked'
import { useRefresh } from '@/navigation/loading/useRefresh'
import { openRoute } from '@/navigation/navigator'
import { showToast } from '@/navigation/overlays/toast'
import { AppCache } from '@/store/preferences'
import { useField } from '../field'

/** Some answers have an extra record for the tile that adds one. */
const isTile = (record: unknown) => readOwn(record, 'key') === 'Add'

/** The records of the field, from the page's data or from the bank, and the actions for a press. */
export function useRecords() {
  const { options, isVisible, read, getContext, callAPI } = useField()
  const { listKey = '', field_list = [], fetchData, screen_name, action } = options
  const { enabled, URL: url, method, request: requestList } = fetchData ?? {}
  const isAsked = isVisible && enabled && url !== undefined
  const { status, answer, reason, retry } = useAsked(
    isAsked
      ? () => {
          const { savedData, classAlias } = getContext()
          const { request: requestObjStepWise, response: responseObjStepWise, loadResponse, previousData } = savedData
          const earlier = { requestObjStepWise, responseObjStepWise, loadResponse, previousData }
          return callAPI({ ...mappedCall({ url, method, requestList, classAlias, ...earlier }), changes: false })
        }
      : undefined,
  )
  useRefresh('Key_RefreshRecentTransaction', retry, use(VisibleContext))

  const text = useText()
  const hasCells = field_list.length > 0
  const lines = useMemo(() => {
    // Without configured cells, the rows would be empty.
    if (!hasCells) return []
    // An answer without data says nothing about the records, so those of the page stay.
    const records = isEmpty(answer?.data) ? listKey && read(listKey) : getValueUsingKey(listKey, answer)
    return recordLines(Array.isArray(records) ? records.filter((record) => !isTile(record)) : [], options)
    // Mapped texts and dates depend on the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
  }, [answer, listKey, read, options, hasCells, text])

  const tile = hasCells && action?.add?.enabled ? action.add : undefined
  const open = useCallback(
    (route: string | undefined, record?: ListLine['record']) => {
      if (route === undefined) return showToast(text('common.temporaryUnavailable'))
      // The record's values replace those of the page with the same names.
      const savedData = { ...getContext().savedData, ...record }
      openRoute(route, {
        // Services read it by the paths that the bank configures.
        savedData,
        // Other screens fill their fields with it, so it is empty for a new record.
        responseBindFromObject: valuesForNextScreen(route, record && savedData),
        isCallAPI: true,
        userIdentifier: AppCache.get('LOGINUSERNAME'),
      })
    },
    [getContext, text],
  )
  const canPress = screen_name !== undefined || tile !== undefined
  const press = useCallback(({ record }: ListLine) => open(screen_name, record), [open, screen_name])
  return { status, reason, retry, lines, tile, press: canPress ? press : undefined, add: () => open(tile?.screen_name) }
}

export type Records = ReturnType<typeof useRecords>
