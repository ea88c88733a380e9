import { createEmptyHandHistory } from '#poker/core/HandHistory'
import { StaticKey } from '#poker/core/StaticKey'
import type { HandRecord } from '#poker/services/protocol/account'
import { generateHandHistoryResponseData, statisticsRoutes } from './statistics'
import { createTestBoard, OWN_PLAYER, createTestTable } from './testing/scene'

const communityCards = ['club_2', 'club_3', 'club_4', 'club_5', 'club_6']
const action = { POSITION: 'SB', USERNAME: 'Bo', ACTION: 'CALL', AMOUNT: 2 }
const createHandRecord = (handId: number, rounds?: HandRecord['roundDetails']): HandRecord => ({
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
const createHistoryPage = (...hands: HandRecord[]) => ({ data: { hands, totalHands: 40, recordsPerPage: 10 } })

beforeEach(() => (StaticKey.HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()))

test('each page of the hand history is added to the earlier pages', () => {
  generateHandHistoryResponseData(createHistoryPage(createHandRecord(1), createHandRecord(2)))
  const { handHistoryData, totalCount } = generateHandHistoryResponseData(createHistoryPage(createHandRecord(3)))
  expect(handHistoryData.map(({ handId }) => handId)).toEqual([1, 2, 3])
  expect(totalCount).toBe(40)
})

test('each round in the hand history shows the board cards that were dealt by then', () => {
  const rounds = { PREFLOP: [action], FLOP: [], TURN: [], RIVER: [], SHOWDOWN: [] }
  const { handHistoryData } = generateHandHistoryResponseData(
    createHistoryPage(createHandRecord(1, rounds), createHandRecord(2)),
  )
  const [hand, handWithoutRounds] = handHistoryData
  expect(hand!.roundDetails.map(({ roundCards }) => roundCards.length)).toEqual([0, 3, 4, 5, 5])
  expect(hand!.roundDetails[0]!.roundDetails).toEqual([{ position: 'SB', username: 'Bo', action: 'CALL', amount: 2 }])
  expect(hand!.playerDetails[0]!.winType).toEqual(['FLUSH', 'HIGH_CARD'])
  expect(hand).toMatchObject({ smallBlind: 1, bigBlind: 2 })
  expect(handWithoutRounds!.roundDetails).toEqual([])
})

test('session statistics are sent to the popup of their table together with the table info', () => {
  const { board, events, handleMessage } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  board.gameInfoResponse = { tableName: 'Oak' } as never
  handleMessage(statisticsRoutes, { action: 'GameStatisticsResponse', tableId: 7, wonHands: 3 })
  const usersProfitLossList = [{ userName: 'Bo', buyIn: 100, profit: -5 }]
  handleMessage(statisticsRoutes, { action: 'UserProfitLossResponse', tableId: 7, usersProfitLossList })
  expect(events[0]).toMatchObject([
    'updateGameStats_7',
    { GameStatsModel: { wonHands: 3 }, gameInfo: { tableName: 'Oak' } },
  ])
  expect(events[1]).toEqual(['updateGameStats_7', usersProfitLossList])
})
