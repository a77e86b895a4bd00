import { store } from './container'
import { AppCache } from './preferences'

/** Settings that count the changes to the bank's data. */
export type RefreshCounter = 'Key_RefreshBalance' | 'Key_RefreshRecentTransaction' | 'Key_RefreshNotification'

/** Marks the data as out of date. Screens that show it load it again when they are visible (`useRefresh`). */
export const markOutdated = (data: RefreshCounter) => AppCache.set({ [data]: AppCache.get(data) + 1 })

/** Call this after a record in a list was added, changed or deleted. */
export const recordsChanged = () => markOutdated('Key_RefreshRecentTransaction')

/** Call this after a payment, also after a failed one. */
export function moneyMoved() {
  // If the balance can't be loaded again, home shows none, instead of the one before the payment.
  store.dispatch({ type: 'CLEAR_WALLETS' })
  markOutdated('Key_RefreshBalance')
  recordsChanged()
  markOutdated('Key_RefreshNotification')
}
