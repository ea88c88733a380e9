import { num } from '#poker/core/num'
import type { ObservedTable } from '#poker/services/protocol/tournament'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import type { TournamentLobbyAnswers, TournamentLobbyRequests } from '#poker/services/protocol/tournamentDetails'
import type { Account } from '../accounts'
import { routeOf, type Claimed } from '../door'
import type { CashTable } from '../tables/CashTable'
import { passTurn } from '../tables/dealer'
import { handHistory } from '../tables/history'
import { request } from '../tables/requests'
import { sitOut, startSittingOut } from '../tables/seating'
import { agree, dealRecord } from './deals'
import { tournamentDetails, tournamentInfo } from './details'
import { dismissWatcher, endOffer } from './notices'
import { goOn } from './play'
import { addOnLoad, answerOffer, buyAddOn, isAddOnOffered, rebuy, rebuyLoad, showOffers } from './rebuys'
import { register, unregister } from './registration'
import { catchUp, sayGoodbye, startMessage } from './seats'
import { playerOf, type Entrant, type Tournament } from './Tournament'

// --- In the tournament's lobby ---

type LobbyRoutes = {
  [Type in keyof TournamentLobbyRequests]: (
    tournament: Tournament,
    account: Account,
    fields: Claimed<TournamentLobbyRequests[Type]>,
  ) => TournamentLobbyAnswers[Type] | ''
}

/** A table of the tournament, as the client opens it. */
function opened(tournament: Tournament, table: CashTable | undefined, action: string): ObservedTable | '' {
  return table ? { ...startMessage(tournament, table), action, tableId: table.roomId } : ''
}

/** Whoever looks on where he has played himself knows that he no longer does. */
function observed(tournament: Tournament, { userId }: Account, tableId: unknown) {
  const table = tournament.tableOf(num(tableId))
  if (table) tournament.entrantOf(userId)?.takenFrom.delete(table)
  return opened(tournament, table, 'TournamentObserveTableResponse')
}

const lobbyRoutes: LobbyRoutes = {
  TournamentDetailsRequest: tournamentDetails,
  ScheduledTournmentRegRequest(tournament, account, { action }) {
    const message = action === 'UNREGISTER' ? unregister(tournament, account) : register(tournament, account)
    tellVisitors(tournament)
    return { tournamentId: tournament.id, message }
  },
  BalanceRefreshRequest: (_tournament, { realBalance }) => ({ realBalance }),
  TournamentObserveTableRequest: (tournament, account, { tableId }) => observed(tournament, account, tableId),
  /** Everybody has one table of his own, whatever he names. */
  TournamentJoinNowTableRequest(tournament, { userId }) {
    const entrant = tournament.entrantOf(userId)
    const table = entrant?.table ?? undefined
    const player = table?.playerOf(userId)
    // From now on he is called again and plays, also when this answer is lost.
    if (entrant) entrant.hasLeft = false
    if (table && player?.isSitOut) sitOut(table, player, false)
    return opened(tournament, table, 'TournamentJoinNowTableResponse')
  },
}

/** The answer to whoever has the tournament's lobby open; nothing to a type that nobody knows. */
export function answerVisitor(tournament: Tournament, account: Account, type: string, fields: object) {
  return routeOf(lobbyRoutes, type)?.(tournament, account, fields as never) ?? ''
}

export function tellVisitors(tournament: Tournament) {
  tournament.isNews = false
  for (const { account, push } of tournament.visitors) push(tournamentDetails(tournament, account))
}

// --- At its tables ---

type TableRoutes = {
  [Type in keyof TableRequests]?: (
    tournament: Tournament,
    table: CashTable,
    account: Account,
    fields: Claimed<TableRequests[Type]>,
  ) => object | '' | void
}

const nothing = () => {}

/** For those who still play at this table. */
const seated =
  <Fields>(act: (tournament: Tournament, entrant: Entrant, fields: Fields) => object | void) =>
  (tournament: Tournament, table: CashTable, { userId }: Account, fields: Fields) => {
    const entrant = tournament.entrantOf(userId)
    if (entrant?.table === table) return act(tournament, entrant, fields)
  }

