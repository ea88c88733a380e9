import { useState } from 'react'
import { Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { CustomButton } from '#poker/game/popups/CustomButton'
import { PURPLE_OUTLINE } from '#poker/game/popups/popupColours'
import { LobbySheet } from '../sheet/LobbySheet'
import { LobbyLogoutPopUpStyle } from './LobbyLogoutPopUpStyle'
import { LogoutController } from './LogoutController'

const { primary_btn, disable_btn, text_colors } = ColorPalettesProvider.popups
const button = {
  potraitButtonWidth: 0.36,
  potraitButtonHeight: 0.0541871921,
  textStyle: { color: text_colors.primary_text },
}

/** Asks for confirmation before logging out. */
export function LobbyLogoutPopUp() {
  const [logout] = useState(() => new LogoutController())
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.OPEN_LOGOUT_MODEL, logout.hideOrShowPassword)
  const { button_Text, hamburgerMenu } = StaticKey.LOCALE_DATA
  return (
    <LobbySheet
      sheet={logout.sheet}
      title={hamburgerMenu.logout}
      height={{ p: '30.1724138%', l: '50%' }}
      desktopSize={{ width: '35.0625%', height: '33%' }}
      motion={{ from: 0, to: 50, duration: 250 }}
    >
      <View style={getLayoutStyle(LobbyLogoutPopUpStyle, 'body')}>
        <Text style={getLayoutStyle(LobbyLogoutPopUpStyle, 'message')}>Are you sure you want to logout?</Text>
        <View style={getLayoutStyle(LobbyLogoutPopUpStyle, 'buttons')}>
          <CustomButton
            data={{
              ...button,
              buttonText: button_Text.cancel,
              backgroundColor: disable_btn,
              callbackMethod: logout.sheet.close,
            }}
          />
          <CustomButton
            data={{
              ...button,
              buttonText: button_Text.ok,
              backgroundColor: primary_btn,
              borderColor: PURPLE_OUTLINE,
              borderWidth: 1,
              callbackMethod: logout.onOkButtonPress,
            }}
          />
        </View>
      </View>
    </LobbySheet>
  )
}
