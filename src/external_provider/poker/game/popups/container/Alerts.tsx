import { LayoutView } from '#poker/desktop/LayoutView'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ActionPopup } from '../ActionPopup'
import { LocationPermissionPopup } from '../notices/LocationPermissionPopup'
import type { PopupRenderers } from './PopupRenderers'

const FOLD_QUESTION = 'You have an option to check.\nAre you sure you want to fold ?'

const Notice = (props: { heading?: string; text: string; onOkay: () => void }) => (
  <ActionPopup headingText={props.heading} errorText={props.text} showOkButton onOkButtonPressed={props.onOkay} />
)

/** Render functions for message boxes and for the menu that arranges the table windows. */
export const alertPopups: PopupRenderers<'fold' | 'serverRestart' | 'seatReserved' | 'alert' | 'layouts' | 'location'> =
  {
    fold: (_popup, { controller }) => (
      <ActionPopup
        errorText={FOLD_QUESTION}
        showCancelButton
        onCancelButtonPress={() => controller.close('fold')}
        showOkButton
        onOkButtonPressed={controller.onPressedFold}
      />
    ),
    serverRestart: ({ text }, { controller }) => (
      <Notice text={text} onOkay={() => controller.close('serverRestart')} />
    ),
    seatReserved: (_popup, { controller }) => (
      <Notice heading="Alert" text="Seat Already Reserved" onOkay={() => controller.close('seatReserved')} />
    ),
    alert: ({ text }, { controller }) => (
      <Notice heading="Alert" text={text} onOkay={() => controller.close('alert')} />
    ),
    layouts: (_popup, { table }) => (
      <LayoutView onClosed={() => table.emit(PokerEventNames.SHOW_LAYOUT_EVENTS_POPUP, false)} />
    ),
    location: (_popup, { controller }) => <LocationPermissionPopup closePopup={controller.closeLocationPermission} />,
  }
