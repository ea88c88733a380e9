import { PopupFrame } from '../../popups/PopupFrame'
import { ExitTable } from '../exit/ExitTable'
import { isExitTable, isLeaveSeat } from './leaveActions'
import type { SharedPopupRenderers } from './SharedPopupRenderers'

const CONFIRMATION_HEIGHT = { p: 0.354679803, l: 0.66 }

/** Confirmation popups for leaving a table or a seat. */
export const confirmationPopups: SharedPopupRenderers<'exitTable' | 'leaveSeat'> = {
  exitTable: (popup, host) => (
    <PopupFrame
      boardId={popup.table.boardId}
      height={CONFIRMATION_HEIGHT}
      desktopSize={[0.479166667, 0.354679803]}
      closePopup={() => host.close('exitTable')}
    >
      <ExitTable
        lobbyId={popup.lobbyId}
        title="Exit Table"
        text="Are you sure you want to exit table ?"
        onOkButtonPressed={() => isExitTable(host, popup)}
        onCancelButtonPressed={() => host.close('exitTable')}
      />
    </PopupFrame>
  ),
  leaveSeat: (popup, host) => (
    <PopupFrame
      boardId={popup.table.boardId}
      height={CONFIRMATION_HEIGHT}
      desktopSize={[0.510416667, 0.375178317]}
      closePopup={() => host.close('leaveSeat')}
    >
      <ExitTable
        lobbyId={popup.lobbyId}
        title="Leave Table"
        text="Are you sure you want to leave your seat ?"
        onOkButtonPressed={() => isLeaveSeat(host, popup)}
        onCancelButtonPressed={() => host.close('leaveSeat')}
      />
    </PopupFrame>
  ),
}
