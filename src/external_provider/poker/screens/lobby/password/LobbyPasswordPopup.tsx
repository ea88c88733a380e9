import { useState } from 'react'
import { Text, TextInput, View } from 'react-native'
import { useKeyboardOffset } from '#platform/keyboard'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { LOGIN_IMAGES } from '#poker/customer_build_config/images/LOGIN_IMAGES'
import { CustomButton } from '#poker/game/popups/CustomButton'
import { Pressable } from '#shared/views/Pressable'
import { LobbySheet } from '../sheet/LobbySheet'
import { PasswordController } from './PasswordController'
import { PasswordPopupStyle } from './PasswordPopupStyle'

const { popups } = ColorPalettesProvider

export function LobbyPasswordPopup() {
  const [controller] = useState(() => new PasswordController())
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.OPEN_LOBBY_PASSWORD_MODEL, controller.openOrClose)
  return (
    <LobbySheet
      sheet={controller.sheet}
      title="Join Private Table"
      height={{ p: '35%', l: '62%' }}
      desktopSize={{ width: '39.0625%', height: '37.037%' }}
      motion={{ from: 50, to: 50, duration: 350 }}
      shift={useKeyboardOffset()}
      onClose={controller.close}
    >
      <PasswordForm controller={controller} />
    </LobbySheet>
  )
}

function PasswordForm({ controller }: { controller: PasswordController }) {
  const { password, secureTextEntry, error, isSubmitting } = useViewState(controller.view)
  const [isFocused, setFocused] = useState(false)
  return (
    <View style={getLayoutStyle(PasswordPopupStyle, 'body')}>
      <View
        style={[
          getLayoutStyle(PasswordPopupStyle, 'field'),
          isFocused && getLayoutStyle(PasswordPopupStyle, 'field_focused'),
          !!error && getLayoutStyle(PasswordPopupStyle, 'field_wrong'),
        ]}
      >
        <CustomImageRender defaultImage={LOGIN_IMAGES.password} style={getLayoutStyle(PasswordPopupStyle, 'icon')} />
        <TextInput
          autoFocus
          aria-label="Table password"
          placeholder={StaticKey.IS_DESKTOP_BROWSER ? 'Password' : 'Enter Password'}
          placeholderTextColor={popups.text_colors.secondary_text}
          value={password}
          secureTextEntry={secureTextEntry}
          maxLength={20}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
          submitBehavior="submit"
          onFocus={() => {
            setFocused(true)
            controller.onFocus()
          }}
          onBlur={() => setFocused(false)}
          onChangeText={controller.onChangeLoginInfo}
          onSubmitEditing={() => void controller.onOkButtonPress()}
          style={getLayoutStyle(PasswordPopupStyle, 'input')}
        />
        <Pressable
          role="button"
          aria-label={secureTextEntry ? 'Show password' : 'Hide password'}
          onPress={controller.onEyePress}
          style={getLayoutStyle(PasswordPopupStyle, 'eye')}
        >
          <CustomImageRender
            defaultImage={secureTextEntry ? LOGIN_IMAGES.crossEye : LOGIN_IMAGES.eye}
            style={getLayoutStyle(PasswordPopupStyle, 'eye_icon')}
          />
        </Pressable>
      </View>
      <Text role="alert" style={getLayoutStyle(PasswordPopupStyle, 'error')}>
        {error}
      </Text>
      <CustomButton
        showLoader={isSubmitting}
        data={{
          buttonText: StaticKey.LOCALE_DATA.LOBBY_TXT.cashPracticeTableList.join_txt,
          callbackMethod: controller.onOkButtonPress,
          potraitButtonWidth: 0.36,
          potraitButtonHeight: 0.0541871921,
          landscapeButtonHeight: StaticKey.IS_DESKTOP_BROWSER ? undefined : 0.117,
          backgroundColor: popups.primary_btn,
          borderColor: ColorPalette.accents.line,
          borderWidth: 1,
          textStyle: { color: popups.text_colors.primary_text },
        }}
      />
    </View>
  )
}
