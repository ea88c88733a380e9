import { ActionPopup } from '../ActionPopup'
import { closeSeatReserved, closeServerRestart, closeTableAlert, showFoldConfirmation } from './openings'
import type { PopupController } from './PopupController'
import type { PopupState } from './popupState'

const FOLD = 'You have an option to check.\nAre you sure you want to fold ?'

/** Questions and notices in the middle of the table. */
export function Alerts({ popups, controller }: { popups: PopupState; controller: PopupController }) {
  const notices = [
    { show: popups.serverRestart.show, text: popups.serverRestart.message, close: closeServerRestart },
    {
      show: popups.showReservedPopup,
      heading: 'Alert',
      text: 'Seat Already Reserved',
      close: closeSeatReserved,
    },
    {
      show: popups.showTableAlertMessage,
      heading: 'Alert',
      text: popups.tableAlertMessage,
      close: closeTableAlert,
    },
  ]
  return (
    <>
      {popups.foldActionPopUp && (
        <ActionPopup
          viewFrom="game"
          errorText={FOLD}
          showCancelButton
          onCancelButtonPress={() => controller.change(showFoldConfirmation(false))}
          showOkButton
          onOkButtonPressed={controller.onPressedFold}
        />
      )}
      {notices
        .filter(({ show }) => show)
        .map(({ heading, text, close }) => (
          <ActionPopup
            key={text}
            viewFrom="game"
            headingText={heading}
            errorText={text}
            showOkButton
            onOkButtonPressed={() => controller.change(close)}
          />
        ))}
    </>
  )
}
