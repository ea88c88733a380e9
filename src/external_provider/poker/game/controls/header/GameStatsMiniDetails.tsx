import { View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { IS_LEADERBOARD_DISABLED } from '#poker/core/PokerConstants'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import gameInfo from '#poker/customer_build_config/assets/images/game/portrait/gameInfo.png'
import gamestats from '#poker/customer_build_config/assets/images/game/portrait/gamestats.png'
import leaderBoard from '#poker/customer_build_config/assets/images/game/portrait/leaderBoard.png'
import miniDetailsLobby from '#poker/customer_build_config/assets/images/game/portrait/miniDetailsLobby.png'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { scaleSize } from '../../layout/landscapeSizes'
import { runGuarded } from '../runGuarded'
import { passThrough } from '../passThrough'

type GameStatsMiniDetailsProps = { lobbyId: number; onGameInfoPress: () => void; onLeaderboardPress: () => void }

/**
 * The buttons for game information and the leaderboard. In a tournament, the second button opens the tournament's
 * details instead.
 */
export function GameStatsMiniDetails({ lobbyId, onGameInfoPress, onLeaderboardPress }: GameStatsMiniDetailsProps) {
  const isTournament = lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
  return (
    <View style={[getLayoutStyle(InfoButtonsStyle, 'row'), passThrough]}>
      <View style={getLayoutStyle(InfoButtonsStyle, 'button')}>
        <AnimatedButton
          accessibilityLabel="Game information"
          onButtonPressed={() => runGuarded('GameInfo', onGameInfoPress)}
        >
          <CustomImageRender defaultImage={isTournament ? gameInfo : gamestats} />
        </AnimatedButton>
      </View>
      {(isTournament || !IS_LEADERBOARD_DISABLED) && (
        <View style={getLayoutStyle(InfoButtonsStyle, 'button')}>
          <AnimatedButton
            noAnimation
            accessibilityLabel={isTournament ? 'Tournament details' : 'Leaderboard'}
            onButtonPressed={() => runGuarded('MiniDetails', onLeaderboardPress)}
          >
            <CustomImageRender defaultImage={isTournament ? miniDetailsLobby : leaderBoard} />
          </AnimatedButton>
        </View>
      )}
    </View>
  )
}

const InfoButtonsStyle = createResponsiveSheet(() => ({
  l_row: { gap: scaleSize(6) },
  l_button: { width: scaleSize(40), height: scaleSize(40) },
  d_row: { gap: ResponsiveHeight(0.014, 0) },
  d_button: { width: ResponsiveWidth(0.0456, 0), height: ResponsiveHeight(0.0624, 0) },
  p_row: {
    width: '100%',
    height: '100%',
    flexDirection: 'row',
    justifyContent: 'space-between',
  } as const,
  p_button: { width: ResponsiveWidth(0, 0.098666667), height: '100%' } as const,
}))
