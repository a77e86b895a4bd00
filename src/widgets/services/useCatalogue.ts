import { useMemo } from 'react'
import type { ServiceName } from '@/core/records/serviceNames'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { useAccount } from '@/store/account'
import { useSiteSettings } from '@/store/siteSettings'
import { allServices, homeServices, shownCategories } from './catalogue'

/** The bank's services on this user's home screen. */
export function useCatalogue() {
  const { answer, status } = useSiteSettings()
  const { answer: getUserAccountData } = useAccount()
  const text = useText()
  return useMemo(() => {
    const all = homeServices(answer)
    const searchData = allServices(answer)
    const items = all.flatMap(({ dataList = [] }) => dataList)
    // The home screen doesn't have all services.
    const serviceNames = [...items, ...(searchData ?? []).flatMap(({ dataList = [] }) => dataList)]
      .map(({ externalId = '', title, icon }): ServiceName => ({
        serviceId: externalId,
        serviceName: getTitle(title),
        icon: icon && getTitle(icon),
      }))
      // The history never contains registrations of customers.
      .filter(({ serviceName }) => serviceName !== text('kyc.onBoard'))
    return {
      status,
      categories: shownCategories(all, { getUserAccountData }),
      searchData,
      serviceNames,
      /** The service that gives users full KYC. */
      upgradeItem: items.findLast(({ externalId }) => externalId === 'HKYC'),
    }
  }, [answer, status, getUserAccountData, text])
}
