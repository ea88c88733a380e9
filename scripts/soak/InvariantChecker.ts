import { StaticKey } from '#poker/core/StaticKey'
import { TableOpenResult, TableOpenValidator } from '#poker/core/TableOpenValidator'
import { tableSessions } from '#poker/services/table/GameDataService'
import { findOpenTable } from '#poker/services/table/openTables/tableStrip'
import { findOwnSeat } from '#poker/services/table/players'
import type { Account } from '#server/accounts'
import type { RunningServer } from '#server/index'
import type { Entrant } from '#server/tournaments/Tournament'
import type { RandomUser } from './RandomUser'
import type { SimulatedPhone } from './SimulatedPhone'

const listErrorIf = (isWrong: unknown, error: string) => (isWrong ? [error] : [])

const isTableOpen = (boardId: string) => StaticKey.ACTIVE_TABLES_DATA.some((table) => table.boardId === boardId)
/** Whether a table isn't open although the table limit would allow it. */
const isTableMissing = (boardId: string) => TableOpenValidator.getInstance().openTable(boardId) === TableOpenResult.NEW

/** Finds differences between app and server. Use it only when all connections have been stable for a while. */
export class InvariantChecker {
  /** The player's tournament entries by tournament id. Includes tournaments that the server has removed. */
  private readonly entries = new Map<number, Entrant>()

  constructor(
    private readonly server: RunningServer,
    private readonly account: Account,
    private readonly phone: SimulatedPhone,
    private readonly user: RandomUser,
  ) {}

  findErrors = () => [
    ...this.findCashTableErrors(),
    ...this.findTournamentErrors(),
    ...StaticKey.ACTIVE_TABLES_DATA.flatMap(({ boardId }) => this.findOpenTableErrors(boardId)),
    ...this.findScreenErrors(),
    ...this.user.ledger.findMismatches(),
  ]

  private findCashSeats = () =>
    this.server.tables.getTables().flatMap(({ findPlayer, play, roomId }) => {
      const player = findPlayer(this.account.userId)
      // If the player exits during a hand, the server may keep the seat until that hand is over.
      const hasLeft = !player || (player.hasLeft && play !== null)
      if (hasLeft) return []
      const { reservation, standsUpNext } = player
      return [{ boardId: `${roomId}`, isReserved: reservation !== null, standsUpNext }]
    })

  private findCashTableErrors = () =>
    this.findCashSeats().flatMap(({ boardId, isReserved, standsUpNext }) => {
      if (isReserved)
        return listErrorIf(
          !this.isBuyInRequested(boardId),
          `table ${boardId} holds a seat, but does not ask for the buy-in`,
        )
      if (this.user.leftOnPurpose.has(boardId))
        return [`the player has left table ${boardId}, but the seat is still held`]
      if (this.user.leftSeats.has(boardId) && !standsUpNext)
        return [`the player has left the seat at table ${boardId}, but still sits there`]
      return listErrorIf(isTableMissing(boardId), `the player sits at table ${boardId}, but it is not open`)
    })

  /** Whether the table asks for the buy-in and its tile shows the countdown. */
  private isBuyInRequested = (boardId: string) =>
    tableSessions.get(boardId)?.boardModel.buyInInfo.active && findOpenTable({ boardId })?.timerActive

  private findTournamentTables = (reason: 'table' | 'resultAt') =>
    this.server.lobby.tournaments
      .getPlayedTables(this.account, reason)
      .map(({ tournamentId, tableId }) => ({ id: `${tournamentId}`, boardId: `${tournamentId}T${tableId}` }))

  private findTournamentErrors() {
    const { leftOnPurpose, rejoinedTournaments, seenResults } = this.user
    const results = this.findTournamentTables('resultAt').flatMap(({ id, boardId }) => {
      const isResultSeen = seenResults.has(id) || tableSessions.get(boardId)?.result
      return listErrorIf(!isResultSeen, `the player has not seen the result of tournament ${id}`)
    })
    const seats = this.findTournamentTables('table').flatMap(({ id, boardId }) => {
      // The player has left the tournament and signed in again. The table only opens if there was room for it then.
      const entrant = this.server.lobby.tournaments.find(Number(id))?.findEntrant(this.account.userId)
      const canStayClosed = entrant?.hasLeft && !rejoinedTournaments.has(id)
      if (!leftOnPurpose.has(id))
        return listErrorIf(!canStayClosed && isTableMissing(boardId), `tournament ${id}: table ${boardId} is not open`)
      const isReopened = isTableOpen(boardId) && !rejoinedTournaments.has(id)
      return listErrorIf(isReopened, `the player has left tournament ${id}, but table ${boardId} is open`)
    })
    return [...results, ...seats, ...this.findLostResults()]
  }

  private findLostResults() {
    const { tournaments } = this.server.lobby
    for (const { id, findEntrant } of tournaments.sharedContext.getTournaments()) {
      const entrant = findEntrant(this.account.userId)
      if (entrant) this.entries.set(id, entrant)
    }
    return [...this.entries].flatMap(([id, { resultAt }]) =>
      listErrorIf(resultAt && !tournaments.find(id), `tournament ${id} was removed before the player saw the result`),
    )
  }

  private findOpenTableErrors(boardId: string) {
    const table = tableSessions.get(boardId)
    const kind = table?.connection.state.current.kind
    if (!table || kind !== 'live') return [`table ${boardId} is ${kind}`]
    const seats = [
      ...this.findCashSeats().filter(({ isReserved }) => !isReserved),
      ...this.findTournamentTables('table'),
    ]
    const isHeld = seats.some((seat) => seat.boardId === boardId)
    const { boardModel: board } = table
    const isWrong = !!findOwnSeat(board) !== isHeld && !board.buyInInfo.active
    return listErrorIf(
      isWrong,
      `table ${boardId} shows ${isHeld ? 'no seat for the player' : 'a seat that is not held'}`,
    )
  }

  private findScreenErrors() {
    const { sessionEndReason, session, isReconnectingToLobby, isLoading, tournamentPage } = this.phone
    const shownBalance = StaticKey.PROFILE_INFO_DATA?.realBalance
    const { realBalance } = this.account
    return [
      ...listErrorIf(sessionEndReason !== undefined, 'the session has ended'),
      ...listErrorIf(
        !this.server.accounts.findBySession(session),
        'the session has ended, but the app does not say so',
      ),
      ...listErrorIf(isReconnectingToLobby, '"Reconnecting..." stays'),
      ...listErrorIf(isLoading || tournamentPage?.view.current.showLoader, 'a loader stays'),
      ...listErrorIf(shownBalance !== realBalance, `the balance shows ${shownBalance} instead of ${realBalance}`),
    ]
  }
}
