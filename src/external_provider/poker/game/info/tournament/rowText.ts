import type { TextStyle } from 'react-native'
import { panelText } from '#poker/core/panelText'

/** The cells of a tournament's lists. */
export const rowText = (): TextStyle => ({ ...panelText(8.6, 13), textAlign: 'center' })
