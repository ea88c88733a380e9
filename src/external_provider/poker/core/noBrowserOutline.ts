import type { TextStyle } from 'react-native'

/** Fields have a border of their own; a browser would add one. */
export const noBrowserOutline = { outlineStyle: 'none' } as unknown as TextStyle
