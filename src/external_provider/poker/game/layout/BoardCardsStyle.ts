import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'

/** Lies over a card that is not part of the winning hand. */
const cover: ViewStyle = {
  position: 'absolute',
  zIndex: 20,
  alignItems: 'center',
  justifyContent: 'center',
  opacity: 0.6,
  backgroundColor: ColorPalettesProvider.game.board.player_card_bg,
}

const tray: ViewStyle = { position: 'absolute', borderRadius: 14, backgroundColor: '#0000003D' }

/** The row of board cards in the board area, and the cards in the row. */
export const BoardCardsStyle = {
  p_container: { position: 'absolute', flexDirection: 'row', width: '71.466666667%', height: '12.736103616%' },
  l_container: {
    position: 'absolute',
    flexDirection: 'row',
    width: '38.961038961%',
    height: '28%',
    left: '30.52%',
  },
  p_container_normal: { top: '32.919589854%' },
  l_container_normal: { top: '33%' },
  /** The shade in which the first board lies. */
  p_tray: { ...tray, left: '-1.8%', width: '103.4%', height: '101%' },
  l_tray: { ...tray, left: '-2%', width: '104%', height: '64%' },
  p_cardContainer: { position: 'absolute', width: '21.641791045%', height: '100%' },
  l_cardContainer: { position: 'absolute', width: '18.433333333%', height: '63.99047619%' },
  p_cardContainerRit: { position: 'absolute', width: '17.164179104%', height: '100%' },
  l_cardContainerRit: { position: 'absolute', width: '13.5%', height: '41%' },
  p_disableCard: { ...cover, width: '83%', height: '84%', top: '7%', left: '8%' },
  l_disableCard: { ...cover, width: '100%', height: '100%' },
} satisfies Record<string, ViewStyle>
