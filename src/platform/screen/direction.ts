import { I18nManager } from 'react-native'

/** Whether the layout runs from right to left. It changes with a restart only. */
export const isRightToLeft = () => I18nManager.isRTL

/** For the next start and all later ones. */
export function turnLayout(rightToLeft: boolean) {
  // Otherwise the phone's own language has a say, too.
  I18nManager.allowRTL(rightToLeft)
  I18nManager.forceRTL(rightToLeft)
}

/** For screen readers and hyphens; phones know their language. */
export const markLanguage = (_language: string) => {}
