import { AppCache } from './preferences'

/** A payment has ended, well or not: balance, transactions and notices are asked for when the user comes back to them. */
export const moneyMoved = () =>
  AppCache.set({ Key_RefreshBalance: true, Key_RefreshRecentTransaction: true, Key_RefreshNotification: true })
