import { named } from './named'

/**
 * Names agreed with the bank for what happens in the app. Its own code calls functions and reads the store instead.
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
