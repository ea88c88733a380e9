import { StaticKey } from '#poker/core/StaticKey'
import { hostChildWindows } from '#poker/services/lobby/childWindows'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { readGameUrl } from '#shared/gameUrl'
import { ViewState } from '#shared/ViewState'
import { fillPorts } from './fillPorts'
import { takeHandOver } from './takeHandOver'

/** One visit to the poker layer, from the game address to the last closed connection. */
export class PokerEntry {
  /** The screens may be drawn: they know the player. */
  readonly isOpen = new ViewState(false)

  /** Gives the function that ends the visit. */
  enter = (link: string, onUnusableLink: () => void) => {
    const handOver = readGameUrl(link)
    if (!handOver) {
      onUnusableLink()
      return () => {}
    }
    fillPorts()
    takeHandOver(handOver)
    void StaticKey.languageChangeUpdate()
    this.isOpen.show(true)
    const closeWindows = hostChildWindows()
    return () => {
      closeWindows()
      leavePoker()
    }
  }
}
