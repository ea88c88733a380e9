import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { toPagePoints } from '#poker/core/pageSizes'

const { bg_primary } = ColorPalettesProvider.lobby

export const LobbyStyle = createResponsiveSheet(() => ({
  p_screen: { width: '100%', height: '100%', backgroundColor: bg_primary } satisfies ViewStyle,
  p_body: { flex: 1 } satisfies ViewStyle,
  l_body: { flex: 1, flexDirection: 'row' } satisfies ViewStyle,
  // On desktop, the columns stay side by side even in a portrait window.
  d_body: { flex: 1, flexDirection: 'row' } satisfies ViewStyle,
  p_list: { flex: 1, paddingTop: toPagePoints(10.5) } satisfies ViewStyle,
  /** The table strip is above the side menu, so that the open tables stay visible. */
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
  /** The table strip is as wide as the rows of the list. */
  d_activeTable_layer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: '73%',
    paddingHorizontal: `${0.015 * 73}%`,
  } satisfies ViewStyle,
  p_activeTable_fade: { height: toPagePoints(16), pointerEvents: 'none' } satisfies ViewStyle,
}))
