import { AppCache } from './preferences'

/** A payment has ended, well or not: what it changed is asked for when the user comes back to it. */
export const moneyMoved = () =>
  AppCache.set({
    Key_RefreshBalance: true,
    Key_RefreshRecentTransaction: true,
    Key_RefreshNotification: true,
    Key_RefreshRecords: AppCache.get('Key_RefreshRecords') + 1,
  })
