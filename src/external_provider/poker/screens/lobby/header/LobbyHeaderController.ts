import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import type { LobbyCategory, ProfileInfo } from '#poker/core/lobbyModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'
import { subscribeToMenuDeepLinks } from '#poker/services/lobby/deepLink'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'

export type HeaderView = {
  /** Undefined until the lobby server has sent the profile. */
  playerBalance?: number
  /** Id of the selected main category. 0 until the list has loaded. */
  lobbyId: number
}

const getBalance = ({ practiceBalance, realBalance }: ProfileInfo, lobbyId: number | undefined) =>
  lobbyId === StaticKey.LOBBY_PRACTICE_ID ? practiceBalance : realBalance

/** Provides the balance for the selected category, and handles deep links to the lobby. */
export class LobbyHeaderController {
  readonly view = new ViewState<HeaderView>({ lobbyId: 0, ...this.getBalanceFields() })

  private getBalanceFields(lobbyId = StaticKey.LOBBY_MAIN_CATEGORY?.id) {
    const profile = StaticKey.PROFILE_INFO_DATA
    return profile && { playerBalance: getBalance(profile, lobbyId) }
  }

  start = () => {
    // Give the area behind the phone's status bar the colour of the header. The launcher draws that area.
    ExternalBroadcaster.communicateToOperator('updateGameBackDrop', '', ColorPalettesProvider.lobby.bg_secondary)
    return subscribeToMenuDeepLinks(SCREEN_NAMES.LOBBY)
  }

  private updateView(next: HeaderView) {
    const { playerBalance, lobbyId } = this.view.current
    // Render only real changes, because the list reports its category with every update.
    if (next.playerBalance !== playerBalance || next.lobbyId !== lobbyId) this.view.show(next)
  }

  onCategoryChange = (main: LobbyCategory | undefined) =>
    this.updateView({ ...this.view.current, ...this.getBalanceFields(main?.id), lobbyId: main?.id ?? 0 })

  onBalanceChange = () => this.updateView({ ...this.view.current, ...this.getBalanceFields() })
}
