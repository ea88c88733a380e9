import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PURPLE_OUTLINE } from './colours'

const { popups } = ColorPalettesProvider

/** The button that moves money in a popup. */
export const moneyButton = (buttonText: string, callbackMethod: () => void) => ({
  buttonText,
  callbackMethod,
  backgroundColor: popups.primary_btn,
  borderColor: PURPLE_OUTLINE,
  borderWidth: 1,
  textStyle: { color: popups.text_colors.primary_text },
  landscapeButtonWidth: 0.16,
  landscapeButtonHeight: 0.11,
  potraitButtonWidth: 0.32,
  potraitButtonHeight: 0.054187192,
})
