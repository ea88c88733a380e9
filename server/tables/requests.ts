import { HOLE_CARD_POSITIONS } from '#poker/core/pokerVariants'
import type { TopupLoadResponse } from '#poker/services/protocol/account'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { TableRequests, TournamentTableRequests } from '#poker/services/protocol/tableRequests'
import type { LoadChatResponse } from '#poker/services/protocol/talk'
import { toNumber } from '#poker/core/toNumber'
import { toCents, type Account } from '../accounts'
import { findRequestHandler, type UntrustedFields } from '../socketRequests'
import { canAnyoneRaise, hasToAct, type BettingAction } from '../engine/betting'
import { buyInAtReservedSeat } from './buyIn'
import type { CashTable } from './CashTable'
import { setPreAction } from './actionOptions'
import { changePreActionDuringTurn, raiseBy, resendTurn, performPlayerAction, scheduleDeal } from './dealer'
import { getHandHistory } from './history'
import { quitTable } from './leaving'
import { createBalanceMessage, buyTopUp, createTopUpOffer } from './money'
import { createTableSnapshot } from './snapshot'
import { findHandPlayer } from './Play'
import { getPostBigBlindFields, type Player } from './Player'
import { updatePreferences, createThemeMessage } from './preferences'
import { reserveSeat } from './reservations'
import { updateWaitingList, setSittingOut, standUp } from './seating'
import { createGameStatistics, createEmptyPlayerStats, createPlayerStats } from './statistics'
import { getChatHistory, handleModeratorAction, sendChatMessage, broadcastEmoji, saveNote, throwObject } from './talk'

export type TableResponse = TableMessage | TopupLoadResponse | LoadChatResponse

type UnsupportedRequest = 'CashGameGroupTableOpenRequest' | 'ContactAdminRequest' | 'PlayerRabbitRequest'
export type CashTableRequest = Exclude<keyof TableRequests, keyof TournamentTableRequests | UnsupportedRequest>

type Routes = {
  [Type in CashTableRequest]: (
    table: CashTable,
    account: Account,
    fields: UntrustedFields<TableRequests[Type]>,
  ) => TableResponse | undefined | void
}

/** Thrown to refuse a request. The message is returned as the error of the acknowledgement. */
class Refusal extends Error {}

/**
 * Returns the player who sent a request. Finds them by their account, because seat numbers in requests can't be
 * trusted. Refuses the request if they have no seat.
 */
function requireSeatedPlayer(table: CashTable, { userId }: Account): Player {
  const player = table.findPlayer(userId)
  if (!player || player.reservation) throw new Refusal("You don't have a seat at this table.")
  return player
}

const NOT_NOW = "You can't do that right now."

/** Returns whether a delayed request was sent before the client received what the server sent at `time`. */
const isLateRequest = ({ viewers }: CashTable, { account }: Player, time: number) =>
  (viewers.get(account.userId)?.unansweredPingAt ?? Infinity) < time

/**
 * Returns the player if they still have this seat. Otherwise, a repeated request to stand up could free a different
 * seat that they have taken since.
 */
function findPlayerOnSeat(table: CashTable, { userId }: Account, seat: number) {
  const player = table.findPlayer(userId)
  return player?.seat === seat ? player : undefined
}

/**
 * Performs an action in the running hand. If the action isn't allowed during the player's turn, sends the turn again.
 */
function performHandAction(table: CashTable, account: Account, performAction: (player: Player) => boolean) {
  const player = requireSeatedPlayer(table, account)
  // Refuse an action for a turn that has timed out, because it would apply to the player's next turn. Don't send the next
  // turn again, because the player may have acted in it already, and would get the buttons back.
  if (isLateRequest(table, player, player.timedOutAt)) throw new Refusal(NOT_NOW)
  if (performAction(player)) return
  const handPlayer = findHandPlayer(table.play, player)
  if (handPlayer && table.play?.turn?.player === handPlayer) resendTurn(table, player)
  throw new Refusal(NOT_NOW)
}
const createActionHandler = (action: BettingAction) => (table: CashTable, account: Account) =>
  performHandAction(table, account, (player) => performPlayerAction(table, player, action))

