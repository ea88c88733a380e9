import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { dealHand } from '../tables/dealing'
import { advanceTournament } from './clock'
import { buyAutomaticAddOns, offerOrBuyRebuy } from './rebuys'
import { handleTournamentTableRequest } from './requests'
import { startTestTournament, recordMessages } from './testTournament'
import { getSeatedPlayer } from './Tournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** Starts the first break, in which the add-on is sold. Each purchase costs $11. */
function startFirstBreak() {
  const scene = startTestTournament({ seats: 7, room: 7, rebuys: { until: 5, each: 3 }, addOn: true })
  const { tournament, ada } = scene
  Object.assign(tournament, { phase: TournamentStatusCode.ON_BREAK, level: 5, secondsLeft: 60 })
  const request = (type: string, fields: object) =>
    handleTournamentTableRequest(tournament, ada.table!, ada.account, type, fields).data
  const received = recordMessages(ada.table!, ada.account)
  const loseAllChips = () => {
    getSeatedPlayer(ada)!.stack = 0
    offerOrBuyRebuy(tournament, ada)
  }
  return {
    ...scene,
    request,
    received,
    loseAllChips,
    getPurchases: () => [ada.rebuys, ada.addOns, ada.account.realBalance],
  }
}

test('switching on the automatic add-on while it is on sale buys it only once', () => {
  const { tournaments, request, getPurchases } = startFirstBreak()
  for (const addonTarget of [1, 1, 0, 1]) request('AutoAddonTargetRequest', { addonTarget })
  expect(getPurchases()).toEqual([0, 1, 978])
  tournaments.close()
})

test('the automatic add-on is bought once, when the first break begins', () => {
  const { tournaments, tournament, ada } = startTestTournament({ rebuys: { until: 5, each: 3 }, addOn: true })
  ada.auto.addOn = true
  const advanceTo = (phase: number, level: number) => {
    while (tournament.phase !== phase || tournament.level !== level) advanceTournament(tournament)
    return [ada.addOns, ada.account.realBalance, getSeatedPlayer(ada)!.stack]
  }
  expect(advanceTo(TournamentStatusCode.STARTED, 5)).toEqual([0, 989, 150_000])
  expect(advanceTo(TournamentStatusCode.ON_BREAK, 5)).toEqual([1, 978, 300_000])
  expect(advanceTo(TournamentStatusCode.ON_BREAK, 10)).toEqual([1, 978, 300_000])
  tournaments.close()
})

test('chips bought during a hand are shown at the seat when it is over, even if a break follows', () => {
  const { tournaments, ada, request, received } = startFirstBreak()
  const table = ada.table!
  dealHand(table)
  request('RebuyRequest', {})
  table.play = null
  table.history.push({ players: [] } as never)
  table.tournament!.onTableCleared()
  const stack = getSeatedPlayer(ada)!.stack / 100
  expect(received.at(-1)).toMatchObject({ action: 'UserJoinActionResponse', userId: 1, tempBetBalance: stack })
  tournaments.close()
})

test('an automatic add-on does not end a pending rebuy offer', () => {
  const { tournaments, tournament, ada, request, loseAllChips, getPurchases } = startFirstBreak()
  ada.auto.addOn = true
  loseAllChips()
  buyAutomaticAddOns(tournament)
  expect(getPurchases()).toEqual([0, 1, 978])
  for (let press = 0; press < 2; press++) request('RebuyAutoButtonRequest', { doubleRebuy: true })
  expect(getPurchases()).toEqual([2, 1, 956])
  tournaments.close()
})

test('a player whose balance is too low for a rebuy is told so, and keeps the offer', () => {
  const { tournaments, ada, request, received, loseAllChips, getPurchases } = startFirstBreak()
  loseAllChips()
  ada.account.changeBalance('realBalance', -98_000)
  request('RebuyAutoButtonRequest', { finalRebuy: true })
  expect(received.at(-1)).toMatchObject({ message: 'Your balance is too low for a rebuy.' })
  ada.account.changeBalance('realBalance', 1000)
  request('RebuyAutoButtonRequest', { finalRebuy: true })
  expect(getPurchases()).toEqual([1, 0, 8])
  tournaments.close()
})

test('the setting for two automatic rebuys is shown as one when only one is left', () => {
  const { tournaments, ada, request } = startFirstBreak()
  request('AutoRebuyTargetRequest', { rebuyTarget: 1, doubleRebuy: true })
  const getSettings = (rebuys: number) => Object.assign(ada, { rebuys }) && request('InitRequest', {})
  expect(getSettings(1)).toMatchObject({ autoRebuyChecked: false, autoDoubleRebuyChecked: true })
  expect(getSettings(2)).toMatchObject({ autoRebuyChecked: true, autoDoubleRebuyChecked: false })
  tournaments.close()
})

test.each<[string, (scene: ReturnType<typeof startFirstBreak>) => void]>([
  [
    'the player has bought the last one',
    ({ tournament, ada, request }) => {
      Object.assign(tournament, { phase: TournamentStatusCode.STARTED })
      ada.rebuys = 2
      request('RebuyRequest', {})
    },
  ],
  [
    'the break is over',
    ({ tournament }) => {
      tournament.secondsLeft = 1
      advanceTournament(tournament)
    },
  ],
  [
    'the last level for rebuys is over',
    ({ tournament }) => {
      Object.assign(tournament, { phase: TournamentStatusCode.STARTED, level: 3, secondsLeft: 1 })
      tournament.seed.rebuys!.until = 3
      advanceTournament(tournament)
    },
  ],
  [
    'the first prize is paid',
    ({ ada }) => {
      const { players, history, tournament } = ada.table!
      const losers = players.filter(({ bot }) => bot).slice(1)
      for (const loser of losers) loser.stack = 0
      history.push({
        players: losers.map(({ account: { userId }, seat }) => ({ userId, openingStack: seat })),
      } as never)
      tournament!.onTableCleared()
    },
  ],
])('a player is told that no more rebuys are possible when %s', (_when, endRebuys) => {
  const scene = startFirstBreak()
  endRebuys(scene)
  const none = { action: 'AddonAutoButtonShowHideResponse', rebuyIn: false, addonButtonShow: false }
  expect(scene.received).toContainEqual(expect.objectContaining(none))
  scene.tournaments.close()
})
