import { toNumber } from '#poker/core/toNumber'
import type { ObservedTable } from '#poker/services/protocol/tournament'
import type { TableRequests, TournamentTableRequests } from '#poker/services/protocol/tableRequests'
import type { TournamentLobbyResponses, TournamentLobbyRequests } from '#poker/services/protocol/tournamentDetails'
import type { Account } from '../accounts'
import { findRequestHandler, type UntrustedFields } from '../socketRequests'
import type { CashTable } from '../tables/CashTable'
import { checkOrFoldForLeavingPlayer } from '../tables/dealer'
import { getHandHistory } from '../tables/history'
import { handleTableRequest } from '../tables/requests'
import { setSittingOut, startSittingOut } from '../tables/seating'
import { setDealConsent, createDealResponse } from './deals'
import { createTournamentDetails, createTournamentInfo } from './details'
import { dismissSpectator, endRebuyOffer } from './notices'
import { continueTournament } from './play'
import {
  createAddOnLoadResponse,
  answerRebuyOffer,
  buyAddOn,
  isAddOnAvailable,
  buyRebuys,
  createRebuyLoadResponse,
  sendPendingRebuyOffers,
} from './rebuys'
import { registerPlayer, unregisterPlayer } from './registration'
import { updateReturningPlayer, handleLeaveRequest, createTableStartMessage } from './seats'
import { getSeatedPlayer, type Entrant, type Tournament } from './Tournament'

// --- In the tournament's lobby ---

type LobbyRoutes = {
  [Type in keyof TournamentLobbyRequests]: (
    tournament: Tournament,
    account: Account,
    fields: UntrustedFields<TournamentLobbyRequests[Type]>,
  ) => TournamentLobbyResponses[Type] | ''
}

/** Returns the message that makes the client open a table of the tournament. */
function createOpenTableMessage(
  tournament: Tournament,
  table: CashTable | undefined,
  action: string,
): ObservedTable | '' {
  return table ? { ...createTableStartMessage(tournament, table), action, tableId: table.roomId } : ''
}

/**
 * Returns the message that opens a table for a spectator. A player who opens their previous table this way isn't sent
 * to the new one.
 */
function observeTable(tournament: Tournament, { userId }: Account, tableId: unknown) {
  const table = tournament.findTable(toNumber(tableId))
  if (table) tournament.findEntrant(userId)?.movedFrom.delete(table)
  return createOpenTableMessage(tournament, table, 'TournamentObserveTableResponse')
}

const lobbyRoutes: LobbyRoutes = {
  TournamentDetailsRequest: createTournamentDetails,
  ScheduledTournmentRegRequest(tournament, account, { action }) {
    const message =
      action === 'UNREGISTER' ? unregisterPlayer(tournament, account) : registerPlayer(tournament, account)
    sendDetailsToVisitors(tournament)
    return { tournamentId: tournament.id, message }
  },
  BalanceRefreshRequest: (_tournament, { realBalance }) => ({ realBalance }),
  TournamentObserveTableRequest: (tournament, account, { tableId }) => observeTable(tournament, account, tableId),
  /** Returns the player's own table, whichever table is requested. */
  TournamentJoinNowTableRequest(tournament, { userId }) {
    const entrant = tournament.findEntrant(userId)
    const table = entrant?.table ?? undefined
    const player = table?.findPlayer(userId)
    // From now on the player counts as present again, even if this response is lost.
    if (entrant) entrant.hasLeft = false
    if (table && (player?.isSitOut || player?.sitsOutNext)) setSittingOut(table, player, false)
    return createOpenTableMessage(tournament, table, 'TournamentJoinNowTableResponse')
  },
}

/** Handles a request from the tournament's lobby. The response is empty for an unknown request type. */
export function handleTournamentLobbyRequest(tournament: Tournament, account: Account, type: string, fields: object) {
  return findRequestHandler(lobbyRoutes, type)?.(tournament, account, fields as never) ?? ''
}

export function sendDetailsToVisitors(tournament: Tournament) {
  tournament.hasChanged = false
  for (const { account, send } of tournament.visitors) send(createTournamentDetails(tournament, account))
}

// --- At the tournament's tables ---

type Routes = {
  [Type in keyof TableRequests]?: (
    tournament: Tournament,
    table: CashTable,
    account: Account,
    fields: UntrustedFields<TableRequests[Type]>,
  ) => object | '' | void
}
type TableRoutes = Routes & Required<Pick<Routes, keyof TournamentTableRequests>>

const ignoreRequest = () => {}

/** Creates a handler that only accepts requests from players who still play at this table. */
const createSeatedPlayerHandler =
  <Fields>(handle: (tournament: Tournament, entrant: Entrant, fields: Fields) => object | void) =>
  (tournament: Tournament, table: CashTable, { userId }: Account, fields: Fields) => {
    const entrant = tournament.findEntrant(userId)
    if (entrant?.table === table) return handle(tournament, entrant, fields)
  }

/**
 * Handlers for requests that cash tables don't have or handle differently. In a tournament, players can't choose or
 * give up their seat, or top up their stack, so requests to do so are ignored.
 */
