import type { ViewStyle } from 'react-native'
import { responsiveSheet } from '#shared/responsiveSheet'
import { part } from './sideways'

const centred = { position: 'absolute', alignItems: 'center', justifyContent: 'center' } as const

/** The row of main and side pots in the board area. It makes room while a hand is run twice. */
export const SplitPotsStyle = responsiveSheet(
  () =>
    ({
      p_container: { ...centred, width: '42.844444444%', height: '9.606044253%' },
      l_container: { ...centred, width: part(180, 'width'), height: part(66, 'height') },
      d_container: { ...centred, width: '55.243243243%', height: '6.705783738%' },
      d_split_pot_top_normal: { top: '59.681475272%' },
      d_split_pot_top_rit: { top: '56.696485062%' },
      p_split_pot_top_normal: { top: '45.493793848%' },
      l_split_pot_top_normal: { top: part(211, 'height') },
      p_split_pot_top_rit: { top: '55.04587156%' },
      l_split_pot_top_rit: { top: part(122, 'height') },
    }) satisfies Record<string, ViewStyle>,
)
