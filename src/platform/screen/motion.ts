import { AccessibilityInfo } from 'react-native'

let isReduced = false
const setReduced = (wanted: boolean) => {
  isReduced = wanted
}
void AccessibilityInfo.isReduceMotionEnabled().then(setReduced)
AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced)

/** Whether the user has switched off animations in the phone's settings. */
export const isMotionReduced = () => isReduced
