import { useMemo } from 'react'
import { CouldNotLoad } from '../../components/CouldNotLoad'
import { CustomToolbar } from '../../components/CustomToolbar'
import { ListEmptyComponent } from '../../components/ListEmptyComponent'
import { ListLoader } from '../../components/ListLoader'
import { SafeView } from '../../components/SafeView'
import { getValueUsingKey } from '../../core/paths'
import { readDetailLayout } from '../../forms/report/detailLayout'
import { parseLocale } from '../../localisation/localised'
import { useText } from '../../localisation/strings'
import { useParams } from '../../navigation/params'
import { useLoaded } from '../../navigation/useLoaded'
import { DetailPage } from './DetailPage'

/** The details of one transaction, on a page that the bank lays out. */
export function TransactionDetailScreen() {
  const { page_id = '' } = useParams('TransactionDetailScreen')
  const { status, answer, reload } = useLoaded('GET_FORM_CONFIGURATION', page_id)
  const text = useText()
  const layout = useMemo(
    () =>
      status === 'ready' ? readDetailLayout(parseLocale(getValueUsingKey('data.layout_data', answer))) : undefined,
    // Its texts change with the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [status, answer, text],
  )
  const isEmpty = layout && !layout.header_configuration && !layout.body_configuration && !layout.footer_configuration
  return (
    <SafeView>
      <CustomToolbar isBack />
      {status === 'loading' && <ListLoader />}
      {status !== 'loading' && !layout && <CouldNotLoad onRetry={reload} />}
      {isEmpty && <ListEmptyComponent descriptions="" />}
      {layout && !isEmpty && <DetailPage layout={layout} />}
    </SafeView>
  )
}
