import { useRef, useState } from 'react'
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'
import { enter, foundIn } from './typing'

type CustomInputTextProps = Pick<TextInputProps, 'placeholder' | 'maxLength' | 'editable' | 'keyboardType'> & {
  /** Any text but the one that the caller has heard last is an amount that the player finds there. */
  value: string
  /** Hears what the player has typed, but for characters that no amount has. `Amountvalidate` reads it. */
  updateTextInputValue: (text: string) => void
  cursorColor?: string
  style?: StyleProp<TextStyle>
  accessibilityLabel?: string
}

/** A field for an amount. */
export function CustomInputText({ value, updateTextInputValue, style, cursorColor, ...field }: CustomInputTextProps) {
  const [typing, follow] = useState(() => foundIn(value))
  if (typing.text !== value) follow(foundIn(value))
  // A phone tells of a key and of what it has changed at once: a state would still be the old one.
  const digits = useRef(0)
  const type = (entered: string) => {
    const amount = entered.replace(/[^\d.,]/g, '')
    // A digit takes the place of a lone zero. Other zeros stay: whoever deletes the 1 of "100" may want a 2 there.
    const next = enter(typing, typing.text === '0' ? amount.replace(/^0+(?=\d)/, '') : amount, digits.current)
    digits.current = 0
    follow(next)
    updateTextInputValue(next.text)
  }
  return (
    <TextInput
      {...field}
      value={value}
      selectTextOnFocus
      cursorColor={cursorColor}
      selectionColor={cursorColor}
      underlineColorAndroid="transparent"
      onKeyPress={({ nativeEvent }) => {
        if (/^\d$/.test(nativeEvent.key)) digits.current++
      }}
      onChangeText={type}
      style={[styles.field, style, styles.font]}
    />
  )
}

const styles = StyleSheet.create({
  field: { width: '100%', height: '100%', padding: 0, ...noBrowserOutline },
  font: { fontFamily: CUSTOM_FONT.bold },
})
