import { ViewState } from '#shared/ViewState'
import type { RegistrationAnswer } from '#poker/services/protocol/tournamentDetails'
import { popupTexts, tell } from '#poker/services/tell'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { RegisterType } from '#poker/services/tournament/status'

export type RegistrationView =
  { kind: 'idle' } | { kind: 'confirming'; showLoader: boolean } | { kind: 'result'; message: string }

/** From the question to the server's word about it. */
export class RegistrationController {
  readonly view = new ViewState<RegistrationView>({ kind: 'idle' })

  updateShowPopup = (isShown: boolean) =>
    this.view.show(isShown ? { kind: 'confirming', showLoader: false } : { kind: 'idle' })

  closePopUp = () => this.view.show({ kind: 'idle' })

  onRegistrationOkPress = async (send: () => Promise<RegistrationAnswer | undefined>) => {
    const isLeaving = DataHandler.tournamentDetailsObject.buttonText.id === RegisterType.REGISTERED
    const asked: RegistrationView = { kind: 'confirming', showLoader: true }
    this.view.show(asked)
    const answer = await send()
    // The page may have gone on to another tournament.
    if (this.view.current !== asked) return
    // Who leaves sees it on the button; whatever has not worked is told.
    if (answer && isLeaving) this.closePopUp()
    else
      this.view.show({
        kind: 'result',
        message: answer?.message || (answer ? 'Your request was sent.' : popupTexts().server_error_txt),
      })
    tell('REFRESH_TOURNAMENT_DETAIL_FOOTER', true)
  }
}
