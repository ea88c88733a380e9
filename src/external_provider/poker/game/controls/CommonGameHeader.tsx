import { View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import menu from '#poker/customer_build_config/assets/images/game/portrait/menu.png'
import settings from '#poker/customer_build_config/assets/images/game/portrait/settings.png'
import { GAME_HEADER_ICONS } from '#poker/customer_build_config/images/GAME_HEADER_ICONS'
import { callMainLobby } from '#poker/desktop/windowCommands'
import { changeActiveTable, navigateToLobby } from '#poker/services/table/openTables/navigation'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { GameStatsMiniDetails } from './header/GameStatsMiniDetails'
import { getLandscapeFrame, scaleSize } from '../layout/landscapeSizes'
import { tileRowHeight } from '../layout/tileSpace'
import type { TableViewProps } from '../TableViewProps'
import { ActiveTable } from './ActiveTable'
import { runGuarded } from './runGuarded'
import { passThrough } from './passThrough'
import { showTablePopup } from './showTablePopup'

const { SHOW_HAMBURGER_MENU, SHOW_SETTINGS_MENU, SHOW_GAME_STATS_POPUP, SHOW_MINI_DETAILS } = StaticKey.GAME_POPUP_TYPE

/** The table strip, and the buttons for menu, settings and game information. On desktop, there is no table strip. */
export const CommonGameHeader = ({ table, record }: TableViewProps) => (
  <>
    <View style={[getLayoutStyle(GameHeaderStyle, 'container'), passThrough]}>
      <View style={[getLayoutStyle(GameHeaderStyle, 'topRow'), passThrough]}>
        <HeaderButton
          label="Menu"
          image={menu}
          onPress={() => runGuarded('Menu', () => showTablePopup(SHOW_HAMBURGER_MENU, record))}
        />
        {StaticKey.IS_DESKTOP_BROWSER && (
          <View style={getLayoutStyle(GameHeaderStyle, 'layouts')}>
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
          onPress={() => runGuarded('Settings', () => showTablePopup(SHOW_SETTINGS_MENU, record))}
        />
      </View>
      <View style={[getLayoutStyle(GameHeaderStyle, 'bottomRow'), passThrough]}>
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
  ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.leaderBoard)
}

const HeaderButton = ({ label, image, onPress }: { label: string; image: number; onPress: () => void }) => (
  <View style={getLayoutStyle(GameHeaderStyle, 'button')}>
    <AnimatedButton accessibilityLabel={label} onButtonPressed={onPress}>
      <CustomImageRender defaultImage={image} />
    </AnimatedButton>
  </View>
)

/** In landscape, the buttons are in a column on the left and the table strip is on the right. */
const GameHeaderStyle = createResponsiveSheet(() => ({
  p_container: {
    position: 'absolute',
    top: 0,
    width: '94.448%',
    height: ResponsiveHeight(0, 0.109),
  } as const,
  l_container: getLandscapeFrame(),
  l_topRow: {
    position: 'absolute',
    left: scaleSize(8),
    top: scaleSize(8),
    width: scaleSize(40),
    gap: scaleSize(6),
  } as const,
  l_button: { width: scaleSize(40), height: scaleSize(40) },
  l_bottomRow: { position: 'absolute', left: scaleSize(8), top: scaleSize(100) } as const,
  d_container: { position: 'absolute', top: 0, width: '97.91666666%', height: ResponsiveHeight(0.3, 0) } as const,
  d_topRow: { height: ResponsiveHeight(0.0924, 0), flexDirection: 'row', alignItems: 'center' } as const,
  d_button: { width: ResponsiveWidth(0.0456, 0), height: ResponsiveHeight(0.0624, 0) },
  d_bottomRow: { height: ResponsiveHeight(0.0624, 0) } as const,
  p_layouts: { marginLeft: 'auto', marginRight: ResponsiveWidth(0.015, 0) } as const,
  p_topRow: {
    height: tileRowHeight(),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  } as const,
  p_button: { width: ResponsiveWidth(0, 0.098666667), height: ResponsiveHeight(0, 0.045566502) },
  p_bottomRow: { marginTop: -ResponsiveHeight(0, 0.008), height: ResponsiveHeight(0, 0.045566502) } as const,
}))
