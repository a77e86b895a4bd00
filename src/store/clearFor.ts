import { store } from './container'
import { clearPrefetched } from './prefetch'

/**
 * Clears the data of the login, or all data of the user: settings, answers and stored lists. Answers to pending
 * requests aren't stored any more.
 */
export const clearFor = (when: 'logout' | 'otherUser') => {
  store.dispatch({ type: 'ACTION_LOGOUT', payload: when })
  clearPrefetched()
}
