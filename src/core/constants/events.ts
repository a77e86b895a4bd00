import { named } from './named'

/**
 * Names of the app's events, agreed with the bank. The app's own code calls functions and reads the store instead.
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
