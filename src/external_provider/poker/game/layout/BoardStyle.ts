import type { ViewStyle } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { DESKTOP_BOARD, getDesktopFrame } from './desktopLayout'
import { ICONS_WIDTH, getLandscapeFrame, scaleSize } from './landscapeSizes'

const full: ViewStyle = { width: '100%', height: '100%' }
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

/** Returns the style that rotates the felt's portrait image and stretches it to the board's width. */
function getLandscapeFeltStyle(heightFraction: number): ViewStyle {
  const board = { width: 0, height: 1, ...StaticKey.BOARD_DIMENSION }
  const width = board.height * heightFraction
  const height = (width * 1362) / 891
  return { width, height, transform: [{ rotate: '90deg' }, { scaleY: board.width / height }] }
}

/** Styles of the board area, the felt and the logo. */
export const BoardStyle = createResponsiveSheet(
  () =>
    ({
      p_container: { ...full, alignItems: 'center' },
      l_container: getLandscapeFrame(),
      d_container: getDesktopFrame(),
      d_boardContentArea: { ...DESKTOP_BOARD, alignItems: 'center' },
      p_boardContentArea: { width: '100%', height: '76.067323481%', top: '11.330049261%', alignItems: 'center' },
      l_boardContentArea: { position: 'absolute', left: scaleSize(ICONS_WIDTH), alignItems: 'center' },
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
      l_boardImage: getLandscapeFeltStyle(0.92),
      d_boardImage: getLandscapeFeltStyle(0.9),
      p_logo_container: { ...full, ...centred, position: 'absolute' },
      p_logo_image: { position: 'absolute', width: '30.081300813%', height: '6.93442623%', top: '54.37704918%' },
      // The logo is between the pots and the turn ring around the player. It is hidden in a small window, where it
      // would be unreadable.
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
