import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tell } from '#poker/services/tell'
import { DataHandler } from '#poker/services/tournament/DataHandler'

/** Keeps the tabs and their pages together: a tap scrolls the pages, a swipe moves the tabs. */
export class TabPager {
  private shownPage = 0
  /** On the way there after a tap; the pages in between are only passed. */
  private wantedPage?: number
  private scrollTo: (page: number, isAnimated?: boolean) => void = () => {}

  /** The pages are there, or have another width since the phone was turned, and say how they are scrolled. */
  attach = (scrollTo: (page: number, isAnimated?: boolean) => void) => {
    this.scrollTo = scrollTo
    const page = this.wantedPage ?? this.shownPage
    DataHandler.tournamentDetailsObject.activeTabContainerTab = page
    // A leap in the middle of a motion ends beside the page.
    scrollTo(page, this.wantedPage !== undefined)
  }

  press = (page: number) => {
    this.wantedPage = page === this.shownPage ? undefined : page
    this.open(page)
    this.scrollTo(page)
  }

  /** A finger on the pages decides anew where they go. */
  grab = () => {
    // They may stay on one that they were only passing.
    if (this.wantedPage !== undefined) this.open(this.shownPage)
    this.wantedPage = undefined
  }

  scrolled = (offset: number, width: number) => {
    const page = Math.floor(offset / width + 0.5)
    if (!Number.isFinite(page) || page === this.shownPage) return
    this.shownPage = page
    tell('INDEX_CHANGED', { roundIndex: page, previousIndex: page })
    if (this.wantedPage === undefined) this.open(page)
    else if (this.wantedPage === page) this.wantedPage = undefined
  }

  /** The page in front reads the latest details, and hears of the next ones. */
  private open(page: number) {
    DataHandler.tournamentDetailsObject.activeTabContainerTab = page
    StaticKey.GLOBAL_EMITTER.emit(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${page}`, true)
  }
}
