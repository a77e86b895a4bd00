import { bindFields } from '@/forms/page/bindFields'
import type { PageConfiguration } from '@/forms/page/types'
import { AppCache } from '@/store/preferences'

/** The page with the logged-in user's number in the field that the bank has for it. */
export const fillNumber = (page: PageConfiguration): PageConfiguration => ({
  ...page,
  page_field_configuration: bindFields(page.page_field_configuration, {
    userIdentifier: AppCache.get('LOGINUSERNAME'),
  }),
})
