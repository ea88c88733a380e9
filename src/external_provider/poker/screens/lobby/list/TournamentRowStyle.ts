import type { ImageStyle, TextStyle, ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { points, textSize } from '#poker/core/pageSizes'
import { ResponsiveWidth } from '#poker/core/responsive'
import { responsiveSheet } from '#shared/responsiveSheet'

const { secondary_text } = ColorPalettesProvider.common.text_colors

/** Sizes of the texts and pictures; where they stand is the same among a tournament's satellites. */
export const TournamentRowStyle = responsiveSheet(() => ({
  p_kind: { width: points(22), height: points(22), marginRight: points(6) } satisfies ViewStyle,
  p_name: { fontSize: textSize(18.91624125, 8.3) } satisfies TextStyle,
  p_cells: { justifyContent: 'space-between', paddingRight: points(9) } satisfies ViewStyle,
  p_cell: { width: 'auto', gap: points(3) } satisfies ViewStyle,
  d_cell: { width: '25%', gap: points(4) } satisfies ViewStyle,
  p_cell_icon: { width: points(17), height: points(17) } satisfies ViewStyle,
  p_cell_txt: { fontSize: textSize(16.55171109, 7.980293994) } satisfies TextStyle,
  p_badge: {
    width: ResponsiveWidth(0.13, 0.23),
    height: points(24),
    alignItems: 'center',
    justifyContent: 'center',
  } satisfies ViewStyle,
  d_badge: {
    width: points(100),
    height: points(26),
    alignItems: 'center',
    justifyContent: 'center',
  } satisfies ViewStyle,
  p_badge_image: { position: 'absolute', width: '100%', height: '100%' } satisfies ImageStyle,
  p_status_txt: { fontSize: textSize(14.18718094, 7.4) } satisfies TextStyle,
  p_start_txt: { color: secondary_text, fontSize: textSize(14.18718094, 7.4) } satisfies TextStyle,
}))
