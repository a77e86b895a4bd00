import { AppCache } from './preferences'

/** What the phone shows of the bank's data, each with a count of its changes. */
export type Changing = 'Key_RefreshBalance' | 'Key_RefreshRecentTransaction' | 'Key_RefreshNotification'

/** The data is old: whoever shows it asks for it once the user sees it (`useRefresh`). */
export const makeOld = (data: Changing) => AppCache.set({ [data]: AppCache.get(data) + 1 })

/** Something that lists show was added, changed or deleted. */
export const recordsChanged = () => makeOld('Key_RefreshRecentTransaction')

/** A payment has ended, well or not. */
export function moneyMoved() {
  makeOld('Key_RefreshBalance')
  recordsChanged()
  makeOld('Key_RefreshNotification')
}
