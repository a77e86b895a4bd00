import { useMemo } from 'react'
import type { ServiceName } from '@/core/records/serviceNames'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { useAccount } from '@/store/account'
import { useSiteSettings } from '@/store/siteSettings'
import { allServices, homeServices, shownCategories } from './catalogue'

/** The bank's services, as the home screen shows them to this user. */
export function useCatalogue() {
  const { answer, status } = useSiteSettings()
  const { answer: getUserAccountData } = useAccount()
  const text = useText()
  return useMemo(() => {
    const all = homeServices(answer)
    const searchData = allServices(answer)
    const items = all.flatMap(({ dataList = [] }) => dataList)
    // Home doesn't show all that can be paid.
    const serviceNames = [...items, ...(searchData ?? []).flatMap(({ dataList = [] }) => dataList)]
      .map(({ externalId = '', title, icon }): ServiceName => ({
        serviceId: externalId,
        serviceName: getTitle(title),
        icon: icon && getTitle(icon),
      }))
      // Registering a customer stands in no history.
      .filter(({ serviceName }) => serviceName !== text('kyc.onBoard'))
    return {
      status,
      categories: shownCategories(all, { getUserAccountData }),
      searchData,
      serviceNames,
      /** Where users without full KYC get it. */
      upgradeItem: items.findLast(({ externalId }) => externalId === 'HKYC'),
    }
  }, [answer, status, getUserAccountData, text])
}
