import { Configuration } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { readId } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { withProgress } from '@/navigation/overlays/progress'
import { validateResponse } from '@/navigation/session'
import { ApiEndpoints } from '@/network/endpoints'
import { getCurrencyCode } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { isTelevision, serviceOf } from './levels'
import type { Level, Product } from './levels'
import { televisionPrice, voucherPrice } from './voucherPrice'

function pageOf(level: Level) {
  if (!isTelevision(level)) return Configuration.eVoucherServiceForm
  return level.isPackage ? Configuration.tVSubscriptionPackage : Configuration.tVSubscriptionDeviceOffer
}

/** Finds the price of a product, and opens the page where the user buys it. */
export function useBuy(level: Level) {
  const { callAPI } = useRun()

  const queryRate = (product: Product, serviceId: Id) =>
    callAPI({
      url: ApiEndpoints.getvoucherrate,
      method: 'POST',
      request: {
        data: {
          userIdentifier: asText(AppCache.get('LOGINUSERNAME')),
          serviceId,
          productId: getValueUsingKey('ExternalId', product),
          exponent: '0',
          currency: getCurrencyCode(),
          unitType: 'EMONEY',
        },
      },
      changes: false,
    })

  return async (product: Product) => {
    const serviceId = serviceOf(level, { serviceId: readId(product.serviceId) }) ?? ''
    const rate = isTelevision(level) ? undefined : await withProgress(queryRate(product, serviceId))
    if (rate ? !validateResponse(rate) : !isTelevision(level)) return
    const price = rate ? voucherPrice(rate) : televisionPrice(product)
    if (!price) {
      void showAlert({ dialogType: DialogTypes.Failure, description: text('error.message.serverError2') })
      return
    }
    navigate('FormScreenNew', {
      page_id: pageOf(level),
      fromScreen: 'ServiceListScreenV2',
      responseBindFromObject: {
        ...product,
        mainCategory: level.parentCategoryName,
        subCategory: level.categoryName,
        imgSrc: level.whiteIcon,
        serviceId,
        ...price,
      },
    })
  }
}
