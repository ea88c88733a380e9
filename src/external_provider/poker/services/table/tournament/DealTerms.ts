import { valuesOf } from '#poker/core/maps'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import type { DealResponse } from '#poker/services/protocol/tournament'
import { hear } from '#shared/EventEmitter'
import { ViewState } from '#shared/ViewState'
import type { BoardModel } from '../boardModel'
import type { GameDataService } from '../GameDataService'

export type Terms = Omit<DealResponse, 'action'>
export type Share = NonNullable<Terms['deals']>[number]

/** Nobody is told that another agrees or no longer does: whoever reads the terms asks so often, in milliseconds. */
const ASKS_EVERY = 2000
/** A thumb that is on its way to the old shares must not land on the new ones. */
const READING_TIME = 1500
const NEW_TERMS = 'These are new terms. Please read them first.'

const sharesIn = ({ deals }: Terms) => String(valuesOf(deals).map(({ userId, icm }) => `${userId}:${icm}`))

/** What the players at the last table would get if they stopped now, for as long as somebody reads it. */
export class DealTerms {
  readonly view = new ViewState<Terms>({})
  private newUntil = 0
  private next?: ReturnType<typeof setTimeout>

  constructor(private table: GameDataService) {}

  /** The terms have been asked for. */
  start = () => {
    const endEvents = hear(
      this.table,
      ['DealRequest', this.take],
      [PokerEventNames.BOARD_RESPONSE_UPDATE, this.onMessage],
    )
    this.askIn(ASKS_EVERY)
    return () => {
      clearTimeout(this.next)
      endEvents()
    }
  }

  private askIn(ms: number) {
    clearTimeout(this.next)
    this.next = setTimeout(this.ask, ms)
  }
  private ask = () => {
    this.askIn(ASKS_EVERY)
    void this.table.sendDealMakingDetailsRequest()
  }

  private take = (latest: Terms) => {
    const { current } = this.view
    if (current.deals && sharesIn(current) !== sharesIn(latest)) {
      this.newUntil = Date.now() + READING_TIME
      this.askIn(READING_TIME)
    }
    this.show(latest)
  }

  /** The hand is over, and the chips lie differently. */
  private onMessage = (_board: BoardModel, action: ToldAction) => {
    if (action !== 'WinnerResponse') return
    this.newUntil = Date.now() + READING_TIME
    this.show(this.view.current)
    this.ask()
  }

  private show(terms: Terms) {
    const isNew = Date.now() < this.newUntil
    this.view.show(isNew ? { ...terms, message: terms.message || NEW_TERMS } : terms)
  }
}
