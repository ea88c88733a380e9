import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'

type CustomInputTextProps = Pick<TextInputProps, 'placeholder' | 'maxLength' | 'editable' | 'keyboardType'> & {
  /** The caller's text: the field keeps none of its own. */
  value: string
  /** Hears what stands there, as it was typed, but for characters that no amount has. `Amountvalidate` reads it. */
  updateTextInputValue: (text: string) => void
  cursorColor?: string
  style?: StyleProp<TextStyle>
  accessibilityLabel?: string
}

/** A field for an amount. */
export const CustomInputText = ({ updateTextInputValue, style, cursorColor, ...field }: CustomInputTextProps) => (
  <TextInput
    {...field}
    // The first digit replaces the amount that stands there.
    selectTextOnFocus
    cursorColor={cursorColor}
    selectionColor={cursorColor}
    underlineColorAndroid="transparent"
    onChangeText={(text) => updateTextInputValue(text.replace(/[^\d.,]/g, ''))}
    style={[styles.field, style, styles.font]}
  />
)

const styles = StyleSheet.create({
  field: { width: '100%', height: '100%', padding: 0, ...noBrowserOutline },
  font: { fontFamily: CUSTOM_FONT.bold },
})
