import { StaticKey } from '#poker/core/StaticKey'
import { DealMakingPopup } from '../../info/DealMakingPopup'
import { GameStatModule } from '../../info/GameStatModule'
import { HandHistoryPopup } from '../../info/HandHistoryPopup'
import { TournamentMiniDetails } from '../../info/TournamentMiniDetails'
import { PopupFrame } from '../../popups/PopupFrame'
import { showErrorIfRefused } from '#poker/services/table/showErrorIfRefused'
import type { SharedPopupRenderers } from './SharedPopupRenderers'

/** Popups with information about a table or its tournament. */
export const informationPopups: SharedPopupRenderers<'handHistory' | 'dealMaking' | 'gameStats' | 'miniDetails'> = {
  handHistory: ({ table, roomId, lobbyId }, host) => (
    <HandHistoryPopup
      table={table}
      lobbyId={lobbyId}
      closePopup={() => host.close('handHistory')}
      // `page` starts at 0, but the request's page number starts at 1.
      getHandHistoryInfoForPage={(page) => void table.handHistoryRequest(roomId, page + 1)}
    />
  ),
  dealMaking: ({ table }, host) => (
    <PopupFrame
      boardId={table.boardId}
      height={{ p: 0.661576355, l: 0.820256776 }}
      desktopSize={[0.520833333, 0.820256776]}
      closePopup={() => host.close('dealMaking')}
    >
      <DealMakingPopup
        table={table}
        title={StaticKey.LOCALE_DATA.GAME_TEXT.deal_making}
        onCheck={(accept, terms) => showErrorIfRefused(table.sendDealMakingRequest(accept, terms))}
      />
    </PopupFrame>
  ),
  gameStats: ({ table, lobbyId }, host) => (
    <GameStatModule table={table} lobbyId={lobbyId} closeGameStatsPopup={() => host.close('gameStats')} />
  ),
  miniDetails: (popup, host) => (
    <TournamentMiniDetails
      table={popup.table}
      closeHamburgerMenu={() => host.close('miniDetails')}
      onTablePressed={(boardId) => host.sendObserveTableRequest(popup, boardId)}
    />
  ),
}
