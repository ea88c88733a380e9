import type { ViewStyle } from 'react-native'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { toBoardPercent } from './landscapeSizes'

const centred = { position: 'absolute', alignItems: 'center', justifyContent: 'center' } as const

/** Styles of the row with the main pot and the side pots, which moves to make room for a second board. */
export const SplitPotsStyle = createResponsiveSheet(
  () =>
    ({
      p_container: { ...centred, width: '42.844444444%', height: '9.606044253%' },
      l_container: { ...centred, width: toBoardPercent(180, 'width'), height: toBoardPercent(66, 'height') },
      d_container: { ...centred, width: '55.243243243%', height: '6.705783738%' },
      d_split_pot_top_normal: { top: '59.681475272%' },
      d_split_pot_top_rit: { top: '56.696485062%' },
      p_split_pot_top_normal: { top: '45.493793848%' },
      l_split_pot_top_normal: { top: toBoardPercent(211, 'height') },
      p_split_pot_top_rit: { top: '55.04587156%' },
      l_split_pot_top_rit: { top: toBoardPercent(122, 'height') },
    }) satisfies Record<string, ViewStyle>,
)
