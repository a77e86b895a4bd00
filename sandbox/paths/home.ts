import { SANDBOX } from '../../settings/build.ts'
import { accepted } from '../answer.ts'
import { kindOf } from '../data/catalogue.ts'
import { balanceLayouts, banners, homeSections, qrLayout } from '../pages/home.ts'
import { findWaiting } from '../kycRequests.ts'
import { unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'
import { noticesOf } from './reports.ts'

/** What the home screen loads in addition to its pages. */
export const homePaths: Rows = {
  'GET cms/v1/default_layout_ZDKWE': {
    caller: 'build',
    answer: ({ authorization }) => accepted({ layout_data: homeSections(authorization === SANDBOX.csrGet) }),
  },
  'GET cms/v1/default_layout_getLayoutByfilter': {
    caller: 'build',
    answer: ({ query }) => {
      const type = query.get('moduleType')
      if (type === 'my_qr_code') return accepted({ layout_data: qrLayout })
      if (type !== 'balancewidget') throw unexpected('1039', 'moduleType', 'balancewidget or my_qr_code', type)
      return accepted({ layout_data: balanceLayouts[kindOf(query.get('userType'))] })
    },
  },
  'GET cms/v1/default_adsBanner_getAllBanners': {
    caller: 'build',
    answer: ({ query, host }) => accepted(banners(kindOf(query.get('userType')), `http://${host}`)),
  },
  'POST adapter/v1/getMyWorkflowRequest': {
    caller: 'user',
    answer: ({ bank, user }) => {
      const isWaiting = findWaiting(bank, user.phone) !== undefined
      return accepted({ PendingRequestList: isWaiting ? [{ CurrentStateExternalId: 'WAITING_FOR_REVIEW' }] : [] })
    },
  },
  'POST adapter/v1/getnotificationcount': {
    caller: 'user',
    answer: ({ bank, user }) => accepted({ VendorNotificationList: noticesOf(bank, user, { Limit: 1 }) }),
  },
}
