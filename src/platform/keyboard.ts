import { Keyboard } from 'react-native'

/** The phone itself moves the page away from its keyboard. */
export const useKeyboardShift = () => 0

export const isKeyboardUp = () => Keyboard.isVisible()
