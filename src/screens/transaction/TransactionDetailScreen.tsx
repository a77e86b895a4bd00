import { useMemo } from 'react'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { SafeView } from '@/components/layout/SafeView'
import { getValueUsingKey } from '@/core/values/paths'
import { readDetailLayout } from '@/banking/report/detailLayout'
import { parseLocale } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { useNoticesInstead, useParams } from '@/navigation/params'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { DetailPage } from './DetailPage'

/** The details of one transaction, on a page that the bank configures. */
export function TransactionDetailScreen() {
  const { page_id = '', idsByMessage } = useParams('TransactionDetailScreen')
  const { status, answer, reason, reload } = useLoaded('GET_FORM_CONFIGURATION', page_id)
  const text = useText()
  const layout = useMemo(
    () =>
      status === 'ready' ? readDetailLayout(parseLocale(getValueUsingKey('data.layout_data', answer))) : undefined,
    // The page's texts depend on the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [status, answer, text],
  )
  // Without a request of its own, the page shows only the values of the row in a list.
  useNoticesInstead(idsByMessage !== undefined && layout !== undefined && !layout.onLoadAPICall)
  const isEmpty = layout && !layout.header_configuration && !layout.body_configuration && !layout.footer_configuration
  return (
    <SafeView>
      <CustomToolbar isBack />
      {status === 'loading' && <ListLoader />}
      {status !== 'loading' && !layout && <CouldNotLoad reason={reason} onRetry={reload} />}
      {isEmpty && <ListEmptyComponent descriptions="" />}
      {layout && !isEmpty && <DetailPage layout={layout} />}
    </SafeView>
  )
}
