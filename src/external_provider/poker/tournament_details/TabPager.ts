import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { DataHandler } from '#poker/services/tournament/DataHandler'

/** Keeps tabs and pages in sync: tapping a tab scrolls the pages, and swiping them selects the tab. */
export class TabPager {
  private shownPage = 0
  /** Set while the pages scroll to a tapped tab, so that the pages in between aren't refreshed. */
  private targetPage?: number
  private scrollPagesTo: (page: number, isAnimated?: boolean) => void = () => {}

  /** Called with a scroll function when the pages are mounted, and again when a rotation changes their width. */
  attachPages = (scrollTo: (page: number, isAnimated?: boolean) => void) => {
    this.scrollPagesTo = scrollTo
    const page = this.targetPage ?? this.shownPage
    DataHandler.tournamentDetailsObject.activeTabContainerTab = page
    // Animate if the pages are still scrolling, because a jump would end between two pages.
    scrollTo(page, this.targetPage !== undefined)
  }

  selectTab = (page: number) => {
    this.targetPage = page === this.shownPage ? undefined : page
    this.openPage(page)
    this.scrollPagesTo(page)
  }

  /** Called when the player touches the pages. From then on, the swipe determines the page, not the tapped tab. */
  onPagesTouched = () => {
    // The touch stops the scrolling to the tapped tab, so the shown page may stay. Refresh it.
    if (this.targetPage !== undefined) this.openPage(this.shownPage)
    this.targetPage = undefined
  }

  onPagesScrolled = (offset: number, width: number) => {
    const page = Math.floor(offset / width + 0.5)
    if (!Number.isFinite(page) || page === this.shownPage) return
    this.shownPage = page
    emitPokerEvent('INDEX_CHANGED', { roundIndex: page, previousIndex: page })
    if (this.targetPage === undefined) this.openPage(page)
    else if (this.targetPage === page) this.targetPage = undefined
  }

  /** Refreshes the page, and makes it the one that receives further updates. */
  private openPage(page: number) {
    DataHandler.tournamentDetailsObject.activeTabContainerTab = page
    StaticKey.GLOBAL_EMITTER.emit(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${page}`, true)
  }
}
