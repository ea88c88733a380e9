import { TooltipPopup } from '../notices/TooltipPopup'
import { TournamentMessagePopup } from '../tournament/TournamentMessagePopup'
import { TournamentTimerMessagePopup } from '../tournament/TournamentTimerMessagePopup'
import type { PopupRenderers } from './PopupRenderers'

const TOAST_MS = 5000
const MOVED_MESSAGE_MS = 1000
const MOVED_MESSAGE = { message: 'You have been shifted to new table' }

/** Render functions for messages without buttons. */
export const messagePopups: PopupRenderers<'break' | 'banner' | 'moved' | 'toast'> = {
  break: ({ timer }) => <TournamentTimerMessagePopup {...timer} />,
  banner: ({ message }, { controller }) => (
    <TournamentMessagePopup
      message={message}
      showPopup={message.showPopUp}
      autoClosePopup={message.autoClose}
      autoPopupCloseDelay={controller.view.current.messageCloseDelay}
      onPressshowCloseButton={controller.onBannerClosed}
    />
  ),
  moved: (_popup, { controller }) => (
    <TournamentMessagePopup
      message={MOVED_MESSAGE}
      showPopup
      autoClosePopup
      autoPopupCloseDelay={MOVED_MESSAGE_MS}
      onPressshowCloseButton={() => controller.close('moved')}
    />
  ),
  toast: (message, { controller }) => (
    <TooltipPopup message={message} delay={TOAST_MS} closePopup={() => controller.close('toast')} />
  ),
}
