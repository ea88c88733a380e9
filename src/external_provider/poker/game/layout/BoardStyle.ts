import type { ViewStyle } from 'react-native'

const full: ViewStyle = { width: '100%', height: '100%' }
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

/** The board area in the game area, and the felt and the logo in it. */
export const BoardStyle = {
  p_container: { ...full, alignItems: 'center' },
  l_container: { ...full, alignItems: 'center' },
  p_boardContentArea: { width: '100%', height: '76.067323481%', top: '11.330049261%', alignItems: 'center' },
  // On its side the board leaves the edges to the header, the icons and the action buttons.
  l_boardContentArea: {
    position: 'absolute',
    width: '85.344827586%',
    height: '76.354679803%',
    left: '7.327586207%',
    top: '11.8%',
    alignItems: 'center',
  },
  p_boardImageContainer: full,
  l_boardImageContainer: { ...full, ...centred, position: 'absolute' },
  p_boardImage: { width: '100%', height: '91.129032258%' },
  p_logo_container: { ...full, ...centred, position: 'absolute' },
  l_logo_container: { ...full, ...centred, position: 'absolute' },
  p_logo_image: { position: 'absolute', width: '30.081300813%', height: '6.93442623%', top: '54.37704918%' },
  l_logo_image: { position: 'absolute', width: '20%', height: '9%', top: '55%' },
} satisfies Record<string, ViewStyle>
