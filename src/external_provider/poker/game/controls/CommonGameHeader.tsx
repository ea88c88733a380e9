import { View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import menu from '#poker/customer_build_config/assets/images/game/portrait/menu.png'
import settings from '#poker/customer_build_config/assets/images/game/portrait/settings.png'
import { GAME_HEADER_ICONS } from '#poker/customer_build_config/images/GAME_HEADER_ICONS'
import { callMainLobby } from '#poker/desktop/windowCommands'
import { changeActiveTable, navigateToLobby } from '#poker/services/table/openTables/changeScreen'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { responsiveSheet } from '#shared/responsiveSheet'
import { GameStatsMiniDetails } from './header/GameStatsMiniDetails'
import { sideFrame, u } from '../layout/sideways'
import { tilesRow } from '../layout/tilesRoom'
import type { TableViewProps } from '../TableViewProps'
import { ActiveTable } from './ActiveTable'
import { guarded } from './guarded'
import { passThrough } from './passThrough'
import { showTablePopup } from './showTablePopup'

const { SHOW_HAMBURGER_MENU, SHOW_SETTINGS_MENU, SHOW_GAME_STATS_POPUP, SHOW_MINI_DETAILS } = StaticKey.GAME_POPUP_TYPE

/** Menu, open tables and settings; below them what there is to know about the game. */
export const CommonGameHeader = ({ table, record }: TableViewProps) => (
  <>
    <View style={[styleOf(GameHeaderStyle, 'container'), passThrough]}>
      <View style={[styleOf(GameHeaderStyle, 'topRow'), passThrough]}>
        <HeaderButton
          label="Menu"
          image={menu}
          onPress={() => guarded('Menu', () => showTablePopup(SHOW_HAMBURGER_MENU, record))}
        />
        {StaticKey.IS_DESKTOP_BROWSER && (
          <View style={styleOf(GameHeaderStyle, 'layouts')}>
            <HeaderButton
              label="Layouts"
              image={GAME_HEADER_ICONS.layouts}
              onPress={() => table.emit(PokerEventNames.SHOW_LAYOUT_EVENTS_POPUP, true)}
            />
          </View>
        )}
        <HeaderButton
          label="Settings"
          image={settings}
          onPress={() => guarded('Settings', () => showTablePopup(SHOW_SETTINGS_MENU, record))}
        />
      </View>
      <View style={[styleOf(GameHeaderStyle, 'bottomRow'), passThrough]}>
        <GameStatsMiniDetails
          lobbyId={record.lobbyId}
          onGameInfoPress={() => showTablePopup(SHOW_GAME_STATS_POPUP, record)}
          onLeaderboardPress={() =>
            record.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
              ? showTablePopup(SHOW_MINI_DETAILS, record)
              : openLeaderboard()
          }
        />
      </View>
    </View>
    {!StaticKey.IS_DESKTOP_BROWSER && (
      <ActiveTable
        loadingFrom={ActiveTableLoadingFrom.GAME}
        onClick={changeActiveTable}
        onPlusPress={navigateToLobby}
      />
    )}
  </>
)

function openLeaderboard() {
  if (StaticKey.IS_DESKTOP_BROWSER) return callMainLobby('Leaderboard')
  if (!processValues.isInGameScreen) return
  const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
  StaticKey.IS_INTERRUPTED = true
  ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.leaderBoard)
}

const HeaderButton = ({ label, image, onPress }: { label: string; image: number; onPress: () => void }) => (
  <View style={styleOf(GameHeaderStyle, 'button')}>
    <AnimatedButton accessibilityLabel={label} onButtonPressed={onPress}>
      <CustomImageRender defaultImage={image} />
    </AnimatedButton>
  </View>
)

/** On its side the table has the icons in a column at its left and the open tables at its right. */
const GameHeaderStyle = responsiveSheet(() => ({
  p_container: {
    position: 'absolute',
    top: 0,
    width: '94.448%',
    height: ResponsiveHeight(0, 0.109),
  } as const,
  l_container: sideFrame(),
  l_topRow: { position: 'absolute', left: u(8), top: u(8), width: u(40), gap: u(6) } as const,
  l_button: { width: u(40), height: u(40) },
  l_bottomRow: { position: 'absolute', left: u(8), top: u(100) } as const,
  // At a desk the corners are free: the other tables have windows, and a menu that arranges them.
  d_container: { position: 'absolute', top: 0, width: '97.91666666%', height: ResponsiveHeight(0.3, 0) } as const,
  d_topRow: { height: ResponsiveHeight(0.0924, 0), flexDirection: 'row', alignItems: 'center' } as const,
  d_button: { width: ResponsiveWidth(0.0456, 0), height: ResponsiveHeight(0.0624, 0) },
  d_bottomRow: { height: ResponsiveHeight(0.0624, 0) } as const,
  p_layouts: { marginLeft: 'auto', marginRight: ResponsiveWidth(0.015, 0) } as const,
  p_topRow: {
    height: tilesRow(),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  } as const,
  p_button: { width: ResponsiveWidth(0, 0.098666667), height: ResponsiveHeight(0, 0.045566502) },
  p_bottomRow: { marginTop: -ResponsiveHeight(0, 0.008), height: ResponsiveHeight(0, 0.045566502) } as const,
}))
