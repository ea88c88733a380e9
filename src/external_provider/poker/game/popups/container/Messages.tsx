import { TooltipPopup } from '../notices/TooltipPopup'
import { TournamentMessagePopup } from '../tournament/TournamentMessagePopup'
import { TournamentTimerMessagePopup } from '../tournament/TournamentTimerMessagePopup'
import type { PopupViews } from './PopupViews'

const TOAST_MS = 5000
const MOVED_MS = 1000

/** What comes and goes by itself. */
export const messages: PopupViews<'break' | 'banner' | 'moved' | 'toast'> = {
  break: ({ timer }) => <TournamentTimerMessagePopup {...timer} />,
  banner: ({ message }, { controller }) => (
    <TournamentMessagePopup
      messageId={message.messageId}
      errorText={String(message.message)}
      blinds={message.blinds}
      showPopup={message.showPopUp}
      autoClosePopup={message.autoClose}
      autoPopupCloseDelay={controller.view.current.messageCloseDelay}
      onPressshowCloseButton={controller.onBannerClosed}
    />
  ),
  moved: (_popup, { controller }) => (
    <TournamentMessagePopup
      errorText="You have been shifted to new table"
      showPopup
      autoClosePopup
      autoPopupCloseDelay={MOVED_MS}
      onPressshowCloseButton={() => controller.close('moved')}
    />
  ),
  toast: (message, { controller }) => (
    <TooltipPopup message={message} delay={TOAST_MS} closePopup={() => controller.close('toast')} />
  ),
}
