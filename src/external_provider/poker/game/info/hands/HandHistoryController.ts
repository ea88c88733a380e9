import { emptyHandHistory, type HandHistoryModel, type HandRecord } from '#poker/core/HandHistory'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'

type HandHistoryView = {
  /** Its page is on the way. */
  isLoading: boolean
  /** None before the first hand of a visit. */
  hand?: HandRecord
  index: number
  totalCount: number
}

/** Steps through the hands of a visit and asks for the next page when its first hand is wanted. */
export class HandHistoryController {
  readonly view = new ViewState<HandHistoryView>({ isLoading: true, index: 0, totalCount: 0 })

  /** The page is given by its place, from 0. */
  constructor(private askForPage: (page: number) => void) {}

  showAnswer = ({ totalCount, handHistoryData, pagesRead }: HandHistoryModel) => {
    const index = Math.max(0, Math.min(this.view.current.index, totalCount - 1))
    const hand = handHistoryData[index]
    // So many hands have ended meanwhile that the page had none for him.
    if (!hand && totalCount) return this.askForPage(pagesRead)
    this.view.show({ isLoading: false, index, totalCount, hand })
    MultiClickHandler.getInstance().disable()
  }

  updateHandHistoryData = (isPrevious: boolean) => {
    const { index, totalCount, isLoading } = this.view.current
    const next = index + (isPrevious ? -1 : 1)
    if (isLoading || next < 0 || next >= totalCount) return
    const { handHistoryData, pagesRead } = StaticKey.HAND_HISTORY_MODEL_DATA
    const isMissing = next >= handHistoryData.length
    this.view.show({ isLoading: isMissing, index: next, totalCount, hand: handHistoryData[next] })
    if (isMissing) this.askForPage(pagesRead)
  }

  /** Pages that still come belong to nobody. */
  close = () => {
    StaticKey.HAND_HISTORY_MODEL_DATA = emptyHandHistory()
  }
}
