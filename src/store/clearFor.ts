import { store } from './container'
import { forgetEarly } from './early'

/**
 * Forgets what belongs to the login, or everything that belongs to the user: settings, answers, kept lists. What is
 * still on its way no longer arrives in the store.
 */
export const clearFor = (when: 'logout' | 'otherUser') => {
  store.dispatch({ type: 'ACTION_LOGOUT', payload: when })
  forgetEarly()
}
