import { ViewState } from '#shared/ViewState'
import { RegisterType } from '#poker/services/protocol/tournamentCodes'
import type { RegistrationAnswer } from '#poker/services/protocol/tournamentDetails'
import { popupTexts, tell } from '#poker/services/tell'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { confirmation } from './confirmation'

type Question = ReturnType<typeof confirmation> & { registerType: number }

export type RegistrationView =
  | { kind: 'idle' }
  | { kind: 'confirming'; question: Question; showLoader: boolean }
  | { kind: 'result'; message: string }

/** From the question to the server's word about it. */
export class RegistrationController {
  readonly view = new ViewState<RegistrationView>({ kind: 'idle' })

  /** What the player agrees to is what he reads, also when the tournament has gone on meanwhile. */
  updateShowPopup = (isShown: boolean) => {
    if (!isShown) return this.closePopUp()
    const { current } = this.view
    // He has answered already.
    if (current.kind === 'confirming' && current.showLoader) return
    const details = DataHandler.tournamentDetailsObject
    const question = { ...confirmation(details), registerType: details.registerType }
    this.view.show({ kind: 'confirming', question, showLoader: false })
  }

  closePopUp = () => this.view.show({ kind: 'idle' })

  onRegistrationOkPress = async (
    question: Question,
    send: (registerType: number) => Promise<RegistrationAnswer | undefined>,
  ) => {
    const asked: RegistrationView = { kind: 'confirming', question, showLoader: true }
    this.view.show(asked)
    const answer = await send(question.registerType)
    // The page may have gone on to another tournament.
    if (this.view.current !== asked) return
    // Who leaves sees it on the button; whatever has not worked is told.
    if (answer && question.registerType === RegisterType.REGISTERED) this.closePopUp()
    else
      this.view.show({
        kind: 'result',
        message: answer?.message || (answer ? 'Your request was sent.' : popupTexts().server_error_txt),
      })
    tell('REFRESH_TOURNAMENT_DETAIL_FOOTER', true)
  }
}
