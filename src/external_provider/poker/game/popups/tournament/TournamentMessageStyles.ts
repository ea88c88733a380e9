import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { responsiveSheet } from '#shared/responsiveSheet'
import { ICONS, sideBoard, sideFrame, u } from '../../layout/sideways'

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

/** What a tournament tells lies over the board, and a banner clear of its cards: they are read while a hand runs. */
export const TournamentMessageStyles = responsiveSheet(() => ({
  p_area: area,
  // The phone on its side has more beside the board at the right than at the left.
  l_area: { ...area, ...sideFrame(), left: u(ICONS), width: sideBoard().width } satisfies ViewStyle,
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
    top: u(210),
    width: u(340),
    minHeight: u(42),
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
  // Between the stacks of the upper players and the own seat.
  l_countdown: { ...countdown, top: u(108), width: u(290), height: u(146) } satisfies ViewStyle,
  d_countdown: {
    ...countdown,
    top: '25%',
    width: ResponsiveWidth(0.3, 0),
    height: ResponsiveHeight(0.35, 0),
  } satisfies ViewStyle,
  p_cup: { width: '85%', height: '50%' } satisfies ViewStyle,
}))
