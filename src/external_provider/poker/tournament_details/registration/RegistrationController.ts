import { ViewState } from '#shared/ViewState'
import { RegisterType } from '#poker/services/protocol/tournamentCodes'
import type { RegistrationResponse } from '#poker/services/protocol/tournamentDetails'
import { getPopupTranslations, emitPokerEvent } from '#poker/services/uiEvents'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { createConfirmation } from './confirmation'

type Confirmation = ReturnType<typeof createConfirmation> & { registerType: number }

export type RegistrationView =
  | { kind: 'idle' }
  | { kind: 'confirming'; confirmation: Confirmation; showLoader: boolean }
  | { kind: 'result'; message: string }

/** Controls the registration popup, from the confirmation to the server's response. */
export class RegistrationController {
  readonly view = new ViewState<RegistrationView>({ kind: 'idle' })

  /** Opens or closes the confirmation. The displayed terms stay the same, even if the tournament changes afterwards. */
  updateShowPopup = (isShown: boolean) => {
    if (!isShown) return this.closePopUp()
    const { current } = this.view
    // Do nothing if the player has already confirmed and the request is being sent.
    if (current.kind === 'confirming' && current.showLoader) return
    const details = DataHandler.tournamentDetailsObject
    const confirmation = { ...createConfirmation(details), registerType: details.registerType }
    this.view.show({ kind: 'confirming', confirmation, showLoader: false })
  }

  closePopUp = () => this.view.show({ kind: 'idle' })

  onRegistrationOkPress = async (
    confirmation: Confirmation,
    send: (registerType: number) => Promise<RegistrationResponse | undefined>,
  ) => {
    const waitingView: RegistrationView = { kind: 'confirming', confirmation, showLoader: true }
    this.view.show(waitingView)
    const response = await send(confirmation.registerType)
    // Don't show the result if the player has closed the popup in the meantime.
    if (this.view.current !== waitingView) return
    // After unregistering, the changed button is enough feedback. Every other result needs a message.
    if (response && confirmation.registerType === RegisterType.REGISTERED) this.closePopUp()
    else
      this.view.show({
        kind: 'result',
        message:
          response?.message || (response ? 'Your request has been sent.' : getPopupTranslations().server_error_txt),
      })
    emitPokerEvent('REFRESH_TOURNAMENT_DETAIL_FOOTER', true)
  }
}
