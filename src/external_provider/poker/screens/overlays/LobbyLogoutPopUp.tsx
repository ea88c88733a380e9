import { useEffect, useState } from 'react'
import { Animated, Pressable, Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#poker/core/useEvent'
import { useViewState } from '#poker/core/useViewState'
import { CustomButton } from '#poker/game/popups/CustomButton'
import { PURPLE_OUTLINE } from '#poker/game/popups/popupColours'
import { LobbyLogoutPopUpStyles } from './LobbyLogoutPopUpStyles'
import { LogoutController } from './LogoutController'

const { primary_btn, disable_btn, text_colors } = ColorPalettesProvider.popups
const label = { color: text_colors.primary_text }
const size = { potraitButtonWidth: 0.36, potraitButtonHeight: 0.0541871921 }

/** "Are you sure?", before everything is closed. */
export function LobbyLogoutPopUp() {
  const [logout] = useState(() => new LogoutController())
  const state = useViewState(logout.view)
  const [offset] = useState(() => new Animated.Value(0))
  const [opacity] = useState(() => new Animated.Value(0))
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.OPEN_LOGOUT_MODEL, logout.hideOrShowPassword)

  useEffect(() => {
    if (state === 'closed') return
    const isOpen = state === 'open'
    const useNativeDriver = StaticKey.USE_NATIVE_DRIVER
    Animated.parallel([
      Animated.timing(offset, { toValue: isOpen ? 0 : 50, duration: 250, useNativeDriver }),
      Animated.timing(opacity, { toValue: isOpen ? 1 : 0, duration: isOpen ? 250 : 200, useNativeDriver }),
    ]).start(({ finished }) => finished && !isOpen && logout.closed())
  }, [state, offset, opacity, logout])
  useEffect(() => logout.closed, [logout])

  if (state === 'closed') return null
  const close = () => logout.hideOrShowPassword(false)
  return (
    <View style={styleOf(LobbyLogoutPopUpStyles, 'layer')}>
      <Pressable aria-label="Close" onPress={close} style={styleOf(LobbyLogoutPopUpStyles, 'tint')} />
      <Animated.View
        role="dialog"
        style={[styleOf(LobbyLogoutPopUpStyles, 'panel'), { opacity, transform: [{ translateY: offset }] }]}
      >
        <View style={styleOf(LobbyLogoutPopUpStyles, 'header')}>
          <Text style={styleOf(LobbyLogoutPopUpStyles, 'title')}>Logout</Text>
        </View>
        <View style={styleOf(LobbyLogoutPopUpStyles, 'body')}>
          <Text style={styleOf(LobbyLogoutPopUpStyles, 'message')}>Are you sure you want to logout?</Text>
          <View style={styleOf(LobbyLogoutPopUpStyles, 'buttons')}>
            <CustomButton
              data={{
                ...size,
                buttonText: 'Cancel',
                backgroundColor: disable_btn,
                textStyle: label,
                callbackMethod: close,
              }}
            />
            <CustomButton
              data={{
                ...size,
                buttonText: 'Okay',
                backgroundColor: primary_btn,
                borderColor: PURPLE_OUTLINE,
                borderWidth: 1,
                textStyle: label,
                callbackMethod: () => void logout.onOkButtonPress(),
              }}
            />
          </View>
        </View>
      </Animated.View>
    </View>
  )
}
