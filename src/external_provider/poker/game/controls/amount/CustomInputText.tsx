import { useState } from 'react'
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'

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
 * A field for an amount. One that the player finds there is its placeholder while he is in the field: wherever he has
 * tapped, his first key begins an amount of his own.
 */
export function CustomInputText(props: CustomInputTextProps) {
  const { value, updateTextInputValue, placeholder, style, cursorColor, ...field } = props
  /** Since he has come into the field; missing while he is elsewhere. */
  const [typed, keep] = useState<string>()
  const isFound = field.editable !== false && typed !== undefined && typed !== value
  const type = (entered: string) => {
    const text = entered.replace(/[^\d.,]/g, '')
    keep(text)
    updateTextInputValue(text)
  }
  return (
    <TextInput
      {...field}
      value={isFound ? '' : value}
      placeholder={isFound ? value : placeholder}
      placeholderTextColor={isFound ? StyleSheet.flatten(style)?.color : undefined}
      caretHidden={isFound}
      cursorColor={cursorColor}
      selectionColor={cursorColor}
      underlineColorAndroid="transparent"
      onFocus={() => keep('')}
      onBlur={() => keep(undefined)}
      onKeyPress={({ nativeEvent }) => {
        if (isFound && nativeEvent.key === 'Backspace') type('')
      }}
      onChangeText={type}
      style={[styles.field, style, styles.font, isFound && styles.found]}
    />
  )
}

const styles = StyleSheet.create({
  field: { width: '100%', height: '100%', padding: 0, ...noBrowserOutline },
  font: { fontFamily: CUSTOM_FONT.bold },
  // As if it were selected.
  found: { backgroundColor: ColorPalette.accents.line },
})
