import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { surfaces } from '../core/surfaces'
import { keptInput } from '../services/validators'
import { Entry, type EntryProps } from './Entry'
import { EyeButton } from './EyeButton'

export type MaskedFieldProps = Omit<EntryProps, 'onChangeText' | 'style'> & {
  value: string
  onChangeText: (text: string) => void
}

const eye = { active: PRELOADER_IMPORTER.eye_open, inactive: PRELOADER_IMPORTER.eye_Close }

/** A secret that is typed covered; the eye uncovers it. */
function MaskedField({ style, ...typing }: MaskedFieldProps & Pick<EntryProps, 'style'>) {
  const [isShown, setShown] = useState(false)
  const [isFocused, setFocused] = useState(false)
  return (
    <View style={[styles.frame, isFocused && styles.focused]}>
      <Entry
        {...typing}
        secureTextEntry={!isShown}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[styles.text, style]}
      />
      <EyeButton
        label={typing.label}
        isShown={isShown}
        onPress={() => setShown(!isShown)}
        images={eye}
        style={styles.eye}
        imageStyle={styles.eyeImage}
      />
    </View>
  )
}

/** Six digits. A code that is pasted with blanks or dashes fits as well. */
export const CodeField = ({ onChangeText, ...typing }: MaskedFieldProps) => (
  <MaskedField
    inputMode="numeric"
    // The browser must not keep the code as if it were the password.
    autoComplete="one-time-code"
    {...typing}
    onChangeText={(text) => onChangeText(keptInput(text, { digitsOnly: true }).slice(0, 6))}
    style={[styles.code, typing.value !== '' && styles.digits]}
  />
)

export const PasswordField = ({ onChangeText, ...typing }: MaskedFieldProps) => (
  <MaskedField {...typing} onChangeText={(text) => onChangeText(keptInput(text))} style={styles.password} />
)

const styles = StyleSheet.create({
  frame: {
    width: '100%',
    height: 50,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: surfaces.border,
    backgroundColor: ColorPalettes.inputColors.input_bg,
  },
  focused: { borderColor: surfaces.focus, boxShadow: surfaces.focusRing },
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
