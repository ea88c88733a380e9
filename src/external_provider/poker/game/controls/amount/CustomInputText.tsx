import { useState } from 'react'
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'
import { toAsciiDigits } from '#shared/text'

type CustomInputTextProps = Pick<TextInputProps, 'placeholder' | 'maxLength' | 'editable' | 'keyboardType'> & {
  /** The amount to show. If the player hasn't typed this text, it is shown as the placeholder. */
  value: string
  /** Receives the typed text, reduced to digits and separators. Parse the text with `Amountvalidate`. */
  updateTextInputValue: (text: string) => void
  cursorColor?: string
  style?: StyleProp<TextStyle>
  accessibilityLabel?: string
}

/**
 * An input field for an amount. An amount that the player hasn't typed is shown as the placeholder, so that the first
 * key always starts a new amount instead of extending the old one.
 */
export function CustomInputText(props: CustomInputTextProps) {
  const { value, updateTextInputValue, placeholder, style, cursorColor, ...field } = props
  /** The text typed since the field received focus; undefined while the field isn't focused. */
  const [typed, setTyped] = useState<string>()
  // Another control has changed the amount, so forget the typed text. Otherwise, a slider that returns to the same
  // amount would make the amount look typed.
  if (typed && typed !== value) setTyped('')
  const isPlaceholder = value !== typed && value !== ''
  return (
    <TextInput
      {...field}
      value={isPlaceholder ? '' : value}
      placeholder={isPlaceholder ? value : placeholder}
      // While the field is focused, the placeholder has the cursor's colour, to show that the next key replaces the
      // amount.
      placeholderTextColor={isPlaceholder && typed === undefined ? StyleSheet.flatten(style)?.color : cursorColor}
      cursorColor={cursorColor}
      selectionColor={cursorColor}
      underlineColorAndroid="transparent"
      onFocus={() => setTyped('')}
      onBlur={() => setTyped(undefined)}
      onChangeText={(entered) => {
        // Don't convert the digits here, because replacing the text would move the caret to the end.
        const text = entered.replace(/./g, (letter) => (/[\d.,]/.test(toAsciiDigits(letter)) ? letter : ''))
        setTyped(text)
        updateTextInputValue(text)
      }}
      style={[styles.field, style, styles.font]}
    />
  )
}

const styles = StyleSheet.create({
  field: { width: '100%', height: '100%', padding: 0, ...noBrowserOutline },
  font: { fontFamily: CUSTOM_FONT.bold },
})
