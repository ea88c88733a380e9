import type { ViewStyle } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { responsiveSheet } from '#shared/responsiveSheet'
import { DESK_BOARD, deskFrame } from './deskRing'
import { ICONS, sideFrame, u } from './sideways'

const full: ViewStyle = { width: '100%', height: '100%' }
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

/** The felts stand upright. Turned, they are drawn out to the length of the board area. */
function feltOnItsSide(heightOfBoard: number): ViewStyle {
  const board = { width: 0, height: 1, ...StaticKey.BOARD_DIMENSION }
  const width = board.height * heightOfBoard
  const height = (width * 1362) / 891
  return { width, height, transform: [{ rotate: '90deg' }, { scaleY: board.width / height }] }
}

/** The board area in the game area, and the felt and the logo in it. */
export const BoardStyle = responsiveSheet(
  () =>
    ({
      p_container: { ...full, alignItems: 'center' },
      l_container: sideFrame(),
      d_container: deskFrame(),
      d_boardContentArea: { ...DESK_BOARD, alignItems: 'center' },
      p_boardContentArea: { width: '100%', height: '76.067323481%', top: '11.330049261%', alignItems: 'center' },
      l_boardContentArea: { position: 'absolute', left: u(ICONS), alignItems: 'center' },
      p_boardImageContainer: full,
      l_boardImageContainer: { ...full, ...centred, position: 'absolute' },
      d_boardImageContainer: {
        ...centred,
        position: 'absolute',
        top: '10.896898575%',
        width: '100%',
        height: '85.092724679%',
      },
      p_boardImage: { width: '100%', height: '91.129032258%' },
      l_boardImage: feltOnItsSide(0.92),
      d_boardImage: feltOnItsSide(0.9),
      p_logo_container: { ...full, ...centred, position: 'absolute' },
      p_logo_image: { position: 'absolute', width: '30.081300813%', height: '6.93442623%', top: '54.37704918%' },
      // Between the pots and the own turn's ring; in a small window nobody could read it there.
      d_logo_image: {
        position: 'absolute',
        width: '13.0813%',
        height: '6%',
        top: '62.4%',
        display: StaticKey.GAME_DIMENSION.width < 700 ? 'none' : 'flex',
      },
      l_logo_image: { position: 'absolute', width: '20%', height: '9%', top: '58%' },
    }) satisfies Record<string, ViewStyle>,
)
