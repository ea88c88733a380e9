import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'

export const LobbyStyle = {
  p_screen: {
    width: '100%',
    height: '100%',
    backgroundColor: ColorPalettesProvider.lobby.bg_primary,
  } satisfies ViewStyle,
  p_body: { flex: 1 } satisfies ViewStyle,
  l_body: { flex: 1, flexDirection: 'row' } satisfies ViewStyle,
  p_list: { flex: 1, paddingTop: '2.4%' } satisfies ViewStyle,
}
