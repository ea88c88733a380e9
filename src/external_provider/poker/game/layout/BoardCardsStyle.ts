import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { responsiveSheet } from '#shared/responsiveSheet'
import { part } from './sideways'

/** Lies over a card that is not part of the winning hand. */
const cover: ViewStyle = {
  position: 'absolute',
  zIndex: 20,
  alignItems: 'center',
  justifyContent: 'center',
  opacity: 0.6,
  backgroundColor: ColorPalettesProvider.game.board.player_card_bg,
}

/** The row of board cards in the board area, and the cards in the row. */
export const BoardCardsStyle = responsiveSheet(
  () =>
    ({
      p_container: { position: 'absolute', flexDirection: 'row', width: '71.466666667%', height: '12.736103616%' },
      l_container: {
        position: 'absolute',
        flexDirection: 'row',
        width: part(248, 'width'),
        height: part(71, 'height'),
      },
      p_container_normal: { top: '32.919589854%' },
      l_container_normal: { top: part(139, 'height') },
      /** The shade in which the first board lies. */
      p_tray: {
        position: 'absolute',
        left: '-1.8%',
        width: '103.4%',
        height: '101%',
        borderRadius: 14,
        backgroundColor: '#0000003D',
      },
      p_cardContainer: { position: 'absolute', width: '21.641791045%', height: '100%' },
      p_cardContainerRit: { position: 'absolute', width: '17.164179104%', height: '100%' },
      l_cardContainerRit: { position: 'absolute', width: '15%', height: '70%' },
      p_disableCard: { ...cover, width: '83%', height: '84%', top: '7%', left: '8%' },
    }) satisfies Record<string, ViewStyle>,
)
