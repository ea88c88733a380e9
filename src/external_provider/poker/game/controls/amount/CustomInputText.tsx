import { useState } from 'react'
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'
import { withPlainDigits } from '#shared/text'

type CustomInputTextProps = Pick<TextInputProps, 'placeholder' | 'maxLength' | 'editable' | 'keyboardType'> & {
  /** Any text but the one that the caller has heard last is an amount that the player finds there. */
  value: string
  /** Hears what the player has typed, but for characters that no amount has. `Amountvalidate` reads it. */
  updateTextInputValue: (text: string) => void
  cursorColor?: string
  style?: StyleProp<TextStyle>
  accessibilityLabel?: string
}

/**
 * A field for an amount. One that the player finds there is its placeholder and no text: wherever he taps, and however
 * soon his first key comes, it begins an amount of his own.
 */
export function CustomInputText(props: CustomInputTextProps) {
  const { value, updateTextInputValue, placeholder, style, cursorColor, ...field } = props
  /** Since he has come into the field; missing while he is elsewhere. */
  const [typed, keep] = useState<string>()
  // The slider may come back to the amount that he has typed: it is no longer his text.
  if (typed && typed !== value) keep('')
  const isFound = value !== typed && value !== ''
  return (
    <TextInput
      {...field}
      value={isFound ? '' : value}
      placeholder={isFound ? value : placeholder}
      // In the field it shows that the next key takes its place.
      placeholderTextColor={isFound && typed === undefined ? StyleSheet.flatten(style)?.color : cursorColor}
      cursorColor={cursorColor}
      selectionColor={cursorColor}
      underlineColorAndroid="transparent"
      onFocus={() => keep('')}
      onBlur={() => keep(undefined)}
      onChangeText={(entered) => {
        // Any other text than the one he has typed would send the caret to its end.
        const text = entered.replace(/./g, (letter) => (/[\d.,]/.test(withPlainDigits(letter)) ? letter : ''))
        keep(text)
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
