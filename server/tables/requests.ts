import type { TopupLoadResponse } from '#poker/services/protocol/account'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import type { LoadChatResponse } from '#poker/services/protocol/talk'
import { num } from '#poker/core/num'
import { inCents, type Account } from '../accounts'
import { routeOf, type Claimed } from '../door'
import { hasToAct, type Action } from '../engine/betting'
import { join } from './buyIn'
import type { CashTable } from './CashTable'
import { choose } from './choices'
import { chooseAgain, raiseBy, remind, takeAction, wake } from './dealer'
import { handHistory } from './history'
import { quit } from './leaving'
import { balances, topUp, topUpOffer } from './money'
import { initResponse } from './picture'
import { handOf } from './Play'
import { entryOffer, type Player } from './Player'
import { changePreferences, themeMessage } from './preferences'
import { reserve } from './reservations'
import { joinWaitingList, sitOut, standUp } from './seating'
import { gameStatistics, noStats, playerStats } from './statistics'
import { chatHistory, moderate, say, showEmoji, takeNote, throwObject } from './talk'

export type Answer = TableMessage | TopupLoadResponse | LoadChatResponse

type Routes = {
  [Type in keyof TableRequests]?: (
    table: CashTable,
    account: Account,
    fields: Claimed<TableRequests[Type]>,
  ) => Answer | undefined | void
}

/** A request that cannot be granted; the text goes back as the acknowledgement's error. */
class Refusal extends Error {}

/** The asker's own seat. Seat numbers in a request are never trusted. */
function seated(table: CashTable, { userId }: Account): Player {
  const player = table.playerOf(userId)
  if (!player || player.reservation) throw new Refusal('You have no seat')
  return player
}

/** A line that has stood still brings what was pressed before it had heard of this turn, or of this street. */
const isLate = ({ viewers }: CashTable, { account, askedAt }: Player, since = askedAt) =>
  (viewers.get(account.userId)?.heardUntil ?? Infinity) < since

/** Whoever gives up a seat names it: said again on his next line, it must not cost him another one that he has by then. */
function holderOf(table: CashTable, { userId }: Account, seat: number) {
  const player = table.playerOf(userId)
  return player?.seat === seat ? player : undefined
}

/** Acts in the running hand. A player whose turn it is but who asks for something else is shown his turn again. */
function play(table: CashTable, account: Account, act: (player: Player) => boolean) {
  const player = seated(table, account)
  if (!isLate(table, player) && act(player)) return
  const place = handOf(table.play, player)
  if (place && table.play?.turn?.player === place) remind(table, player)
  throw new Refusal('Not possible now')
}
const action = (kind: Action) => (table: CashTable, account: Account) =>
  play(table, account, (player) => takeAction(table, player, kind))

