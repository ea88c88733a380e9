import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import type { LobbyCategory, ProfileInfo } from '#poker/core/lobbyModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'
import { hearDeepLinks } from '#poker/services/lobby/deepLink'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'

export type HeaderView = {
  /** Missing until the profile is known. */
  playerBalance?: number
  /** The main category whose rows are shown, as last announced. */
  lobbyId: number
}

const balanceOf = ({ practiceBalance, realBalance }: ProfileInfo, lobbyId: number | undefined) =>
  lobbyId === StaticKey.LOBBY_PRACTICE_ID ? practiceBalance : realBalance

/** The balance of the category on screen, and the menu button. */
export class LobbyHeaderController {
  readonly view = new ViewState<HeaderView>({ lobbyId: 0, ...this.balanceNow() })

  private balanceNow(lobbyId = StaticKey.LOBBY_MAIN_CATEGORY?.id) {
    const profile = StaticKey.PROFILE_INFO_DATA
    return profile && { playerBalance: balanceOf(profile, lobbyId) }
  }

  start = () => {
    // The launcher's strip above the header takes its colour.
    ExternalBroadcaster.communicateToOperator('updateGameBackDrop', '', ColorPalettesProvider.lobby.bg_secondary)
    return hearDeepLinks(SCREEN_NAMES.LOBBY)
  }

  private show(next: HeaderView) {
    const { playerBalance, lobbyId } = this.view.current
    // The list announces its category with every change of a seat.
    if (next.playerBalance !== playerBalance || next.lobbyId !== lobbyId) this.view.show(next)
  }

  onCategory = (main: LobbyCategory | undefined) =>
    this.show({ ...this.view.current, ...this.balanceNow(main?.id), lobbyId: main?.id ?? 0 })

  onBalance = () => this.show({ ...this.view.current, ...this.balanceNow() })
}
