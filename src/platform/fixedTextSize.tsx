import type * as ReactNative from 'react-native'

/**
 * Names and stacks have boxes of their own size, which neither the phone's font setting must burst nor the room that
 * Android adds above and below each text: 13 % of its height, and a browser has none. React knows no default properties
 * any more, so the library's two text views give way to these. An import would give a copy of the library.
 */
const library = require('react-native') as typeof ReactNative
const { Text, TextInput } = library

const tight = { includeFontPadding: false }

Object.defineProperties(library, {
  Text: {
    value: ({ style, ...props }: ReactNative.TextProps) => (
      <Text {...props} allowFontScaling={false} style={[tight, style]} />
    ),
  },
  TextInput: {
    value: ({ style, ...props }: ReactNative.TextInputProps) => (
      // On its side a phone would else lay one large white field over the table while the player's clock runs.
      <TextInput {...props} allowFontScaling={false} disableFullscreenUI style={[tight, style]} />
    ),
  },
})
