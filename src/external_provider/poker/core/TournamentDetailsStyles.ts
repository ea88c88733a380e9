/*
 * Builds button and label styles from two shared bases, with "p" and "l" variants that differ in
 * corner radius, border or font weight.
 */
import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from './ColorPalettesProvider'

const { primary_text } = ColorPalettesProvider.detail_lobby.text_colors

/**
 * Percentages make the face fill its parent, so the parent must set the button's size.
 */
const face: ViewStyle = { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' }
/**
 * Two keys below refer to this same object, so changing it in place would alter both.
 */
const label: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: primary_text }

/** Buttons of the tournament screens and of the table's money popups. The button's own colour shows through. */
export const TournamentDetailsStyles = {
  p_registerButton: { ...face, borderRadius: 4 },
  l_registerButton: { ...face, borderRadius: 8 },
  p_transferButton: { ...face, borderRadius: 4 },
  l_transferButton: { ...face, borderRadius: 8, borderWidth: 1, borderColor: primary_text },
  p_transferButtonText: label,
  l_transferButtonText: { ...label, fontWeight: '500' },
  p_cancelButtonText: label,
} satisfies Record<string, ViewStyle | TextStyle>
