import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import type { PressAction } from '#shared/views/usePress'
import { CustomButton } from './CustomButton'
import { PURPLE_OUTLINE } from './popupColours'

type PopupButtonProps = {
  text: string
  onPress: PressAction
  /** For the less important choice, such as "Cancel". */
  isSecondary?: boolean
  /** Shows a spinner and ignores taps while the request is pending. */
  isWaiting?: boolean
  isDisabled?: boolean
  /** Width in portrait, as a fraction of the game area. The desktop width is derived from it. */
  width?: number
}

const { popups } = ColorPalettesProvider

/** A button at the bottom of a popup. */
export const PopupButton = ({ text, onPress, isSecondary, isWaiting, isDisabled, width = 0.32 }: PopupButtonProps) => (
  <CustomButton
    showLoader={isWaiting}
    disbleBtn={isWaiting || isDisabled}
    data={{
      buttonText: text,
      callbackMethod: onPress,
      backgroundColor: isSecondary ? popups.disable_btn : popups.primary_btn,
      borderColor: isSecondary ? undefined : PURPLE_OUTLINE,
      borderWidth: isSecondary ? 0 : 1,
      textStyle: { color: popups.text_colors.primary_text },
      landscapeButtonWidth: StaticKey.IS_DESKTOP_BROWSER ? 0.423 * width : 0.16,
      landscapeButtonHeight: StaticKey.IS_DESKTOP_BROWSER ? 0.065333333 : 0.11,
      landscapeFontSize: StaticKey.IS_DESKTOP_BROWSER ? 16 : undefined,
      potraitButtonWidth: width,
      potraitButtonHeight: 0.054187192,
    }}
  />
)
