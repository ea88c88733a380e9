import type * as ReactNative from 'react-native'

/**
 * Makes all texts ignore the phone's font size setting, because names and stacks have boxes of a fixed size. Also
 * removes the padding that Android adds above and below a text (13 % of the height), because browsers add none. React
 * no longer supports default props, so this replaces the library's two text components. That needs `require`, because
 * an import returns a copy.
 */
const reactNative = require('react-native') as typeof ReactNative
const { Text, TextInput } = reactNative

const noFontPadding = { includeFontPadding: false }

Object.defineProperties(reactNative, {
  Text: {
    value: ({ style, ...props }: ReactNative.TextProps) => (
      <Text {...props} allowFontScaling={false} style={[noFontPadding, style]} />
    ),
  },
  TextInput: {
    value: ({ style, ...props }: ReactNative.TextInputProps) => (
      // Prevent Android from covering the table with a full-screen text field in landscape, even during a turn.
      <TextInput {...props} allowFontScaling={false} disableFullscreenUI style={[noFontPadding, style]} />
    ),
  },
})
