import type { ViewStyle } from 'react-native'

const centred: ViewStyle = { position: 'absolute', alignItems: 'center', justifyContent: 'center' }

/** The row of main and side pots in the board area. It lies lower while a hand is run twice. */
export const SplitPotsStyle = {
  p_container: { ...centred, width: '42.844444444%', height: '9.606044253%' },
  l_container: { ...centred, width: '24%', height: '16%' },
  p_split_pot_top_normal: { top: '45.493793848%' },
  l_split_pot_top_normal: { top: '50%' },
  p_split_pot_top_rit: { top: '55.04587156%' },
  l_split_pot_top_rit: { top: '57.4%' },
} satisfies Record<string, ViewStyle>
