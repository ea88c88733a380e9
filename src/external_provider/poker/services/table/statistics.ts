import type { HandRecord } from '#poker/core/HandHistory'
import { entriesOf, valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import type { HandHistoryResponse, HandRecord as SentHand } from '#poker/services/protocol/account'
import type { TableRoutes } from './routes'

/** Answers for the popups that tell of players, of the session and of past hands. The board stays as it is. */
export const statisticsRoutes: TableRoutes = {
  PlayerStatsResponse(table, { action, userId, playerStats, careerStats }) {
    const { anonymousTable } = table.boardModel
    const figures = { playerStats: playerStats ?? {}, careerStats: careerStats ?? {} }
    table.emit(PokerEventNames.UPDATE_USER_STATS, { action, userId, ...figures, anonymousTable })
    return false
  },

  GameStatisticsResponse(table, message) {
    const { totalBuyIn, totalBet, playedHands, wonHands, flopSeen, profit, usersProfitLossList } = message
    table.emit(`${PokerEventNames.UPDATE_GAME_STATS}_${message.tableId ?? table.boardId}`, {
      GameStatsModel: { totalBuyIn, totalBet, playedHands, wonHands, flopSeen, profit, usersProfitLossList },
      gameInfo: table.boardModel.gameInfoResponse,
    })
    return false
  },

  UserProfitLossResponse(table, { tableId, usersProfitLossList }) {
    table.emit(`${PokerEventNames.UPDATE_GAME_STATS}_${tableId}`, usersProfitLossList)
    return false
  },

  HandHistoryResponse(table, message) {
    table.emit('HandHistoryResponse', generateHandHistoryResponseData(message))
    return false
  },
}

/**
 * Adds a page to those read since the popup was opened. Each hand that has ended meanwhile moves the others on by a place,
 * and the server may drop its oldest one: how many there are to read is certain with its last page.
 */
export function generateHandHistoryResponseData({ data }: Partial<Omit<HandHistoryResponse, 'action'>>) {
  const history = StaticKey.HAND_HISTORY_MODEL_DATA
  const known = new Set(history.handHistoryData.map(({ handId }) => handId))
  const hands = valuesOf(data?.hands)
  const lastKnown = hands.map(({ handId }) => known.has(handId)).lastIndexOf(true)
  history.handHistoryData.push(...hands.slice(lastKnown + 1).map(pastHand))
  history.recordsPerPage = num(data?.recordsPerPage, history.recordsPerPage)
  history.pagesRead += 1
  const totalHands = num(data?.totalHands)
  const isLast = !hands.length || history.pagesRead * (history.recordsPerPage || 1) >= totalHands
  history.totalCount = isLast ? history.handHistoryData.length : history.totalCount || totalHands
  return history
}

/** How many board cards lie when a round is played; every later one has them all. */
const BOARD_OF_ROUND = [0, 3, 4]

const pastHand = (hand: SentHand): HandRecord => ({
  ...hand,
  communityCards: valuesOf(hand.communityCards),
  playerDetails: valuesOf(hand.playerDetails).map(({ username, winnings, winType, holeCards, playerPosition }) => ({
    username,
    winnings,
    winType: text(winType).split(','),
    holeCards: valuesOf(holeCards),
    playerPosition,
  })),
  roundDetails: entriesOf(hand.roundDetails).map(([roundName, actions], round) => ({
    roundName,
    roundCards: valuesOf(hand.communityCards).slice(0, BOARD_OF_ROUND[round]),
    roundDetails: valuesOf(actions).map(({ POSITION, USERNAME, ACTION, AMOUNT }) => ({
      position: POSITION,
      username: USERNAME,
      action: ACTION,
      amount: AMOUNT,
    })),
  })),
})
