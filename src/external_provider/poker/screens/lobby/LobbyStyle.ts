import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { responsiveSheet } from '#shared/responsiveSheet'
import { pagePoints } from '#poker/core/pageSizes'

const { bg_primary } = ColorPalettesProvider.lobby

export const LobbyStyle = responsiveSheet(() => ({
  p_screen: { width: '100%', height: '100%', backgroundColor: bg_primary } satisfies ViewStyle,
  p_body: { flex: 1 } satisfies ViewStyle,
  l_body: { flex: 1, flexDirection: 'row' } satisfies ViewStyle,
  // A desk has its columns in a high window too.
  d_body: { flex: 1, flexDirection: 'row' } satisfies ViewStyle,
  p_list: { flex: 1, paddingTop: pagePoints(10.5) } satisfies ViewStyle,
  /** Above the menu, which leaves it in sight. */
  p_activeTable_layer: {
    position: 'absolute',
    zIndex: 1,
    right: 0,
    bottom: 0,
    width: '100%',
  } satisfies ViewStyle,
  l_activeTable_layer: {
    position: 'absolute',
    zIndex: 1,
    right: 0,
    bottom: 0,
    width: '73%',
  } satisfies ViewStyle,
  /** As wide as the rows of the list. */
  d_activeTable_layer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: '73%',
    paddingHorizontal: `${0.015 * 73}%`,
  } satisfies ViewStyle,
  p_activeTable_fade: { height: pagePoints(16), pointerEvents: 'none' } satisfies ViewStyle,
}))
