import { ReportComponentType } from '@/core/constants'
import { readReportLayout } from '@/banking/report/layout'
import { useReceipt } from '@/navigation/loading/useReceipt'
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

/** The user's favourite payments. The app defines this list itself, so the bank isn't asked for its page. */
export function FavouriteTransactionScreen() {
  const { serviceNames } = useCatalogue()
  const openReceipt = useReceipt({ serviceNames })
  const preset: ListPreset = {
    type: ReportComponentType.COMPONENT_TYPE_FAVOURITELIST,
    isRead: true,
    serviceNames,
    actions: () => ({ view: ({ TransactionId }) => void openReceipt(TransactionId) }),
    leave: toFirst,
  }
  return <Report layout={layout} preset={preset} />
}
