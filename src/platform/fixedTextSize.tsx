import type { TextInputProps, TextProps } from 'react-native'

/**
 * Names and stacks have boxes of their own size, which the phone's font setting must not burst. React knows no default
 * properties any more, so the library's two text views give way to these. An import would give a copy of the library.
 */
const library = require('react-native') as typeof import('react-native')
const { Text, TextInput } = library

Object.defineProperties(library, {
  Text: { value: (props: TextProps) => <Text {...props} allowFontScaling={false} /> },
  TextInput: { value: (props: TextInputProps) => <TextInput {...props} allowFontScaling={false} /> },
})
