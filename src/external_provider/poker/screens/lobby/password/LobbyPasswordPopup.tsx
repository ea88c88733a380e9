import { useState } from 'react'
import { Text, TextInput, View } from 'react-native'
import { useKeyboardShift } from '#platform/keyboard'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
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
  const [asking] = useState(() => new PasswordController())
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.OPEN_LOBBY_PASSWORD_MODEL, asking.onRequest)
  return (
    <LobbySheet
      sheet={asking.sheet}
      title="Join Private Table"
      height={{ p: '35%', l: '62%' }}
      desk={{ width: '39.0625%', height: '37.037%' }}
      motion={{ from: 50, to: 50, duration: 350 }}
      shift={useKeyboardShift()}
      onClose={asking.close}
    >
      <PasswordForm asking={asking} />
    </LobbySheet>
  )
}

function PasswordForm({ asking }: { asking: PasswordController }) {
  const { password, secureTextEntry, error, isAsking } = useViewState(asking.view)
  const [isFocused, setFocused] = useState(false)
  return (
    <View style={styleOf(PasswordPopupStyle, 'body')}>
      <View
        style={[
          styleOf(PasswordPopupStyle, 'field'),
          isFocused && styleOf(PasswordPopupStyle, 'field_focused'),
          !!error && styleOf(PasswordPopupStyle, 'field_wrong'),
        ]}
      >
        <CustomImageRender defaultImage={LOGIN_IMAGES.password} style={styleOf(PasswordPopupStyle, 'icon')} />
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
            asking.onFocus()
          }}
          onBlur={() => setFocused(false)}
          onChangeText={asking.onChangeLoginInfo}
          onSubmitEditing={() => void asking.onOkButtonPress()}
          style={styleOf(PasswordPopupStyle, 'input')}
        />
        <Pressable
          role="button"
          aria-label={secureTextEntry ? 'Show password' : 'Hide password'}
          onPress={asking.onEyePress}
          style={styleOf(PasswordPopupStyle, 'eye')}
        >
          <CustomImageRender
            defaultImage={secureTextEntry ? LOGIN_IMAGES.crossEye : LOGIN_IMAGES.eye}
            style={styleOf(PasswordPopupStyle, 'eye_icon')}
          />
        </Pressable>
      </View>
      <Text role="alert" style={styleOf(PasswordPopupStyle, 'error')}>
        {error}
      </Text>
      <CustomButton
        showLoader={isAsking}
        data={{
          buttonText: StaticKey.LOCALE_DATA.LOBBY_TXT.cashPracticeTableList.join_txt,
          callbackMethod: asking.onOkButtonPress,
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
