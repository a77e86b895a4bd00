import { named } from './named'

/**
 * Names of the app's events, for the bank's pages and later apps. The app's own code calls functions and reads the store
 * instead.
 * @public
 */
export const Events = named(
  'SessionLogout',
  'ProgressDismiss',
  'Dimensions',
  'CloseDrawer',
  'VoiceRecognizeClose',
  'Permissions',
  'updateLanguage',
  'updateTheme',
  'updateFont',
  'KeyboardChange',
)
