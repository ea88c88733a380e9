import { useEffect } from 'react'
import { Text, View } from 'react-native'
import { FocusOnOpen } from '#platform/focusOnOpen'
import { tintStatusBarArea, showBackdrop } from '#poker/core/backdrop'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { Pressable } from '#shared/views/Pressable'
import type { PressAction } from '#shared/views/usePress'
import { ActionPopupStyles } from './ActionPopupStyles'
import { CustomButton } from './CustomButton'
import { PURPLE_OUTLINE } from './popupColours'

type ActionPopupProps = {
  headingText?: string
  errorText: string
  showAmount?: boolean
  buyInAmount?: string | number
  showCancelButton?: boolean
  cancelText?: string
  onCancelButtonPress?: PressAction
  showOkButton?: boolean
  okText?: string
  onOkButtonPressed?: PressAction
  showExitTableButton?: boolean
  onExitTable?: PressAction
  showAddCashButton?: boolean
  onAddCashPressed?: PressAction
  showTransferButton?: boolean
  onTransferPressed?: PressAction
  showCloseButton?: boolean
  onPressshowCloseButton?: () => void
  /** Height in portrait, as a fraction of the game area's height. */
  popupHeight?: number
}

const { popups } = ColorPalettesProvider
const { primary_btn, disable_btn } = popups

/** A message box in the centre of the screen. It stays open after a press on a button, until the parent removes it. */
export function ActionPopup(props: ActionPopupProps) {
  const { LOBBY_TXT, button_Text } = getCurrentTexts()
  const { headingText = 'Info', cancelText = button_Text.cancel, popupHeight } = props

  useEffect(() => tintStatusBarArea(popups.opacity_bg), [])

  const buttons = [
    { show: props.showCancelButton, text: cancelText, color: disable_btn, onPress: props.onCancelButtonPress },
    {
      show: props.showOkButton,
      text: props.okText ?? button_Text.ok,
      color: primary_btn,
      onPress: props.onOkButtonPressed,
    },
    { show: props.showExitTableButton, text: 'Exit Table', color: disable_btn, onPress: props.onExitTable },
    { show: props.showAddCashButton, text: LOBBY_TXT.addCash, color: primary_btn, onPress: props.onAddCashPressed },
    { show: props.showTransferButton, text: 'Transfer', color: primary_btn, onPress: props.onTransferPressed },
  ]
  const height = popupHeight && !StaticKey.IS_LANDSCAPE ? { height: ResponsiveHeight(0, popupHeight) } : undefined
  return (
    <View style={getLayoutStyle(ActionPopupStyles, 'tint')}>
      <View role="alertdialog" style={[getLayoutStyle(ActionPopupStyles, 'box'), height]}>
        <FocusOnOpen />
        <View style={getLayoutStyle(ActionPopupStyles, 'heading')}>
          <Text style={getLayoutStyle(ActionPopupStyles, 'headingText')}>{headingText}</Text>
          {props.showCloseButton && (
            <Pressable
              role="button"
              aria-label="Close"
              onPress={props.onPressshowCloseButton}
              style={getLayoutStyle(ActionPopupStyles, 'close')}
            >
              <CustomImageRender
                defaultImage={LOBBY_LIST_DESKTOP.close_white}
                style={getLayoutStyle(ActionPopupStyles, 'closeIcon')}
              />
            </Pressable>
          )}
        </View>
        <View style={getLayoutStyle(ActionPopupStyles, 'body')}>
          <View style={getLayoutStyle(ActionPopupStyles, 'textArea')}>
            <Text style={getLayoutStyle(ActionPopupStyles, 'text')}>{props.errorText}</Text>
            {props.showAmount && (
              <Text style={getLayoutStyle(ActionPopupStyles, 'amount')}>{`Amount : ${props.buyInAmount}`}</Text>
            )}
          </View>
          <View style={getLayoutStyle(ActionPopupStyles, 'buttons')}>
            {buttons
              .filter(({ show }) => show)
              .map(({ text, color, onPress }) => (
                <CustomButton
                  key={text}
                  data={{
                    buttonText: text,
                    backgroundColor: color,
                    borderColor: color === primary_btn ? PURPLE_OUTLINE : undefined,
                    borderWidth: color === primary_btn ? 1 : 0,
                    textStyle: { color: popups.text_colors.primary_text },
                    landscapeButtonWidth: StaticKey.IS_DESKTOP_BROWSER ? 0.14 : 0.101041667,
                    landscapeButtonHeight: StaticKey.IS_DESKTOP_BROWSER ? 0.054208274 : 0.106666667,
                    potraitButtonWidth: 0.32,
                    potraitButtonHeight: 0.04679803,
                    callbackMethod: () => {
                      showBackdrop()
                      return onPress?.()
                    },
                  }}
                />
              ))}
          </View>
        </View>
      </View>
    </View>
  )
}
