import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { ResponsiveHeight } from '#poker/core/responsive'
import { toBoardPercent, scaleSize } from './landscapeSizes'

/** Dims a card that is not part of the winning hand. */
const dimOverlay: ViewStyle = {
  position: 'absolute',
  zIndex: 20,
  opacity: 0.6,
  backgroundColor: ColorPalettesProvider.game.board.player_card_bg,
  width: '83%',
  height: '84%',
  top: '7%',
  left: '8%',
}

/** Styles of the community cards and of the row that contains them. */
export const BoardCardsStyle = createResponsiveSheet(
  () =>
    ({
      p_container: { position: 'absolute', flexDirection: 'row', width: '71.466666667%', height: '12.736103616%' },
      l_container: {
        position: 'absolute',
        flexDirection: 'row',
        width: toBoardPercent(248, 'width'),
        height: toBoardPercent(71, 'height'),
      },
      d_container: { position: 'absolute', flexDirection: 'row', width: '43.459459459%', height: '19.782062028%' },
      p_container_normal: { top: '32.919589854%' },
      l_container_normal: { top: toBoardPercent(139, 'height') },
      d_container_normal: { top: '36.881810562%' },
      /** Vertical shift of the card row while there is a second board. Only needed on desktop. */
      p_secondBoardShift: 0,
      d_secondBoardShift: -ResponsiveHeight(0.032176027, 0),
      /** Dark background of the first board. */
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
      p_disableCard: { ...dimOverlay, borderRadius: ResponsiveHeight(0, 0.003) },
      l_disableCard: { ...dimOverlay, borderRadius: scaleSize(3.6) },
      // In portrait, the slots of the second board are taller than its cards, so dim only the middle.
      p_disableCardRit: {
        ...dimOverlay,
        borderRadius: ResponsiveHeight(0, 0.003),
        height: '68%',
        top: '15%',
        left: '9%',
      },
      l_disableCardRit: { ...dimOverlay, borderRadius: scaleSize(2.5) },
    }) satisfies Record<string, ViewStyle | number>,
)
