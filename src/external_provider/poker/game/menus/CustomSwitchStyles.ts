/*
 * Holds the shared track and label styles and the sheet that CustomToggle draws its switch with.
 * CustomToggle looks the entries up without their prefix, as `box` or `knob`, and adds what
 * depends on state or props: background colours, an optional width, the sliding transforms and the
 * portrait font size.
 */
import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getReadableFontSize } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { PURPLE_OUTLINE } from '../popups/popupColours'

const { popups } = ColorPalettesProvider
/**
 * Larger than half the height of the track or the knob, so their ends become fully round at
 * whatever size they are laid out.
 */
const ROUND = 999

/**
 * Fills the box, so a width set on the box resizes the track too. Its 1-point border counts in the
 * gap that CustomToggle keeps around the knob.
 */
const track: ViewStyle = {
  width: '100%',
  height: '100%',
  flexDirection: 'row',
  alignItems: 'center',
  borderRadius: ROUND,
  borderWidth: 1,
  borderColor: popups.border_color,
}
/**
 * Has no font size, since CustomToggle supplies one in portrait; `l_text` adds its own.
 */
const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: popups.text_colors.primary_text }

/** Styles of an on/off switch: track, knob and label. */
export const CustomSwitchStyles = createResponsiveSheet(() => ({
  p_box: { width: '30%', height: '90%', marginRight: '4%' } satisfies ViewStyle,
  l_box: { width: '30%', height: '80%', marginRight: '4%' } satisfies ViewStyle,
  /** Enlarges the touch area in the browser, which ignores `hitSlop`. */
  p_margin: { position: 'absolute', top: -10, bottom: -10, left: -10, right: -10 } satisfies ViewStyle,
  p_track: track,
  p_knob: { height: '78%', aspectRatio: 1, borderRadius: ROUND, borderWidth: 1, marginLeft: 2 } satisfies ViewStyle,
  p_on: { borderColor: PURPLE_OUTLINE } satisfies ViewStyle,
  p_off: { borderColor: popups.text_colors.secondary_text } satisfies ViewStyle,
  p_label: { flex: 1, alignItems: 'center' } satisfies ViewStyle,
  p_text: text,
  l_text: { ...text, fontSize: getReadableFontSize(14) } satisfies TextStyle,
}))
