import { dimBackdrop } from '#poker/core/backdrop'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ViewState } from '#shared/ViewState'

const { lobby, popups } = ColorPalettesProvider

/** Whether a sheet of the lobby is up. The launcher's strip above it dims and brightens with the page. */
export class SheetController {
  readonly view = new ViewState<'closed' | 'open' | 'closing'>('closed')
  constructor(
    private onClosed?: () => void,
    private brighten = () => dimBackdrop(lobby.bg_secondary),
  ) {}

  open = () => {
    dimBackdrop(popups.opacity_bg)
    this.view.show('open')
  }

  close = () => {
    if (this.view.current === 'open') this.view.show('closing')
  }

  /** The closing motion has run to its end, or the lobby has gone; a new opening cuts the motion short. */
  closed = () => {
    if (this.view.current === 'closed') return
    this.view.show('closed')
    this.onClosed?.()
    this.brighten()
  }
}
