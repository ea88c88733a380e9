import { num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { lobbyClient } from '#poker/services/lobby/DataService'
import { hear } from '#shared/EventEmitter'
import { ViewState } from '#shared/ViewState'

export type AliasView = {
  show: boolean
  /** Why the last name was refused. */
  message: string
  alias: string
  showLoader: boolean
}

type PlayerInfoReply = { data?: { classObj?: { errorCode?: unknown; errorMessage?: string | null } } }

const ALIAS_WANTED = 210

/** Asks a new player for the name that the others will see; the server says whether it will do. */
export class AliasController {
  readonly view = new ViewState<AliasView>({ show: false, message: '', alias: '', showLoader: false })

  /** Begins to listen. Gives the function that ends it. */
  start = () =>
    hear(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.ALIAS_UPDATE_INFO, this.onAliasUpdate],
      // It would lie over the popup that says why the session is over.
      [PokerEventNames.SHOW_ERROR_MESSAGE_POPUP, this.hide],
    )

  private show = (change: Partial<AliasView>) => this.view.show({ ...this.view.current, ...change })
  private hide = () => this.show({ show: false, showLoader: false })

  private onAliasUpdate = ({ data }: PlayerInfoReply) => {
    const { errorCode, errorMessage } = data?.classObj ?? {}
    this.show({ show: num(errorCode) === ALIAS_WANTED, message: errorMessage ?? '', showLoader: false })
  }

  onAliasNameChanged = (alias: string) => this.show({ alias, message: '' })

  onOkButtonPress = async () => {
    this.show({ showLoader: true })
    const lobby = lobbyClient()
    const reply = await lobby?.updateAliasName(this.view.current.alias)
    if (!reply?.answer) this.show({ message: 'Please Try again!' })
    this.show({ showLoader: false })
  }
}
