import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { responsiveSheet } from '#shared/responsiveSheet'
import { ResponsiveHeight } from '#poker/core/responsive'
import { part, u } from './sideways'

/** Lies over the face of a card that is not part of the winning hand. */
const cover: ViewStyle = {
  position: 'absolute',
  zIndex: 20,
  opacity: 0.6,
  backgroundColor: ColorPalettesProvider.game.board.player_card_bg,
  width: '83%',
  height: '84%',
  top: '7%',
  left: '8%',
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
      d_container: { position: 'absolute', flexDirection: 'row', width: '43.459459459%', height: '19.782062028%' },
      p_container_normal: { top: '32.919589854%' },
      l_container_normal: { top: part(139, 'height') },
      d_container_normal: { top: '36.881810562%' },
      /** Down, to make room for a second board. */
      p_way: 0,
      d_way: -ResponsiveHeight(0.032176027, 0),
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
      d_cardContainerRit: { position: 'absolute', width: '21.641791045%', height: '100%' },
      p_disableCard: { ...cover, borderRadius: ResponsiveHeight(0, 0.003) },
      l_disableCard: { ...cover, borderRadius: u(3.6) },
      // Upright the slots of the second board are higher than its cards.
      p_disableCardRit: { ...cover, borderRadius: ResponsiveHeight(0, 0.003), height: '68%', top: '15%', left: '9%' },
      l_disableCardRit: { ...cover, borderRadius: u(2.5) },
    }) satisfies Record<string, ViewStyle | number>,
)
