import { createEmptyHandHistory, type HandHistoryModel, type HandRecord } from '#poker/core/HandHistory'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'

type HandHistoryView = {
  /** Whether the page with the current hand is still loading. */
  isLoading: boolean
  /** Undefined while loading, and before the first hand of a session. */
  hand?: HandRecord
  index: number
  totalCount: number
}

/** Steps through the hands of a session, and requests the next page when the player reaches it. */
export class HandHistoryController {
  readonly view = new ViewState<HandHistoryView>({ isLoading: true, index: 0, totalCount: 0 })

  /** `requestPage` receives the 0-based index of the page. */
  constructor(private requestPage: (page: number) => void) {}

  showResponse = ({ totalCount, handHistoryData, pagesRead }: HandHistoryModel) => {
    const index = Math.max(0, Math.min(this.view.current.index, totalCount - 1))
    const hand = handHistoryData[index]
    // New hands move older ones to later pages. If this page contained only hands that were already loaded, request the
    // next page.
    if (!hand && totalCount) return this.requestPage(pagesRead)
    this.view.show({ isLoading: false, index, totalCount, hand })
    MultiClickHandler.getInstance().disable()
  }

  /** Shows the previous or the next hand. */
  updateHandHistoryData = (isPrevious: boolean) => {
    const { index, totalCount, isLoading } = this.view.current
    const next = index + (isPrevious ? -1 : 1)
    if (isLoading || next < 0 || next >= totalCount) return
    const { handHistoryData, pagesRead } = StaticKey.HAND_HISTORY_MODEL_DATA
    const isMissing = next >= handHistoryData.length
    this.view.show({ isLoading: isMissing, index: next, totalCount, hand: handHistoryData[next] })
    if (isMissing) this.requestPage(pagesRead)
  }

  /** Discards the loaded hands. Pages that arrive later are ignored. */
  close = () => {
    StaticKey.HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()
  }
}