const routes: Routes = {
  InitRequest: (table, account) => initResponse(table, account),
  ReservedRequest(table, account, { tableIndex, reserve: isWanted, latitude }) {
    const seat = num(tableIndex, -1)
    if (isWanted === true) return reserve(table, account, seat, num(latitude, NaN))
    const player = holderOf(table, account, seat)
    if (player?.reservation) standUp(table, player)
  },
  JoinTableRequest: (table, account, { tempBalance, autoBuyIn, tableIndex }) =>
    join(table, account, num(tempBalance, NaN), autoBuyIn === true, num(tableIndex, -1)),
  SitoutRequest(table, account, { sitOut: isOut }) {
    const player = seated(table, account)
    const place = handOf(table.play, player)
    sitOut(table, player, isOut === true)
    // Whoever is back in a tournament's hand may choose ahead again. His own turn is being passed.
    if (isOut !== true && place && table.play?.turn?.player !== place) remind(table, player)
  },
  StandRequest(table, account, { tableIndex }) {
    const player = holderOf(table, account, num(tableIndex, -1))
    if (player) standUp(table, player)
  },
  QuitTableRequest: quit,
  WaitingListRequest: (table, account, { add }) => joinWaitingList(table, account, add === true),
  waitBBStateRequest(table, account, { status }) {
    const player = seated(table, account)
    // The hand may have begun, with him in it, before his choice came.
    if (!entryOffer(player).autoPostBB) return
    player.waitsForBigBlind = num(status) !== 1
    player.postsBigBlind = player.hasMissedDeal && !player.waitsForBigBlind
    const state = { userId: account.userId, tableIndex: player.seat, status: player.waitsForBigBlind ? 0 : 1 }
    table.push({ action: 'WaitBBStateResponse', ...state })
  },

  CallRequest: action({ kind: 'call' }),
  CheckRequest: action({ kind: 'check' }),
  FoldRequest: action({ kind: 'fold' }),
  RaiseRequest: (table, account, { betAmount }) =>
    play(table, account, (player) => raiseBy(table, player, inCents(num(betAmount)))),
  AdvancedCheckUpdateAction(table, account, { checkKey, betAmount }) {
    const player = seated(table, account)
    const { play } = table
    const place = handOf(play, player)
    if (!play || !place) return
    if (play.turn?.player === place) return chooseAgain(table, player, checkKey, num(betAmount))
    // He has acted while this was on its way, and it would count on the next street.
    if (!play.turn || !hasToAct(play.hand, place)) throw new Refusal('Not possible now')
    if (!isLate(table, player)) choose(player, checkKey, num(betAmount))
  },
  AutoMuckRequest(_table, { preferences }, { autoMuck }) {
    preferences.autoMuck = autoMuck === true || autoMuck === 1 ? 1 : 0
  },

  StraddleRequest(table, account, { straddle }) {
    if (!table.options.straddle) throw new Refusal('Nobody straddles at this table')
    seated(table, account).straddles = straddle === true
  },

  ChatMessageRequest(table, account, { message }) {
    if (!table.options.anonymous) say(table, account, message)
  },
  LoadChatRequest: (table, account) => chatHistory(table, account),
  ChatManageRequest(table, account, act) {
    if (!moderate(table, account, act)) throw new Refusal('Not allowed')
  },
  PlayerNotesRequest: (table, account, { userName, color, message }) =>
    takeNote(table, account, userName, color, message),
  SmilyRequest: (table, account, { smilyId }) => showEmoji(table, account, smilyId),
  ThrowObjectRequest: (table, account, { toSeatIndex, objectId }) => throwObject(table, account, toSeatIndex, objectId),
  ShowCardRequest(table, account, fields) {
    const player = seated(table, account)
    const place = handOf(table.play, player)
    // His cards are the same on every street.
    if (!place || isLate(table, player, table.play!.dealtAt)) return
    const flag = (card: 1 | 2 | 3 | 4 | 5 | 6) =>
      card <= place.cards.length && fields[`showCardNo${card}`] === 1 ? 1 : 0
    const flags = {
      showCardNo1: flag(1),
      showCardNo2: flag(2),
      showCardNo3: flag(3),
      showCardNo4: flag(4),
      showCardNo5: flag(5),
      showCardNo6: flag(6),
    }
    player.shownCards = Object.values(flags).flatMap((isShown, card) => (isShown ? [card + 1] : []))
    return { action: 'ShowCardResponse', userId: account.userId, ...flags }
  },

  PlayerStatsRequest(table, account, { userId }) {
    const asked = num(userId, account.userId)
    const player = table.playerOf(asked)
    if (asked === account.userId) return playerStats(account)
    return player && (table.options.anonymous ? noStats(asked) : playerStats(player.account))
  },
  GameStatisticsRequest: (table, { userId }) => gameStatistics(table, userId),
  UsersProfitLossRequest: (table, { userId }) => ({
    ...gameStatistics(table, userId),
    action: 'UserProfitLossResponse',
  }),
  HandHistoryRequest: (table, { userId }, { handIndex }) => handHistory(table.history, userId, num(handIndex, 1)),

  BalanceRefreshRequest: (_table, account) => balances(account),
  TopupLoadRequest: (table, account) => topUpOffer(table, seated(table, account)),
  TopupRequest: (table, account, { topupAmount }) => topUp(table, seated(table, account), num(topupAmount, NaN)),
  ThemeEngineRequest(table, account, { themeEngineObject }) {
    changePreferences(account, themeEngineObject)
    table.tell(account.userId, themeMessage(account))
  },
}

/** Does what a client asks; the answer goes into the acknowledgement. A type nobody knows is answered with nothing. */
export function request(table: CashTable, account: Account, type: string, fields: object) {
  const route = routeOf(routes, type)
  try {
    const data = route?.(table, account, fields as never)
    return { err: null, data: data || undefined }
  } catch (error) {
    if (error instanceof Refusal) return { err: error.message, data: undefined }
    throw error
  } finally {
    wake(table)
  }
}
