import { getNonNullValues } from '#poker/core/maps'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import type { DealResponse } from '#poker/services/protocol/tournament'
import { subscribe } from '#shared/EventEmitter'
import { ViewState } from '#shared/ViewState'
import type { BoardModel } from '../boardModel'
import type { GameDataService } from '../GameDataService'

export type ProposedTerms = Omit<DealResponse, 'action'>
export type DealShare = NonNullable<ProposedTerms['deals']>[number]

/**
 * Interval between requests for the terms while they are shown. Polling is needed because the server doesn't push other
 * players' decisions.
 */
const TERMS_INTERVAL_MS = 2000
/** New terms can't be accepted for this long, so that a tap that was meant for the old terms has no effect. */
const READING_TIME_MS = 1500
const NEW_TERMS = 'The terms have changed. Please review them first.'

const toComparableShares = ({ deals }: ProposedTerms) =>
  String(getNonNullValues(deals).map(({ userId, icm }) => `${userId}:${icm}`))

/**
 * The terms of a deal at the final table: what each player gets if the tournament ends now. The terms are updated while
 * the player can see them.
 */
export class DealTerms {
  readonly view = new ViewState<ProposedTerms>({})
  private lockedUntil = 0
  private requestTimer?: ReturnType<typeof setTimeout>

  constructor(private table: GameDataService) {}

  /** Starts the updates and returns a function that stops them. The caller has already requested the first terms. */
  start = () => {
    const unsubscribe = subscribe(
      this.table,
      ['DealRequest', this.onTermsReceived],
      [PokerEventNames.BOARD_RESPONSE_UPDATE, this.onBoardUpdate],
    )
    this.scheduleRequest(TERMS_INTERVAL_MS)
    return () => {
      clearTimeout(this.requestTimer)
      unsubscribe()
    }
  }

  private scheduleRequest(delayMs: number) {
    clearTimeout(this.requestTimer)
    this.requestTimer = setTimeout(this.requestTerms, delayMs)
  }
  private requestTerms = () => {
    this.scheduleRequest(TERMS_INTERVAL_MS)
    void this.table.sendDealMakingDetailsRequest()
  }

  private onTermsReceived = (latest: ProposedTerms) => {
    const { current } = this.view
    if (current.deals && toComparableShares(current) !== toComparableShares(latest)) {
      this.lockedUntil = performance.now() + READING_TIME_MS
      this.scheduleRequest(READING_TIME_MS)
    }
    this.showTerms(latest)
  }

  /** Requests new terms after each hand, because the shares depend on the stacks. */
  private onBoardUpdate = (_board: BoardModel, action: ViewUpdateName) => {
    if (action !== 'WinnerResponse') return
    this.lockedUntil = performance.now() + READING_TIME_MS
    this.showTerms(this.view.current)
    this.requestTerms()
  }

  private showTerms(terms: ProposedTerms) {
    const isLocked = performance.now() < this.lockedUntil
    this.view.show(isLocked ? { ...terms, message: terms.message || NEW_TERMS } : terms)
  }
}
