import { View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { IS_LEADERBOARD_DISABLED } from '#poker/core/PokerConstants'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import gameInfo from '#poker/customer_build_config/assets/images/game/portrait/gameInfo.png'
import gamestats from '#poker/customer_build_config/assets/images/game/portrait/gamestats.png'
import leaderBoard from '#poker/customer_build_config/assets/images/game/portrait/leaderBoard.png'
import miniDetailsLobby from '#poker/customer_build_config/assets/images/game/portrait/miniDetailsLobby.png'
import { responsiveSheet } from '#shared/responsiveSheet'
import { u } from '../../layout/sideways'
import { guarded } from '../guarded'
import { passThrough } from '../passThrough'

type GameStatsMiniDetailsProps = { lobbyId: number; onGameInfoPress: () => void; onLeaderboardPress: () => void }

/** The two information buttons under the header. Tournaments have pictures of their own. */
export function GameStatsMiniDetails({ lobbyId, onGameInfoPress, onLeaderboardPress }: GameStatsMiniDetailsProps) {
  const isTournament = lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
  return (
    <View style={[styleOf(InfoButtonsStyle, 'row'), passThrough]}>
      <View style={styleOf(InfoButtonsStyle, 'button')}>
        <AnimatedButton
          accessibilityLabel="Game information"
          onButtonPressed={() => guarded('GameInfo', onGameInfoPress)}
        >
          <CustomImageRender defaultImage={isTournament ? gameInfo : gamestats} />
        </AnimatedButton>
      </View>
      {(isTournament || !IS_LEADERBOARD_DISABLED) && (
        <View style={styleOf(InfoButtonsStyle, 'button')}>
          <AnimatedButton
            noAnimation
            accessibilityLabel={isTournament ? 'Tournament details' : 'Leaderboard'}
            onButtonPressed={() => guarded('MiniDetails', onLeaderboardPress)}
          >
            <CustomImageRender defaultImage={isTournament ? miniDetailsLobby : leaderBoard} />
          </AnimatedButton>
        </View>
      )}
    </View>
  )
}

const InfoButtonsStyle = responsiveSheet(() => ({
  l_row: { gap: u(6) },
  l_button: { width: u(40), height: u(40) },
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
