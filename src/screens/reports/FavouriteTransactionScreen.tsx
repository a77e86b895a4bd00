import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListLoader } from '@/components/states/ListLoader'
import { SafeView } from '@/components/layout/SafeView'
import { Configuration, ReportComponentType } from '@/core/constants'
import { readReportLayout } from '@/banking/report/layout'
import { getTitle } from '@/localisation/localised'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useReceipt } from '@/navigation/loading/useReceipt'
import { useParams } from '@/navigation/params'
import { useCatalogue } from '@/widgets/services/useCatalogue'
import { Report } from './Report'
import { toFirst } from './preset'
import type { ListPreset } from './preset'

const layout = readReportLayout({
  page_title: {
    locale: { en: 'Favorite Transaction', mm: 'အနှစ်သက်ဆုံးများ', ar: 'المعاملات المفضلة', ku: 'مامەڵەی دڵخواز' },
  },
  report_configuration: {
    url: 'demo/v1/front_report_getFavouriteTransaction',
    field_configuration: {
      id: 'TransactionId',
      statusImage: 'TransactionStatus',
      serviceName: 'serviceName',
      amount: 'amount',
      timeCreated: 'dateCreated',
      to: 'to',
    },
  },
})!

/** The user's favourite payments. The bank's page only tells whether it offers them: the app defines the list itself. */
export function FavouriteTransactionScreen() {
  const { page_id = Configuration.passbook.FavouriteTransaction } = useParams('FavouriteTransactionScreen')
  const { status, reason, reload } = useLoaded('GET_REPORT_CONFIGURATION_NEW', page_id)
  const { serviceNames } = useCatalogue()
  const openReceipt = useReceipt({ serviceNames })
  const preset: ListPreset = {
    type: ReportComponentType.COMPONENT_TYPE_FAVOURITELIST,
    isRead: true,
    serviceNames,
    actions: () => ({ view: ({ TransactionId }) => void openReceipt(TransactionId) }),
    leave: toFirst,
  }
  if (status === 'ready') return <Report layout={layout} preset={preset} />
  return (
    <SafeView>
      <CustomToolbar title={getTitle(layout.page_title)} isBack onBackPress={toFirst} />
      {status === 'loading' ? <ListLoader /> : <CouldNotLoad reason={reason} onRetry={reload} />}
    </SafeView>
  )
}
