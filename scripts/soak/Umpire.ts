import { StaticKey } from '#poker/core/StaticKey'
import { sessions } from '#poker/services/table/GameDataService'
import { recordAt } from '#poker/services/table/openTables/strip'
import { ownSeat } from '#poker/services/table/players'
import type { Account } from '#server/accounts'
import type { RunningServer } from '#server/index'
import type { Entrant } from '#server/tournaments/Tournament'
import type { Guest } from './Guest'
import type { Phone } from './Phone'

const wrongIf = (isWrong: unknown, what: string) => (isWrong ? [what] : [])

const isOpen = (boardId: string) => StaticKey.ACTIVE_TABLES_DATA.some((table) => table.boardId === boardId)

/** Says what is wrong once all lines have been back for a while. */
export class Umpire {
  /** By tournament; some are gone by now. */
  private readonly entries = new Map<number, Entrant>()

  constructor(
    private readonly server: RunningServer,
    private readonly account: Account,
    private readonly phone: Phone,
    private readonly guest: Guest,
  ) {}

  wrongs = () => [
    ...this.atCashTables(),
    ...this.inTournaments(),
    ...StaticKey.ACTIVE_TABLES_DATA.flatMap(({ boardId }) => this.atOpenTable(boardId)),
    ...this.onScreen(),
    ...this.guest.ledger.wrongs(),
  ]

  private cashSeats = () =>
    this.server.tables.all().flatMap(({ playerOf, play, roomId }) => {
      const player = playerOf(this.account.userId)
      // Whoever has left in mid-hand is only waited for by his chips.
      const isGone = !player || (player.hasLeft && play !== null)
      if (isGone) return []
      const { reservation, standsUpNext } = player
      return [{ boardId: `${roomId}`, isReserved: reservation !== null, standsUpNext }]
    })

  private atCashTables = () =>
    this.cashSeats().flatMap(({ boardId, isReserved, standsUpNext }) => {
      if (isReserved)
        return wrongIf(!this.isAsked(boardId), `a seat at table ${boardId} is held for him, and he is not asked`)
      if (this.guest.left.has(boardId)) return [`he has left table ${boardId}, and his seat is still held`]
      if (this.guest.gotUp.has(boardId) && !standsUpNext)
        return [`he has left his seat at table ${boardId}, and sits there`]
      return wrongIf(!isOpen(boardId), `he sits at table ${boardId}, and it is not open`)
    })

  /** Wherever he is, the table's tile counts the seconds and leads there. */
  private isAsked = (boardId: string) =>
    sessions.get(boardId)?.boardModel.buyInInfo.active && recordAt({ boardId })?.timerActive

  private tournamentTables = (why: 'table' | 'resultAt') =>
    this.server.lobby.tournaments
      .playedTables(this.account, why)
      .map(({ tournamentId, tableId }) => ({ id: `${tournamentId}`, boardId: `${tournamentId}T${tableId}` }))

  private inTournaments() {
    const { left, mayBeBack, hasRead } = this.guest
    const results = this.tournamentTables('resultAt').flatMap(({ id, boardId }) => {
      const isRead = hasRead.has(id) || sessions.get(boardId)?.result
      return wrongIf(!isRead, `he has not read how he has finished tournament ${id}`)
    })
    const seats = this.tournamentTables('table').flatMap(({ id, boardId }) => {
      if (!left.has(id)) return wrongIf(!isOpen(boardId), `he plays tournament ${id}, and table ${boardId} is not open`)
      const isBack = isOpen(boardId) && !mayBeBack.has(id)
      return wrongIf(isBack, `he has left tournament ${id}, and table ${boardId} has opened`)
    })
    return [...results, ...seats, ...this.unreadResults()]
  }

  private unreadResults() {
    const { tournaments } = this.server.lobby
    for (const { id, entrantOf } of tournaments.around.all()) {
      const entrant = entrantOf(this.account.userId)
      if (entrant) this.entries.set(id, entrant)
    }
    return [...this.entries].flatMap(([id, { resultAt }]) =>
      wrongIf(resultAt && !tournaments.find(id), `tournament ${id} is gone, and he has not read his result`),
    )
  }

  private atOpenTable(boardId: string) {
    const table = sessions.get(boardId)
    const kind = table?.connection.state.current.kind
    if (!table || kind !== 'live') return [`table ${boardId} is ${kind}`]
    const seats = [...this.cashSeats().filter(({ isReserved }) => !isReserved), ...this.tournamentTables('table')]
    const isHeld = seats.some((seat) => seat.boardId === boardId)
    const { boardModel: board } = table
    const isWrong = !!ownSeat(board) !== isHeld && !board.buyInInfo.active
    return wrongIf(isWrong, `table ${boardId} shows ${isHeld ? 'no seat of his' : 'a seat that he does not have'}`)
  }

  private onScreen() {
    const { ended, session, isLobbyLost, isLoading, page } = this.phone
    const shown = StaticKey.PROFILE_INFO_DATA?.realBalance
    const { realBalance } = this.account
    return [
      ...wrongIf(ended !== undefined, 'his session has ended'),
      ...wrongIf(!this.server.accounts.ofSession(session), 'his session is over, and nobody tells him'),
      ...wrongIf(isLobbyLost, '"Reconnecting..." stays'),
      ...wrongIf(isLoading || page?.view.current.showLoader, 'a loader stays'),
      ...wrongIf(shown !== realBalance, `he sees ${shown} instead of ${realBalance}`),
    ]
  }
}
