import { useState } from 'react'
import { View } from 'react-native'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { SessionStatistics } from '#poker/services/table/TableEvents'
import { PopupTabs } from './PopupTabs'
import { GameInfo } from './session/GameInfo'
import { GameStatsPopupsStyle } from './session/GameStatsPopupsStyle'
import { GameStatsTab } from './session/GameStatsTab'
import { createGameInfoRows } from './session/infoRows'
import { TournamentInfo } from './session/TournamentInfo'
import { ResponseLoader } from './shared/ResponseLoader'
import { CloseButton } from './shared/CloseButton'
import { SidePanel } from './shared/SidePanel'

type GameStatModuleProps = { table: GameDataService; lobbyId: number; closeGameStatsPopup: () => void }

/**
 * A panel with the players' winnings and the table's rules. At a tournament table, it shows the state of the tournament
 * instead. The caller requests the statistics.
 */
export const GameStatModule = ({ table, lobbyId, closeGameStatsPopup }: GameStatModuleProps) => (
  <SidePanel label="Game information" side="left" onClosed={closeGameStatsPopup}>
    {(close) =>
      lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? (
        <TournamentInfo table={table} onClosePress={close} />
      ) : (
        <CashTableStats table={table} lobbyId={lobbyId} onClosePress={close} />
      )
    }
  </SidePanel>
)

type CashTableStatsProps = { table: GameDataService; lobbyId: number; onClosePress: () => void }

function CashTableStats({ table, lobbyId, onClosePress }: CashTableStatsProps) {
  const [sessionStatistics, setSessionStatistics] = useState<SessionStatistics>()
  const [tab, chooseTab] = useState(0)
  const [{ playerInGame }] = useState(table.boardModel.playerStatus)
  useEvent(table, `${PokerEventNames.UPDATE_GAME_STATS}_${table.boardId}`, (statistics) => {
    // The same event can also contain a plain list of players. Ignore it, because it doesn't include the session
    // statistics.
    if (Array.isArray(statistics)) return
    setSessionStatistics(statistics)
    MultiClickHandler.getInstance().disable()
  })
  if (!sessionStatistics) return <ResponseLoader />
  return (
    <>
      <View style={GameStatsPopupsStyle.header}>
        <View style={GameStatsPopupsStyle.tabs}>
          <PopupTabs names={['Game Stats', 'Game Info']} selectedIndex={tab} tabSelected={chooseTab} />
        </View>
        <CloseButton onPress={onClosePress} />
      </View>
      {tab === 0 ? (
        <GameStatsTab gameStatsInfo={sessionStatistics.GameStatsModel} isInGame={playerInGame} lobbyId={lobbyId} />
      ) : (
        <GameInfo gameInfoValue={createGameInfoRows(sessionStatistics.gameInfo)} />
      )}
    </>
  )
}