/** A seat in a tournament is neither chosen nor given back, and its chips are no money. */
const tableRoutes: TableRoutes = {
  InitRequest(tournament, table, account, fields) {
    const info = tournamentInfo(tournament)
    const levels = { ...info, rebuyEndLevel: info.rebuyEndLevel ?? 0 }
    const entrant = tournament.entrantOf(account.userId)
    // Not with what follows the picture: a line that has stood still may bring his goodbye in the same breath.
    if (entrant?.table === table) entrant.hasLeft = false
    queueMicrotask(() => {
      table.tell(account.userId, levels)
      showOffers(tournament, table, account)
      if (entrant) catchUp(tournament, table, entrant)
      // His line may have been away when the others were told to go. After a deal the players' results are still to come.
      const isOver = !tournament.isRunning && !(entrant && tournament.deal?.made)
      if (isOver || tournament.emptied.includes(table)) dismissWatcher(tournament, table, account)
    })
    return request(table, account, 'InitRequest', fields).data
  },
  ReservedRequest: nothing,
  JoinTableRequest: nothing,
  StandRequest: nothing,
  WaitingListRequest: nothing,
  waitBBStateRequest: nothing,
  TopupLoadRequest: nothing,
  TopupRequest: nothing,

  /** He may go, but his seat stays: it pays its blinds and waits for him. */
  QuitTableRequest(tournament, from, { userId }) {
    const entrant = tournament.entrantOf(userId)
    if (!entrant || !sayGoodbye(entrant, from)) return
    const { table } = entrant
    const player = playerOf(entrant)!
    if (!player.isSitOut) startSittingOut(table!, player)
    passTurn(table!, player)
    endOffer(entrant)
    goOn(tournament)
  },

  /** His hands go with him from table to table. */
  HandHistoryRequest({ tables, emptied }, _table, { userId }, { handIndex }) {
    const played = [...tables, ...emptied].flatMap(({ history }) => history)
    const inOrder = played.toSorted((one, other) => one.endedAt - other.endedAt)
    return handHistory(inOrder, userId, num(handIndex, 1))
  },

  TournamentDetailsRequest: (tournament, _table, account) => tournamentDetails(tournament, account),
  TournamentObserveTableRequest: (tournament, _table, account, { tableId }) => observed(tournament, account, tableId),

  DealRequest: (tournament, _table, account) => dealRecord(tournament, account),
  DealProcessRequest(tournament, _table, account, { dealAccept, terms }) {
    agree(tournament, account, dealAccept === true, terms)
    // The terms are those that he has agreed to, not what is left afterwards.
    const record = dealRecord(tournament, account)
    goOn(tournament)
    return record
  },

  RebuyLoadRequest: seated(rebuyLoad),
  RebuyRequest: seated((tournament, entrant) => {
    const { message: refusal } = rebuyLoad(tournament, entrant)
    const message = refusal || 'Your new chips are on their way.'
    if (!refusal) rebuy(tournament, entrant, 1)
    goOn(tournament)
    return { action: 'RebuyResponse', userId: entrant.account.userId, message }
  }),
  RebuyAutoButtonRequest: seated((tournament, entrant, { doubleRebuy, finalRebuy }) => {
    if (!entrant.offer) return
    answerOffer(tournament, entrant, doubleRebuy === true ? 2 : finalRebuy === true ? 1 : 0)
    goOn(tournament)
  }),
  AutoRebuyTargetRequest: seated((_tournament, entrant, { rebuyTarget, doubleRebuy }) => {
    entrant.auto.rebuy = rebuyTarget !== 1 ? 0 : doubleRebuy === true ? 2 : 1
  }),
  AddonLoadRequest: seated(addOnLoad),
  AddonRequest: seated(buyAddOn),
  AutoAddonTargetRequest: seated((tournament, entrant, { addonTarget }) => {
    entrant.auto.addOn = addonTarget === 1
    // It may be on sale already.
    if (entrant.auto.addOn && isAddOnOffered(tournament, entrant)) buyAddOn(tournament, entrant)
  }),
}

/** Everything else is asked and answered as at any table. */
export function answerPlayer(tournament: Tournament, table: CashTable, account: Account, type: string, fields: object) {
  const route = routeOf(tableRoutes, type)
  if (!route) return request(table, account, type, fields)
  return { err: null, data: route(tournament, table, account, fields as never) || undefined }
}
