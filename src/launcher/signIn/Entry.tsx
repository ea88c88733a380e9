import { StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { fontSizeOf } from '../core/responsive'
import { surfaces } from '../core/surfaces'

export type EntryProps = Omit<TextInputProps, 'placeholder'> & {
  /** Stands in the empty field and tells a screen reader what belongs there. */
  label: string
  ref?: React.Ref<TextInput>
}

/** A line of typing as it is: nothing corrects, capitalises or underlines a name, a password or a code. */
export const Entry = ({ label, style, ...typing }: EntryProps) => (
  <TextInput
    aria-label={label}
    placeholder={label}
    placeholderTextColor={ColorPalettes.textColors.text_unselected}
    autoCapitalize="none"
    autoCorrect={false}
    spellCheck={false}
    cursorColor={surfaces.caret}
    {...typing}
    style={[
      styles.bare,
      { fontSize: fontSizeOf(AUTHENTICATION.inputStyle) },
      typing.secureTextEntry && typing.value ? dots : null,
      browserInput,
      style,
    ]}
  />
)

const styles = StyleSheet.create({
  // A phone's field brings a padding of its own, which leaves a low one no room for its letters.
  bare: { padding: 0 },
})

const dots = { letterSpacing: 2.5 }

/** For browsers alone: the field's own frame shows the focus. */
const browserInput = { outlineStyle: 'none', caretColor: surfaces.caret } as unknown as TextStyle
