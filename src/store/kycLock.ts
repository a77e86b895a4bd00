import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { forCustomer } from '@/platform/app/build'
import { AppCache } from './preferences'

/** Customers also see services that they can't use yet at their KYC level. */
export const isLocked = (neededLevel: unknown) =>
  forCustomer(true, false) && !isEmpty(neededLevel) && asText(neededLevel) !== AppCache.get('KEY_KYC_LEVEL')
