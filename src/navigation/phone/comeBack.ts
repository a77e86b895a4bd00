import { AppState } from 'react-native'

/** Resolves when the user comes back to the app. */
export const comeBack = () =>
  new Promise<void>((resolve) => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return
      subscription.remove()
      resolve()
    })
  })
