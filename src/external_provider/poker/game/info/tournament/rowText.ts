import type { TextStyle } from 'react-native'
import { panelText } from '#poker/core/panelText'

/** The cells of a tournament's lists. */
export const rowText = (): TextStyle => ({ ...panelText({ p: 8.6, l: 13 }), textAlign: 'center' })
