import { Keyboard } from 'react-native'

/** Always 0: a phone moves the page above its keyboard automatically. */
export const useKeyboardOffset = () => 0

export const isKeyboardOpen = () => Keyboard.isVisible()
