import type { TextStyle } from 'react-native'

/** Removes the browser's focus outline from text fields, which have their own border. */
export const noBrowserOutline = { outlineStyle: 'none' } as unknown as TextStyle
