import { Configuration, ReportComponentType } from '@/core/constants'
import { readReportLayout } from '@/banking/report/layout'
import { getTitle } from '@/localisation/localised'
import { useReceipt } from '@/navigation/loading/useReceipt'
import { useParams } from '@/navigation/params'
import { useCatalogue } from '@/widgets/services/useCatalogue'
import { ReportListPage } from './ReportListPage'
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

/** The user's favourite payments. */
export function FavouriteTransactionScreen() {
  const { page_id = Configuration.passbook.FavouriteTransaction } = useParams('FavouriteTransactionScreen')
  const { serviceNames } = useCatalogue()
  const openReceipt = useReceipt({ serviceNames })
  const preset: ListPreset = {
    type: ReportComponentType.COMPONENT_TYPE_FAVOURITELIST,
    title: getTitle(layout.page_title),
    layout,
    isRead: true,
    serviceNames,
    actions: () => ({ view: ({ TransactionId }) => void openReceipt(TransactionId) }),
    leave: toFirst,
  }
  return <ReportListPage page_id={page_id} preset={preset} />
}
