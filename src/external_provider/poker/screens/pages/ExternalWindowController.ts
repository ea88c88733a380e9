import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { showMessage } from '#poker/services/tell'
import { ViewState } from '#shared/ViewState'
import { webPageAddress } from '#shared/webPageAddress'
import { refreshBalance } from './refreshBalance'

export type ExternalPage = {
  show: boolean
  /** Holds the player's token. */
  link: string
  /** The page by its name, such as "deposit". */
  linkKey: string
}

type LoginInfo = { autoLoginToken?: unknown } | null

/** Opens the operator's pages over whichever poker screen is in front. */
export class ExternalWindowController {
  readonly view = new ViewState<ExternalPage>({ show: false, link: '', linkKey: '' })
  constructor(private readLoginInfo: () => Promise<unknown>) {}

  /** Begins to listen. Gives the function that ends it. */
  start = () => {
    const { GLOBAL_EMITTER } = StaticKey
    GLOBAL_EMITTER.on(PokerEventNames.OPERATIONAL_INTEGRATION, this.showExternalWindow)
    // The page would lie over the popup that says why the session is over.
    GLOBAL_EMITTER.on(PokerEventNames.SHOW_ERROR_MESSAGE_POPUP, this.hide)
    return () => {
      GLOBAL_EMITTER.off(PokerEventNames.OPERATIONAL_INTEGRATION, this.showExternalWindow)
      GLOBAL_EMITTER.off(PokerEventNames.SHOW_ERROR_MESSAGE_POPUP, this.hide)
    }
  }

  handleBack = () => {
    this.hide()
    refreshBalance()
  }

  private hide = () => this.view.show({ ...this.view.current, show: false })

  private showExternalWindow = (linkKey: string) => void this.open(linkKey)

  private async open(linkKey: string) {
    const stored = (await this.readLoginInfo()) as LoginInfo
    const token = typeof stored?.autoLoginToken === 'string' ? stored.autoLoginToken : ''
    const link = webPageAddress(environment.externalLinks.baseWebViewUrl, linkKey, token)
    if (link) this.view.show({ show: true, link, linkKey })
    else showMessage('This page is not available yet.')
  }
}
