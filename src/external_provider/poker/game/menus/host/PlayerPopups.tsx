import { StaticKey } from '#poker/core/StaticKey'
import { useViewState } from '#shared/useViewState'
import { BettingOptions } from '../betting/BettingOptions'
import { ChatModule } from '../chat/ChatModule'
import { HandRankings } from '../HandRankings'
import { PopupFrame } from '../../popups/PopupFrame'
import type { SharedPopupController } from './SharedPopupController'

/** What the player talks and plays with: the chat, the hands that win, his bet buttons. */
export function PlayerPopups({ host }: { host: SharedPopupController }) {
  const { boardId, roomId, playerType, ...popups } = useViewState(host.view)
  const { table } = host
  return (
    <>
      {popups.openChat && table && (
        <ChatModule table={table} roomId={roomId} playerType={playerType} closePopup={() => host.close('openChat')} />
      )}
      {popups.openHandStrength && (
        <PopupFrame boardId={boardId} height={[0.784482759, 0.95]} closePopup={() => host.close('openHandStrength')}>
          <HandRankings />
        </PopupFrame>
      )}
      {popups.openBettingOptions && (
        <PopupFrame boardId={boardId} height={[0.9, 0.97]} closePopup={() => host.close('openBettingOptions')}>
          <BettingOptions
            themeEngineObject={StaticKey.THEME_ENGINE_OBJECT}
            updateThemeEngine={host.updateThemeEngineBettingData}
          />
        </PopupFrame>
      )}
    </>
  )
}
