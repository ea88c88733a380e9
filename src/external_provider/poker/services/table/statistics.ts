import type { HandRecord } from '#poker/core/HandHistory'
import { getNonNullEntries, getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import type { HandHistoryResponse, HandRecord as SentHand } from '#poker/services/protocol/account'
import type { TableRoutes } from './routes'

/**
 * Handles the responses for the popups about player statistics, session statistics and past hands. The board doesn't
 * change.
 */
export const statisticsRoutes = {
  PlayerStatsResponse(table, { action, userId, playerStats, careerStats }) {
    const { anonymousTable } = table.boardModel
    const statistics = { playerStats: playerStats ?? {}, careerStats: careerStats ?? {} }
    table.emit(PokerEventNames.UPDATE_USER_STATS, { action, userId, ...statistics, anonymousTable })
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
} satisfies TableRoutes

/**
 * Adds a page to the hand history. Hands that end while the popup is open shift the pages, so hands that are already
 * listed are skipped. The server may also drop its oldest hands, so the total is only certain after the last page.
 */
export function generateHandHistoryResponseData({ data }: Partial<Omit<HandHistoryResponse, 'action'>>) {
  const history = StaticKey.HAND_HISTORY_MODEL_DATA
  const listedHandIds = new Set(history.handHistoryData.map(({ handId }) => handId))
  const hands = getNonNullValues(data?.hands)
  const lastListedIndex = hands.map(({ handId }) => listedHandIds.has(handId)).lastIndexOf(true)
  history.handHistoryData.push(...hands.slice(lastListedIndex + 1).map(toPastHand))
  history.recordsPerPage = toNumber(data?.recordsPerPage, history.recordsPerPage)
  history.pagesRead += 1
  const totalHands = toNumber(data?.totalHands)
  const isLastPage = !hands.length || history.pagesRead * (history.recordsPerPage || 1) >= totalHands
  history.totalCount = isLastPage ? history.handHistoryData.length : history.totalCount || totalHands
  return history
}

/** The number of board cards before the flop, on the flop and on the turn. Later rounds show all cards. */
const BOARD_CARDS_IN_ROUND = [0, 3, 4]

const toPastHand = (hand: SentHand): HandRecord => ({
  ...hand,
  communityCards: getNonNullValues(hand.communityCards),
  playerDetails: getNonNullValues(hand.playerDetails).map(
    ({ username, winnings, winType, holeCards, playerPosition }) => ({
      username,
      winnings,
      winType: toText(winType).split(','),
      holeCards: getNonNullValues(holeCards),
      playerPosition,
    }),
  ),
  roundDetails: getNonNullEntries(hand.roundDetails).map(([roundName, actions], round) => ({
    roundName,
    roundCards: getNonNullValues(hand.communityCards).slice(0, BOARD_CARDS_IN_ROUND[round]),
    roundDetails: getNonNullValues(actions).map(({ POSITION, USERNAME, ACTION, AMOUNT }) => ({
      position: POSITION,
      username: USERNAME,
      action: ACTION,
      amount: AMOUNT,
    })),
  })),
})
