import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { showMessage } from '#poker/services/tell'
import { hear } from '#shared/EventEmitter'
import { isDesktopLayer } from '#shared/settings'
import { ViewState } from '#shared/ViewState'
import { webPageAddress } from '#shared/webPageAddress'
import { refreshBalance } from './refreshBalance'

export type ExternalPageRecord = {
  /** Holds the player's token. */
  link: string
  /** The page by its name, such as "deposit". */
  linkKey: string
}
export type ExternalPage = ExternalPageRecord & { show: boolean }

/** Opens the operator's pages over whichever poker screen is in front. */
export class ExternalWindowController {
  readonly view = new ViewState<ExternalPage>({ show: false, link: '', linkKey: '' })

  /** Begins to listen. Gives the function that ends it. */
  start = () =>
    hear(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.OPERATIONAL_INTEGRATION, this.showExternalWindow],
      // The page would lie over the popup that says why the session is over.
      [PokerEventNames.SHOW_ERROR_MESSAGE_POPUP, this.hide],
    )

  handleBack = () => {
    this.hide()
    refreshBalance()
  }

  private hide = () => this.view.show({ ...this.view.current, show: false })

  private showExternalWindow = (linkKey: string) => {
    // What the device keeps may be the login of somebody else, who has signed in beside him.
    const link = webPageAddress(environment.externalLinks.baseWebViewUrl, linkKey, StaticKey.autoLoginToken)
    if (link && isDesktopLayer()) OpenWindow.openExternalWindow({ link, linkKey })
    else if (link) this.view.show({ show: true, link, linkKey })
    else showMessage('This page is not available yet.')
  }
}
