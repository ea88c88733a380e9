import { StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { getFontSize } from '../core/responsive'
import { surfaceColours } from '../core/surfaceColours'

export type PlainTextInputProps = Omit<TextInputProps, 'placeholder'> & {
  /** Placeholder of the field, which is also its screen reader label. */
  label: string
  ref?: React.Ref<TextInput>
}

/** Text field for names, passwords and codes, without autocorrect, capitalisation or spell checking. */
export const PlainTextInput = ({ label, style, ...inputProps }: PlainTextInputProps) => (
  <TextInput
    aria-label={label}
    placeholder={label}
    placeholderTextColor={ColorPalettes.textColors.text_unselected}
    autoCapitalize="none"
    autoCorrect={false}
    spellCheck={false}
    cursorColor={surfaceColours.caret}
    {...inputProps}
    style={[
      styles.input,
      { fontSize: getFontSize(AUTHENTICATION.inputStyle) },
      inputProps.secureTextEntry && inputProps.value ? hiddenTextStyle : null,
      browserInputStyle,
      style,
    ]}
  />
)

const styles = StyleSheet.create({
  // The default padding on phones would cut off the text in a small field.
  input: { padding: 0 },
})

const hiddenTextStyle = { letterSpacing: 2.5 }

/** Removes the browser's outline from a focused field, because the border already shows the focus. */
const browserInputStyle = { outlineStyle: 'none', caretColor: surfaceColours.caret } as unknown as TextStyle
