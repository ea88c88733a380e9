import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ViewState } from '#shared/ViewState'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'

const { lobby, popups } = ColorPalettesProvider

const BACK_TO_LOBBY = {
  updateGameBgBackDrop: lobby.bg_secondary,
  updateGameBg: undefined,
}

/** Whether a sheet of the lobby is up. The launcher's strip above it dims and brightens with the page. */
export class SheetController {
  readonly view = new ViewState<'closed' | 'open' | 'closing'>('closed')
  constructor(
    private onClosed?: () => void,
    private restore: keyof typeof BACK_TO_LOBBY = 'updateGameBgBackDrop',
  ) {}

  open = () => {
    ExternalBroadcaster.communicateToOperator('updateGameBgBackDrop', '', popups.opacity_bg)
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
    // The sign-in has a background of its own.
    if (processValues.isInGameScreen)
      ExternalBroadcaster.communicateToOperator(this.restore, '', BACK_TO_LOBBY[this.restore])
  }
}
