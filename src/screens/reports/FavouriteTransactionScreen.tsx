import { useMemo } from 'react'
import { Configuration, ReportComponentType } from '@/core/constants'
import { readReportLayout } from '@/banking/report/layout'
import { goHome } from '@/navigation/navigator'
import { useCatalogue } from '@/widgets/services/useCatalogue'
import { Report } from './Report'
import type { ListPreset } from './preset'

const layout = readReportLayout({
  page_title: {
    locale: { en: 'Favorite Transaction', ar: 'المعاملات المفضلة', ku: 'مامەڵەی دڵخواز' },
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

const favourites: ListPreset = {
  type: ReportComponentType.COMPONENT_TYPE_FAVOURITELIST,
  isRead: true,
  actions: () => ({
    view: { page_id: Configuration.TransactionDetails, screen_name: 'TransactionDetailViewScreen' },
  }),
  leave: goHome,
}

/** The payments that the user wants to find again. The app itself says how they are listed. */
export function FavouriteTransactionScreen() {
  const { serviceNames } = useCatalogue()
  const preset = useMemo(() => ({ ...favourites, serviceNames }), [serviceNames])
  return <Report layout={layout} preset={preset} />
}
