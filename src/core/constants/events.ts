import { named } from './named'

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
