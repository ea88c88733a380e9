import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'
import { Amountvalidate } from './Amountvalidate'

type CustomInputTextProps = Pick<TextInputProps, 'placeholder' | 'maxLength' | 'editable' | 'keyboardType'> & {
  /** The caller's amount: the field keeps none of its own. */
  value: string
  /** What counts of a typed text: a whole amount, unless told otherwise. */
  read?: (text: string) => string
  /** Hears the amount, or nothing once the field is empty. */
  updateTextInputValue: (amount: string) => void
  cursorColor?: string
  style?: StyleProp<TextStyle>
  accessibilityLabel?: string
}

/** A field for an amount. */
export const CustomInputText = ({
  updateTextInputValue,
  read = Amountvalidate,
  style,
  cursorColor,
  ...field
}: CustomInputTextProps) => (
  <TextInput
    {...field}
    // The first digit replaces the amount that stands there.
    selectTextOnFocus
    cursorColor={cursorColor}
    selectionColor={cursorColor}
    underlineColorAndroid="transparent"
    onChangeText={(text) => updateTextInputValue(read(text))}
    style={[styles.field, style, styles.font]}
  />
)

const styles = StyleSheet.create({
  field: { width: '100%', height: '100%', padding: 0, ...noBrowserOutline },
  font: { fontFamily: CUSTOM_FONT.bold },
})
