import type { TextStyle } from 'react-native'
import { getPanelTextStyle } from '#poker/core/getPanelTextStyle'

/** Returns the text style of a cell in the tournament's lists. */
export const rowTextStyle = (): TextStyle => ({ ...getPanelTextStyle({ p: 8.6, l: 13 }), textAlign: 'center' })
