import { AccessibilityInfo } from 'react-native'

/** Whether the player has turned on reduced motion in the system's settings. */
export const reducedMotion = { isOn: false }

const onSettingChange = (isOn: boolean) => void (reducedMotion.isOn = isOn)
AccessibilityInfo.addEventListener('reduceMotionChanged', onSettingChange)
void AccessibilityInfo.isReduceMotionEnabled().then(onSettingChange)