const routes: Routes = {
  InitRequest: (table, account) => createTableSnapshot(table, account),
  ReservedRequest(table, account, { tableIndex, reserve: isReserving, latitude }) {
    const seat = toNumber(tableIndex, -1)
    if (isReserving === true) return reserveSeat(table, account, seat, toNumber(latitude, NaN))
    const player = findPlayerOnSeat(table, account, seat)
    if (player?.reservation) standUp(table, player)
  },
  JoinTableRequest: (table, account, { tempBalance, autoBuyIn, tableIndex }) =>
    buyInAtReservedSeat(table, account, toNumber(tempBalance, NaN), autoBuyIn === true, toNumber(tableIndex, -1)),
  SitoutRequest(table, account, { sitOut: isOut }) {
    const player = requireSeatedPlayer(table, account)
    const handPlayer = findHandPlayer(table.play, player)
    setSittingOut(table, player, isOut === true)
    // In a tournament, players who sit out are still dealt in. When they return, send them the turn again, so that they
    // can choose a pre-action. If it's their own turn, the server is already checking or folding for them.
    if (isOut !== true && handPlayer && table.play?.turn?.player !== handPlayer) resendTurn(table, player)
  },
  StandRequest(table, account, { tableIndex }) {
    const player = findPlayerOnSeat(table, account, toNumber(tableIndex, -1))
    if (player) standUp(table, player)
  },
  QuitTableRequest: quitTable,
  WaitingListRequest: (table, account, { add }) => updateWaitingList(table, account, add === true),
  waitBBStateRequest(table, account, { status }) {
    const player = requireSeatedPlayer(table, account)
    // Ignore the request if the player no longer has this choice, for example because they have already been dealt in.
    if (!getPostBigBlindFields(player).autoPostBB) return
    player.waitsForBigBlind = toNumber(status) !== 1
    player.postsBigBlind = !player.waitsForBigBlind
    const state = { userId: account.userId, tableIndex: player.seat, status: player.waitsForBigBlind ? 0 : 1 }
    table.broadcast({ action: 'WaitBBStateResponse', ...state })
  },

  CallRequest: createActionHandler({ kind: 'call' }),
  CheckRequest: createActionHandler({ kind: 'check' }),
  FoldRequest: createActionHandler({ kind: 'fold' }),
  RaiseRequest: (table, account, { betAmount }) =>
    performHandAction(table, account, (player) => raiseBy(table, player, toCents(toNumber(betAmount)))),
  AdvancedCheckUpdateAction(table, account, { checkKey, betAmount }) {
    const player = requireSeatedPlayer(table, account)
    const { play } = table
    const handPlayer = findHandPlayer(play, player)
    if (!play || !handPlayer) return
    if (play.turn?.player === handPlayer) return changePreActionDuringTurn(table, player, checkKey, toNumber(betAmount))
    // Ignore the choice if no more raises are possible. The checkboxes stay visible until the next message, although
    // the player has nothing left to decide.
    if (!canAnyoneRaise(play.hand)) return
    // Refuse the request if the player has acted or the street has ended since it was sent. Otherwise, it would apply
    // to the next street.
    if (!play.turn || !hasToAct(play.hand, handPlayer) || isLateRequest(table, player, player.promptedAt))
      throw new Refusal(NOT_NOW)
    setPreAction(player, checkKey, toNumber(betAmount))
  },
  AutoMuckRequest(_table, { preferences }, { autoMuck }) {
    preferences.autoMuck = autoMuck === true || autoMuck === 1 ? 1 : 0
  },

  StraddleRequest(table, account, { straddle }) {
    if (!table.options.straddle) throw new Refusal("Straddle isn't available at this table.")
    requireSeatedPlayer(table, account).straddles = straddle === true
  },

  ChatMessageRequest(table, account, { message }) {
    if (!table.options.anonymous) sendChatMessage(table, account, message)
  },
  LoadChatRequest: (table, account) => getChatHistory(table, account),
  ChatManageRequest(table, account, action) {
    if (!handleModeratorAction(table, account, action)) throw new Refusal("You can't moderate this player.")
  },
  PlayerNotesRequest: (table, account, { userName, color, message }) =>
    saveNote(table, account, userName, color, message),
  SmilyRequest: (table, account, { smilyId }) => broadcastEmoji(table, account, smilyId),
  ThrowObjectRequest: (table, account, { toSeatIndex, objectId }) => throwObject(table, account, toSeatIndex, objectId),
  ShowCardRequest(table, account, fields) {
    const player = requireSeatedPlayer(table, account)
    const { play } = table
    if (play?.dealtPlayers.get(player.seat) !== player) return
    const handPlayer = findHandPlayer(play, player)
    // Compare only with the time of the deal, because the hole cards are the same on every street.
    if (handPlayer && !isLateRequest(table, player, play.dealtAt))
      player.shownCards = HOLE_CARD_POSITIONS.filter(
        (position) => position <= handPlayer.cards.length && fields[`showCardNo${position}`] === 1,
      )
    // After the hand, return the earlier choice, because an empty response would remove the marks from shown cards.
    const getShowCardFlag = (cardNumber: number) => (player.shownCards.includes(cardNumber) ? 1 : 0)
    return {
      action: 'ShowCardResponse',
      userId: account.userId,
      showCardNo1: getShowCardFlag(1),
      showCardNo2: getShowCardFlag(2),
      showCardNo3: getShowCardFlag(3),
      showCardNo4: getShowCardFlag(4),
      showCardNo5: getShowCardFlag(5),
      showCardNo6: getShowCardFlag(6),
    }
  },

  PlayerStatsRequest(table, account, { userId }) {
    const requestedId = toNumber(userId, account.userId)
    const player = table.findPlayer(requestedId)
    if (requestedId === account.userId) return createPlayerStats(account)
    return player && (table.options.anonymous ? createEmptyPlayerStats(requestedId) : createPlayerStats(player.account))
  },
  GameStatisticsRequest: (table, { userId }) => createGameStatistics(table, userId),
  UsersProfitLossRequest: (table, { userId }) => ({
    ...createGameStatistics(table, userId),
    action: 'UserProfitLossResponse',
  }),
  HandHistoryRequest: (table, { userId }, { handIndex }) =>
    getHandHistory(table.history, userId, toNumber(handIndex, 1)),

  BalanceRefreshRequest: (_table, account) => createBalanceMessage(account),
  TopupLoadRequest: (table, account) => createTopUpOffer(table, requireSeatedPlayer(table, account)),
  TopupRequest: (table, account, { topupAmount }) =>
    buyTopUp(table, requireSeatedPlayer(table, account), toNumber(topupAmount, NaN)),
  ThemeEngineRequest(table, account, { themeEngineObject }) {
    updatePreferences(account, themeEngineObject)
    table.sendTo(account.userId, createThemeMessage(account))
  },
}

/** Handles a client's request and returns the acknowledgement, which is empty for an unknown request type. */
export function handleTableRequest(table: CashTable, account: Account, type: string, fields: object) {
  const route = findRequestHandler(routes, type)
  try {
    const data = route?.(table, account, fields as never)
    return { err: null, data: data || undefined }
  } catch (error) {
    if (error instanceof Refusal) return { err: error.message, data: undefined }
    throw error
  } finally {
    scheduleDeal(table)
  }
}
