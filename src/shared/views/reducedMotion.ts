import { AccessibilityInfo } from 'react-native'

/** Whether the player has asked the system for less movement. */
export const reducedMotion = { isOn: false }

const take = (isOn: boolean) => void (reducedMotion.isOn = isOn)
AccessibilityInfo.addEventListener('reduceMotionChanged', take)
void AccessibilityInfo.isReduceMotionEnabled().then(take)
