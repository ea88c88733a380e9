import { useViewState } from '#shared/useViewState'
import { ExitTable } from '../exit/ExitTable'
import { PopupFrame } from '../../popups/PopupFrame'
import type { SharedPopupController } from './SharedPopupController'

const HEIGHT = [0.354679803, 0.66] as const

/** The questions before the player leaves his table or his seat. */
export function Confirmations({ host }: { host: SharedPopupController }) {
  const { openExitTable, openLeaveSeat, boardId, roomId, lobbyId } = useViewState(host.view)
  const stay = () => host.close('openExitTable')
  const keepSeat = () => host.close('openLeaveSeat')
  return (
    <>
      {openExitTable && (
        <PopupFrame boardId={boardId} height={HEIGHT} closePopup={stay}>
          <ExitTable
            lobbyId={lobbyId}
            title="Exit Table"
            text="Are you sure you want to exit table ?"
            onOkButtonPressed={() => host.isExitTable(boardId, roomId)}
            onCancelButtonPressed={stay}
          />
        </PopupFrame>
      )}
      {openLeaveSeat && (
        <PopupFrame boardId={boardId} height={HEIGHT} closePopup={keepSeat}>
          <ExitTable
            lobbyId={lobbyId}
            title="Leave Table"
            text="Are you sure you want to leave your seat ?"
            onOkButtonPressed={host.isLeaveSeat}
            onCancelButtonPressed={keepSeat}
          />
        </PopupFrame>
      )}
    </>
  )
}
