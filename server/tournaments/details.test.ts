import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { createTournamentDetails, createTournamentInfo } from './details'
import { handleTournamentTableRequest } from './requests'
import { startTestTournament } from './testTournament'

test('in a break, a player sees their table and rank, what they can buy, and that a deal is possible', () => {
  const { tournaments, tournament, ada } = startTestTournament({
    room: 3,
    deals: true,
    rebuys: { until: 5, each: 2 },
    addOn: true,
  })
  const table = ada.table!
  for (const player of table.players) player.stack = [200_000, 370_000, 60_000][player.seat]!
  Object.assign(tournament, { phase: TournamentStatusCode.ON_BREAK, level: 5, secondsLeft: 60 })
  expect(createTournamentInfo(tournament)).toMatchObject({ rebuyAmount: 11, addonAmount: 11 })
  expect(createTournamentDetails(tournament, ada.account)).toMatchObject({
    joinNow: true,
    playerCurrentTableId: table.roomId,
    tournamentPlayerList: [
      { rank: 1, walletAmount: 3700 },
      { rank: 2, walletAmount: 2000, userName: 'Ada' },
      { rank: 3, walletAmount: 600 },
    ],
  })
  expect(handleTournamentTableRequest(tournament, table, ada.account, 'InitRequest', {}).data).toMatchObject({
    playerRank: 2,
    tournamentDetails: { largestStake: 3700, averageStack: 2100, smallestStake: 600 },
    nextSmallBlind: 200,
    nextBigBlind: 400,
    isDealMaking: true,
    addonButtonShow: true,
    doubleRebuyIn: true,
  })
  tournaments.close()
})
