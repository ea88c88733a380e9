import { emptyHandHistory } from '#poker/core/HandHistory'
import { StaticKey } from '#poker/core/StaticKey'
import type { HandRecord } from '#poker/services/protocol/account'
import { generateHandHistoryResponseData, statisticsRoutes } from './statistics'
import { boardWith, OWN, tableWith } from './testing/scene'

const communityCards = ['club_2', 'club_3', 'club_4', 'club_5', 'club_6']
const action = { POSITION: 'SB', USERNAME: 'Bo', ACTION: 'CALL', AMOUNT: 2 }
const hand = (handId: number, rounds?: HandRecord['roundDetails']): HandRecord => ({
  handId,
  totalPot: 10,
  communityCards,
  communityCardsRIT: [],
  playerDetails: [{ username: 'Bo', winnings: 5, winType: 'FLUSH,HIGH_CARD', holeCards: [], playerPosition: 'SB' }],
  roundDetails: rounds,
  openingBalance: 100,
  closingBalance: 105,
  smallBlind: 1,
  bigBlind: 2,
})
const page = (...hands: HandRecord[]) => ({ data: { hands, totalHands: 40, recordsPerPage: 10 } })

beforeEach(() => (StaticKey.HAND_HISTORY_MODEL_DATA = emptyHandHistory()))

test('pages follow each other', () => {
  generateHandHistoryResponseData(page(hand(1), hand(2)))
  const { handHistoryData, totalCount } = generateHandHistoryResponseData(page(hand(3)))
  expect(handHistoryData.map(({ handId }) => handId)).toEqual([1, 2, 3])
  expect(totalCount).toBe(40)
})

test('each round shows the cards that lay on the board', () => {
  const rounds = { PREFLOP: [action], FLOP: [], TURN: [], RIVER: [], SHOWDOWN: [] }
  const { handHistoryData } = generateHandHistoryResponseData(page(hand(1, rounds), hand(2)))
  const [past, bare] = handHistoryData
  expect(past!.roundDetails.map(({ roundCards }) => roundCards.length)).toEqual([0, 3, 4, 5, 5])
  expect(past!.roundDetails[0]!.roundDetails).toEqual([{ position: 'SB', username: 'Bo', action: 'CALL', amount: 2 }])
  expect(past!.playerDetails[0]!.winType).toEqual(['FLUSH', 'HIGH_CARD'])
  expect(past).toMatchObject({ smallBlind: 1, bigBlind: 2 })
  expect(bare!.roundDetails).toEqual([])
})

test('the session figures reach the popup of their table, with what is known of the table', () => {
  const { board, heard, take } = tableWith(boardWith({ 0: OWN }))
  board.gameInfoResponse = { tableName: 'Oak' } as never
  take(statisticsRoutes, { action: 'GameStatisticsResponse', tableId: 7, wonHands: 3 })
  const usersProfitLossList = [{ userName: 'Bo', buyIn: 100, profit: -5 }]
  take(statisticsRoutes, { action: 'UserProfitLossResponse', tableId: 7, usersProfitLossList })
  expect(heard[0]).toMatchObject([
    'updateGameStats_7',
    { GameStatsModel: { wonHands: 3 }, gameInfo: { tableName: 'Oak' } },
  ])
  expect(heard[1]).toEqual(['updateGameStats_7', usersProfitLossList])
})
