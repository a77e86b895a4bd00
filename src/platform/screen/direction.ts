import { I18nManager } from 'react-native'

/** Whether the layout runs from right to left. It changes with a restart only. */
export const isRightToLeft = () => I18nManager.isRTL

/** Applies from the next start on. */
export function turnLayout(rightToLeft: boolean) {
  // Otherwise, the phone's language would count, too.
  I18nManager.allowRTL(rightToLeft)
  I18nManager.forceRTL(rightToLeft)
}

/** Tells browsers the language, for screen readers and hyphens. Phones don't need it. */
export const markLanguage = (_language: string) => {}
