import { useState } from 'react'
import { View } from 'react-native'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { SessionFigures } from '#poker/services/table/TableEvents'
import { PopupTabs } from './PopupTabs'
import { GameInfo } from './session/GameInfo'
import { GameStatsPopupsStyle } from './session/GameStatsPopupsStyle'
import { GameStatsTab } from './session/GameStatsTab'
import { gameInfoRows } from './session/infoRows'
import { TournamentInfo } from './session/TournamentInfo'
import { AnswerWait } from './shared/AnswerWait'
import { CloseButton } from './shared/CloseButton'
import { SidePanel } from './shared/SidePanel'

type GameStatModuleProps = { table: GameDataService; lobbyId: number; closeGameStatsPopup: () => void }

/** Who has won what at a table, and the table's rules. The figures have been asked for. */
export const GameStatModule = ({ table, lobbyId, closeGameStatsPopup }: GameStatModuleProps) => (
  <SidePanel label="Game information" side="left" closed={closeGameStatsPopup}>
    {(close) =>
      lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? (
        <TournamentInfo table={table} onClosePress={close} />
      ) : (
        <CashTable table={table} lobbyId={lobbyId} onClosePress={close} />
      )
    }
  </SidePanel>
)

type CashTableProps = { table: GameDataService; lobbyId: number; onClosePress: () => void }

function CashTable({ table, lobbyId, onClosePress }: CashTableProps) {
  const [answer, setAnswer] = useState<SessionFigures>()
  const [tab, chooseTab] = useState(0)
  const [{ playerInGame }] = useState(table.boardModel.playerStatus)
  useEvent(table, `${PokerEventNames.UPDATE_GAME_STATS}_${table.boardId}`, (told) => {
    // A bare list of players comes under the same name and says nothing of the own visit.
    if (Array.isArray(told)) return
    setAnswer(told)
    MultiClickHandler.getInstance().disable()
  })
  if (!answer) return <AnswerWait />
  return (
    <>
      <View style={GameStatsPopupsStyle.header}>
        <View style={GameStatsPopupsStyle.tabs}>
          <PopupTabs names={['Game Stats', 'Game Info']} chosen={tab} tabSelected={chooseTab} />
        </View>
        <CloseButton onPress={onClosePress} />
      </View>
      {tab === 0 ? (
        <GameStatsTab gameStatsInfo={answer.GameStatsModel} isInGame={playerInGame} lobbyId={lobbyId} />
      ) : (
        <GameInfo gameInfoValue={gameInfoRows(answer.gameInfo)} />
      )}
    </>
  )
}
