import { AccessibilityInfo } from 'react-native'

let isReduced = false
const keep = (wanted: boolean) => {
  isReduced = wanted
}
void AccessibilityInfo.isReduceMotionEnabled().then(keep)
AccessibilityInfo.addEventListener('reduceMotionChanged', keep)

/** Whether the phone's owner wants things to appear without moving. */
export const isMotionReduced = () => isReduced
