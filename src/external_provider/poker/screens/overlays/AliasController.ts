import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { PlayerInfoReply } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { getLobbyClient } from '#poker/services/lobby/DataService'
import { subscribe } from '#shared/EventEmitter'
import { toText } from '#shared/text'
import { ViewState } from '#shared/ViewState'

export type AliasView = {
  show: boolean
  /** Why the last alias wasn't accepted. */
  message: string
  alias: string
  showLoader: boolean
}

const ALIAS_REQUIRED = 210

/** Asks a new player for an alias, the name that other players see. The server accepts or refuses the alias. */
export class AliasController {
  readonly view = new ViewState<AliasView>({ show: false, message: '', alias: '', showLoader: false })

  /** Subscribes to the events; returns the function that unsubscribes. */
  start = () =>
    subscribe(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.ALIAS_UPDATE_INFO, this.onAliasUpdate],
      // Hide the alias popup, which would cover the message that explains why the session ended.
      [PokerEventNames.SHOW_ERROR_MESSAGE_POPUP, this.hide],
    )

  private updateView = (change: Partial<AliasView>) => this.view.show({ ...this.view.current, ...change })
  private hide = () => this.updateView({ show: false, showLoader: false })

  private onAliasUpdate = ({ data }: PlayerInfoReply) => {
    const { errorCode, errorMessage } = data.classObj
    this.updateView({ show: errorCode === ALIAS_REQUIRED, message: toText(errorMessage), showLoader: false })
  }

  onAliasNameChanged = (alias: string) => this.updateView({ alias, message: '' })

  onOkButtonPress = async () => {
    this.updateView({ showLoader: true })
    const lobby = getLobbyClient()
    const reply = await lobby?.updateAliasName(this.view.current.alias)
    if (!reply?.answer) this.updateView({ message: 'Please Try again!' })
    this.updateView({ showLoader: false })
  }
}
