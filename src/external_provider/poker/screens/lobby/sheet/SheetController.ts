import { tintStatusBarArea } from '#poker/core/backdrop'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ViewState } from '#shared/ViewState'

const { lobby, popups } = ColorPalettesProvider

/** Holds the state of a lobby sheet. While the sheet is open, the area behind the phone's status bar is dimmed too. */
export class SheetController {
  readonly view = new ViewState<'closed' | 'open' | 'closing'>('closed')
  constructor(
    private onClosed?: () => void,
    private restoreBackdrop = () => tintStatusBarArea(lobby.bg_secondary),
  ) {}

  open = () => {
    tintStatusBarArea(popups.opacity_bg)
    this.view.show('open')
  }

  close = () => {
    if (this.view.current === 'open') this.view.show('closing')
  }

  /** Called when the closing animation ends or the lobby unmounts. Reopening the sheet cancels the animation. */
  finishClosing = () => {
    if (this.view.current === 'closed') return
    this.view.show('closed')
    this.onClosed?.()
    this.restoreBackdrop()
  }
}
