import { TooltipPopup } from '../notices/TooltipPopup'
import { TournamentMessagePopup } from '../tournament/TournamentMessagePopup'
import { TournamentTimerMessagePopup } from '../tournament/TournamentTimerMessagePopup'
import type { PopupViews } from './PopupViews'

const TOAST_MS = 5000
const MOVED_MS = 1000
const MOVED = { message: 'You have been shifted to new table' }

/** What comes and goes by itself. */
export const messages: PopupViews<'break' | 'banner' | 'moved' | 'toast'> = {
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
      message={MOVED}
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
