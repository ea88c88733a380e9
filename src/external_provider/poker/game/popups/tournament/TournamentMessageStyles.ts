import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { ICONS_WIDTH, getLandscapeBoardSize, getLandscapeFrame, scaleSize } from '../../layout/landscapeSizes'

const { secondary_bg, border_color } = ColorPalettesProvider.popups

const card: ViewStyle = {
  position: 'absolute',
  alignSelf: 'center',
  alignItems: 'center',
  borderWidth: 1,
  borderRadius: 16,
  borderColor: border_color,
  backgroundColor: secondary_bg,
}
const area: ViewStyle = { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'none' }
const banner: ViewStyle = { ...card, justifyContent: 'center', paddingHorizontal: 16, paddingVertical: 8, gap: 4 }
const countdown: ViewStyle = { ...card, justifyContent: 'space-evenly' }

/**
 * Styles of tournament messages. Banners also appear during a hand, so they are placed where they don't cover the
 * community cards.
 */
export const TournamentMessageStyles = createResponsiveSheet(() => ({
  p_area: area,
  // The area of the board. In landscape, it isn't in the centre of the screen, because the column on the right is wider
  // than the one on the left.
  l_area: {
    ...area,
    ...getLandscapeFrame(),
    left: scaleSize(ICONS_WIDTH),
    width: getLandscapeBoardSize().width,
  } satisfies ViewStyle,
  d_area: area,

  p_banner: {
    ...banner,
    top: '48%',
    width: ResponsiveWidth(0, 0.709333333),
    minHeight: ResponsiveHeight(0, 0.08),
  } satisfies ViewStyle,
  p_banner_wide: { width: ResponsiveWidth(0, 0.909333333) } satisfies ViewStyle,
  p_banner_longBreak: { width: ResponsiveWidth(0, 0.809333333) } satisfies ViewStyle,
  l_banner: {
    ...banner,
    top: scaleSize(210),
    width: scaleSize(340),
    minHeight: scaleSize(42),
    paddingVertical: 2,
  } satisfies ViewStyle,
  l_banner_wide: {},
  l_banner_longBreak: {},
  d_banner: {
    ...banner,
    top: '51%',
    width: ResponsiveWidth(0.5, 0),
    minHeight: ResponsiveHeight(0.09, 0),
  } satisfies ViewStyle,

  p_blinds: { alignItems: 'center', gap: 4 } satisfies ViewStyle,
  l_blinds: { flexDirection: 'row', alignItems: 'center', gap: 16 } satisfies ViewStyle,
  p_blindsUp: { flexDirection: 'row', alignItems: 'center', gap: 6 } satisfies ViewStyle,
  p_arrow: { width: 16, height: 16 } satisfies ViewStyle,

  p_countdown: {
    ...countdown,
    top: '30%',
    width: ResponsiveWidth(0, 0.750867209),
    height: ResponsiveHeight(0, 0.27),
  } satisfies ViewStyle,
  // In landscape, the countdown is between the stacks of the upper players and the signed-in player's seat.
  l_countdown: { ...countdown, top: scaleSize(108), width: scaleSize(290), height: scaleSize(146) } satisfies ViewStyle,
  d_countdown: {
    ...countdown,
    top: '25%',
    width: ResponsiveWidth(0.3, 0),
    height: ResponsiveHeight(0.35, 0),
  } satisfies ViewStyle,
  p_cup: { width: '85%', height: '50%' } satisfies ViewStyle,
}))
