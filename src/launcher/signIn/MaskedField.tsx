import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { surfaceColours } from '../core/surfaceColours'
import { sanitizeInput } from '../services/validators'
import { PlainTextInput, type PlainTextInputProps } from './PlainTextInput'
import { EyeButton } from './EyeButton'

export type MaskedFieldProps = Omit<PlainTextInputProps, 'onChangeText' | 'style'> & {
  value: string
  onChangeText: (text: string) => void
}

const eyeImages = { active: PRELOADER_IMPORTER.eye_open, inactive: PRELOADER_IMPORTER.eye_Close }

/** Text field that hides its content until the player presses the eye button. */
function MaskedField({ style, ...inputProps }: MaskedFieldProps & Pick<PlainTextInputProps, 'style'>) {
  const [isShown, setShown] = useState(false)
  const [isFocused, setFocused] = useState(false)
  return (
    <View style={[styles.frame, isFocused && styles.focused]}>
      <PlainTextInput
        {...inputProps}
        secureTextEntry={!isShown}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[styles.text, style]}
      />
      <EyeButton
        label={inputProps.label}
        isShown={isShown}
        onPress={() => setShown(!isShown)}
        images={eyeImages}
        style={styles.eye}
        imageStyle={styles.eyeImage}
      />
    </View>
  )
}

/** Field for a six-digit code. Removes everything but digits, such as the spaces in a pasted code. */
export const CodeField = ({ onChangeText, ...inputProps }: MaskedFieldProps) => (
  <MaskedField
    inputMode="numeric"
    // Prevents the browser from saving the code as the password.
    autoComplete="one-time-code"
    {...inputProps}
    onChangeText={(text) => onChangeText(sanitizeInput(text, { digitsOnly: true }).slice(0, 6))}
    style={[styles.code, inputProps.value !== '' && styles.digits]}
  />
)

export const PasswordField = ({ onChangeText, ...inputProps }: MaskedFieldProps) => (
  <MaskedField {...inputProps} onChangeText={(text) => onChangeText(sanitizeInput(text))} style={styles.password} />
)

const styles = StyleSheet.create({
  frame: {
    width: '100%',
    height: 50,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: surfaceColours.border,
    backgroundColor: ColorPalettes.inputColors.input_bg,
  },
  focused: { borderColor: surfaceColours.focus, boxShadow: surfaceColours.focusRing },
  text: {
    width: '100%',
    height: '100%',
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.inputColors.text_input,
  },
  code: { paddingHorizontal: 44, textAlign: 'center' },
  digits: { letterSpacing: 6 },
  password: { paddingLeft: 16, paddingRight: 44 },
  eye: { position: 'absolute', right: 0, width: 46, height: '100%', alignItems: 'center', justifyContent: 'center' },
  eyeImage: { width: 22, height: 22 },
})