const tableRoutes: TableRoutes = {
  InitRequest(tournament, table, account, fields) {
    const info = createTournamentInfo(tournament)
    const levels = { ...info, rebuyEndLevel: info.rebuyEndLevel ?? 0 }
    const entrant = tournament.findEntrant(account.userId)
    // Do this now, not in the microtask below. Otherwise, a request to leave that arrives together with this one would
    // be undone.
    if (entrant?.table === table) entrant.hasLeft = false
    queueMicrotask(() => {
      table.sendTo(account.userId, levels)
      sendPendingRebuyOffers(tournament, table, account)
      if (entrant) updateReturningPlayer(tournament, table, entrant)
      // Repeat the message that tells spectators to leave, because the player may have been disconnected the first
      // time. After a deal, players don't get this message, because they may still be waiting for their results.
      const isOver = !tournament.isRunning && !(entrant && tournament.deal?.finalRows)
      if (isOver || tournament.closedTables.includes(table)) dismissSpectator(tournament, table, account)
    })
    return handleTableRequest(table, account, 'InitRequest', fields).data
  },
  ReservedRequest: ignoreRequest,
  JoinTableRequest: ignoreRequest,
  StandRequest: ignoreRequest,
  WaitingListRequest: ignoreRequest,
  waitBBStateRequest: ignoreRequest,
  TopupLoadRequest: ignoreRequest,
  TopupRequest: ignoreRequest,

  /** The player leaves but keeps the seat, which goes on paying blinds until they return. */
  QuitTableRequest(tournament, fromTable, { userId }) {
    const entrant = tournament.findEntrant(userId)
    if (!entrant || !handleLeaveRequest(entrant, fromTable)) return
    const { table } = entrant
    const player = getSeatedPlayer(entrant)!
    if (!player.isSitOut) startSittingOut(table!, player)
    checkOrFoldForLeavingPlayer(table!, player)
    endRebuyOffer(entrant)
    continueTournament(tournament)
  },

  /** Includes the hands that the player played at earlier tables. */
  HandHistoryRequest({ tables, closedTables }, _table, { userId }, { handIndex }) {
    const hands = [...tables, ...closedTables].flatMap(({ history }) => history)
    const sortedHands = hands.toSorted((a, b) => a.endedAt - b.endedAt)
    return getHandHistory(sortedHands, userId, toNumber(handIndex, 1))
  },

  TournamentDetailsRequest: (tournament, _table, account) => createTournamentDetails(tournament, account),
  TournamentObserveTableRequest: (tournament, _table, account, { tableId }) =>
    observeTable(tournament, account, tableId),

  DealRequest: (tournament, _table, account) => createDealResponse(tournament, account),
  DealProcessRequest(tournament, _table, account, { dealAccept, terms }) {
    setDealConsent(tournament, account, dealAccept === true, terms)
    // Create the response before `continueTournament`, because that may change the terms to which the player has just
    // agreed.
    const response = createDealResponse(tournament, account)
    continueTournament(tournament)
    return response
  },

  RebuyLoadRequest: createSeatedPlayerHandler(createRebuyLoadResponse),
  RebuyRequest: createSeatedPlayerHandler((tournament, entrant) => {
    const { message: refusal } = createRebuyLoadResponse(tournament, entrant)
    const message = refusal || 'Your new chips are on their way.'
    if (!refusal) buyRebuys(tournament, entrant, 1)
    continueTournament(tournament)
    return { action: 'RebuyResponse', userId: entrant.account.userId, message }
  }),
  RebuyAutoButtonRequest: createSeatedPlayerHandler((tournament, entrant, { doubleRebuy, finalRebuy }) => {
    if (!entrant.offer) return
    answerRebuyOffer(tournament, entrant, doubleRebuy === true ? 2 : finalRebuy === true ? 1 : 0)
    continueTournament(tournament)
  }),
  AutoRebuyTargetRequest: createSeatedPlayerHandler((_tournament, entrant, { rebuyTarget, doubleRebuy }) => {
    entrant.auto.rebuy = rebuyTarget !== 1 ? 0 : doubleRebuy === true ? 2 : 1
  }),
  AddonLoadRequest: createSeatedPlayerHandler(createAddOnLoadResponse),
  AddonRequest: createSeatedPlayerHandler(buyAddOn),
  AutoAddonTargetRequest: createSeatedPlayerHandler((tournament, entrant, { addonTarget }) => {
    entrant.auto.addOn = addonTarget === 1
    // If the add-on is already on sale, buy it now.
    if (entrant.auto.addOn && isAddOnAvailable(tournament, entrant)) buyAddOn(tournament, entrant)
  }),
}

/** Handles a request at a tournament table. Request types without a route here are handled as at a cash table. */
export function handleTournamentTableRequest(
  tournament: Tournament,
  table: CashTable,
  account: Account,
  type: string,
  fields: object,
) {
  const route = findRequestHandler(tableRoutes, type)
  if (!route) return handleTableRequest(table, account, type, fields)
  return { err: null, data: route(tournament, table, account, fields as never) || undefined }
}
