import { I18nManager } from 'react-native'

/** Whether the layout runs from right to left. It changes with a restart only. */
export const isRightToLeft = () => I18nManager.isRTL
