import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { showMessage } from '#poker/services/uiEvents'
import { subscribe } from '#shared/EventEmitter'
import { isDesktopLayer } from '#shared/settings'
import { ViewState } from '#shared/ViewState'
import { getWebPageUrl } from '#shared/getWebPageUrl'
import { refreshBalance } from './refreshBalance'

export type ExternalPageRecord = {
  /** URL of the page, including the player's token. */
  link: string
  /** Name of the page, such as "deposit". */
  linkKey: string
}
export type ExternalPage = ExternalPageRecord & { show: boolean }

/** Opens the operator's web pages above the current poker screen or, on desktop, in a separate window. */
export class ExternalWindowController {
  readonly view = new ViewState<ExternalPage>({ show: false, link: '', linkKey: '' })

  /** Subscribes to the events; returns the function that unsubscribes. */
  start = () =>
    subscribe(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.OPERATIONAL_INTEGRATION, this.showExternalWindow],
      // Hide the page, which would cover the message that explains why the session ended.
      [PokerEventNames.SHOW_ERROR_MESSAGE_POPUP, this.hide],
    )

  handleBack = () => {
    this.hide()
    refreshBalance()
  }

  private hide = () => this.view.show({ ...this.view.current, show: false })

  private showExternalWindow = (linkKey: string) => {
    // Don't use the token stored on the device, because another player may have signed in since, in another browser
    // tab.
    const link = getWebPageUrl(environment.externalLinks.baseWebViewUrl, linkKey, StaticKey.autoLoginToken)
    if (link && isDesktopLayer()) OpenWindow.openExternalWindow({ link, linkKey })
    else if (link) this.view.show({ show: true, link, linkKey })
    else showMessage("This page isn't available yet.")
  }
}
