import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import type { PressAction } from '#shared/views/usePress'
import { CustomButton } from './CustomButton'
import { PURPLE_OUTLINE } from './popupColours'

type PopupButtonProps = {
  text: string
  onPress: PressAction
  /** Turns the offer down. */
  isQuiet?: boolean
  /** The server is asked: a spinner, and no further press. */
  isWaiting?: boolean
  isDisabled?: boolean
  /** Share of the game area in portrait; at a desk the button follows it. */
  width?: number
}

const { popups } = ColorPalettesProvider

/** The button under a popup. */
export const PopupButton = ({ text, onPress, isQuiet, isWaiting, isDisabled, width = 0.32 }: PopupButtonProps) => (
  <CustomButton
    showLoader={isWaiting}
    disbleBtn={isWaiting || isDisabled}
    data={{
      buttonText: text,
      callbackMethod: onPress,
      backgroundColor: isQuiet ? popups.disable_btn : popups.primary_btn,
      borderColor: isQuiet ? undefined : PURPLE_OUTLINE,
      borderWidth: isQuiet ? 0 : 1,
      textStyle: { color: popups.text_colors.primary_text },
      landscapeButtonWidth: StaticKey.IS_DESKTOP_BROWSER ? 0.423 * width : 0.16,
      landscapeButtonHeight: StaticKey.IS_DESKTOP_BROWSER ? 0.065333333 : 0.11,
      landscapeFontSize: StaticKey.IS_DESKTOP_BROWSER ? 16 : undefined,
      potraitButtonWidth: width,
      potraitButtonHeight: 0.054187192,
    }}
  />
)
