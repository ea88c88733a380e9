import { StaticKey } from '#poker/core/StaticKey'
import { useViewState } from '#shared/useViewState'
import { DealMakingPopup } from '../../info/DealMakingPopup'
import { GameStatModule } from '../../info/GameStatModule'
import { HandHistoryPopup } from '../../info/HandHistoryPopup'
import { TournamentMiniDetails } from '../../info/TournamentMiniDetails'
import type { SharedPopupController } from './SharedPopupController'
import { PopupFrame } from '../../popups/PopupFrame'

/** What can be read about a table and its tournament. */
export function InformationPopups({ host }: { host: SharedPopupController }) {
  const popups = useViewState(host.view)
  const { table } = host
  if (!table) return null
  const { boardId, lobbyId } = popups
  return (
    <>
      {popups.openHandHistory && (
        <HandHistoryPopup
          table={table}
          lobbyId={lobbyId}
          closePopup={() => host.close('openHandHistory')}
          getHandHistoryInfoForPage={host.getHandHistoryInfoForPage}
        />
      )}
      {popups.openDealMakingPopup && (
        <PopupFrame
          boardId={boardId}
          height={[0.661576355, 0.820256776]}
          closePopup={() => host.close('openDealMakingPopup')}
        >
          <DealMakingPopup
            table={table}
            title={StaticKey.LOCALE_DATA.GAME_TEXT.deal_making}
            onCheck={(accept) => void table.sendDealMakingRequest(accept)}
          />
        </PopupFrame>
      )}
      {popups.openGameStats && (
        <GameStatModule table={table} lobbyId={lobbyId} closeGameStatsPopup={() => host.close('openGameStats')} />
      )}
      {popups.openMiniDetails && (
        <TournamentMiniDetails
          table={table}
          closeHamburgerMenu={() => host.close('openMiniDetails')}
          onTablePressed={host.sendObserveTableRequest}
        />
      )}
    </>
  )
}
