import type { ReactNode } from 'react'
import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { isRecord } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { hasReadableFields } from '@/forms/page/parseResponse'
import { useLoaded } from '@/navigation/loading/useLoaded'

type Props = {
  type?: 'GET_FORM_CONFIGURATION' | 'GET_PERMISSION_MANAGER_CONFIGURATION'
  page_id: string
  /** Draws the page after it has loaded. */
  children: (layout: Readonly<Record<string, unknown>>) => ReactNode
}

/** A screen with a page of the bank. If the page can't be read, the screen shows an error. */
export function LoadedPage({ type = 'GET_FORM_CONFIGURATION', page_id, children }: Props) {
  const { status, answer, reason, reload } = useLoaded(type, page_id)
  const layout = getValueUsingKey('data.layout_data', answer)
  if (status === 'ready' && isRecord(layout) && hasReadableFields(layout))
    return <SafeView>{children(layout)}</SafeView>
  return (
    <SafeView>
      <CustomToolbar showsKnownTitle isBack />
      {status === 'loading' ? <ListLoader /> : <CouldNotLoad reason={reason} onRetry={reload} />}
    </SafeView>
  )
}
