import { bindFields } from '@/forms/page/bindFields'
import type { PageConfiguration } from '@/forms/page/types'
import { AppCache } from '@/store/preferences'

/** Fills the logged-in user's number into the page's field for it. */
export const fillUserNumber = (page: PageConfiguration): PageConfiguration => ({
  ...page,
  page_field_configuration: bindFields(page.page_field_configuration, {
    userIdentifier: AppCache.get('LOGINUSERNAME'),
  }),
})
