import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { dealHand } from '../tables/dealing'
import { copyStacksToSeats } from '../tables/Play'
import { advanceTournament } from './clock'
import { buyAutomaticAddOns, offerOrBuyRebuy } from './rebuys'
import { handleTournamentTableRequest } from './requests'
import { advanceTournamentUntil, endHandWithLosers, recordMessages, startTestTournament } from './testTournament'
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
    advanceTournamentUntil(tournament, () => tournament.phase === phase && tournament.level === level)
    return [ada.addOns, ada.account.realBalance, getSeatedPlayer(ada)!.stack]
  }
  expect(advanceTo(TournamentStatusCode.STARTED, 5)).toEqual([0, 989, 150_000])
  expect(advanceTo(TournamentStatusCode.ON_BREAK, 5)).toEqual([1, 978, 300_000])
  expect(advanceTo(TournamentStatusCode.ON_BREAK, 10)).toEqual([1, 978, 300_000])
  tournaments.close()
})

test('the add-on can be bought once, only in the first break and with enough money', () => {
  const { tournaments, tournament, ada, request, received, getPurchases } = startFirstBreak()
  const buyAddOn = () => {
    request('AddonRequest', {})
    return received.findLast(({ action }) => action === 'AddonResponse')
  }
  tournament.phase = TournamentStatusCode.STARTED
  expect(buyAddOn()).toMatchObject({ addon: false })
  Object.assign(tournament, { phase: TournamentStatusCode.ON_BREAK, level: 10 })
  expect(buyAddOn()).toMatchObject({ addon: false })
  tournament.level = 5
  ada.account.changeBalance('realBalance', -98_000)
  expect(buyAddOn()).toMatchObject({ message: 'Your balance is too low for the add-on.' })
  ada.account.changeBalance('realBalance', 98_000)
  expect(buyAddOn()).toMatchObject({ addon: true, currentTableAmount: 3000 })
  expect(buyAddOn()).toMatchObject({ message: 'You already have your add-on.' })
  expect(getPurchases()).toEqual([0, 1, 978])
  tournaments.close()
})

test('chips bought during a hand are shown at the seat when it is over, even if a break follows', () => {
  const { tournaments, ada, request, received } = startFirstBreak()
  const table = ada.table!
  const play = dealHand(table)
  const stack = getSeatedPlayer(ada)!.stack / 100 + 1500
  request('RebuyRequest', {})
  copyStacksToSeats(play)
  table.play = null
  table.history.push({ players: [] } as never)
  table.tournament!.onTableCleared()
  expect(received.at(-1)).toMatchObject({ action: 'UserJoinActionResponse', userId: 1, tempBetBalance: stack })
  expect(getSeatedPlayer(ada)!.stack).toBe(stack * 100)
  tournaments.close()
})

test.each<[string, string, object[], number[]]>([
  ['one rebuy', 'AutoRebuyTargetRequest', [{ rebuyTarget: 1, doubleRebuy: false }], [1, 0, 978]],
  ['two rebuys', 'AutoRebuyTargetRequest', [{ rebuyTarget: 1, doubleRebuy: true }], [2, 0, 967]],
  ['no rebuy', 'AutoRebuyTargetRequest', [{ rebuyTarget: 1 }, { rebuyTarget: 0 }], [0, 0, 989]],
  ['no add-on', 'AutoAddonTargetRequest', [{ addonTarget: 0 }], [0, 0, 989]],
])('automatic purchases follow the last setting: %s', (_what, type, settings, purchases) => {
  const { tournaments, tournament, request, loseAllChips, getPurchases } = startFirstBreak()
  for (const setting of settings) request(type, setting)
  loseAllChips()
  buyAutomaticAddOns(tournament)
  expect(getPurchases()).toEqual(purchases)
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

test.each([
  ['both, automatically', 0, 22, true, 2],
  ['the last one, automatically', 2, 22, true, 1],
  ['the one they can afford, automatically', 0, 11, true, 1],
  ['both from the offer', 0, 22, false, 2],
  ['the last one from the offer', 2, 22, false, 1],
  ['the one they can afford from the offer', 0, 11, false, 1],
])('a player without chips who wants two rebuys gets %s', (_what, used, balance, isAutomatic, bought) => {
  const { tournaments, ada, request, loseAllChips, getPurchases } = startFirstBreak()
  ada.rebuys = used
  ada.account.changeBalance('realBalance', balance * 100 - ada.account.getBalance('realBalance'))
  if (isAutomatic) request('AutoRebuyTargetRequest', { rebuyTarget: 1, doubleRebuy: true })
  loseAllChips()
  if (!isAutomatic) request('RebuyAutoButtonRequest', { doubleRebuy: true })
  expect(getPurchases()).toEqual([used + bought, 0, balance - 11 * bought])
  expect(getSeatedPlayer(ada)!.stack).toBe(150_000 * bought)
  tournaments.close()
})

test('after the first break, players are offered rebuys again instead of the add-on', () => {
  const { tournaments, tournament, received } = startFirstBreak()
  tournament.seed.rebuys!.until = 9
  tournament.secondsLeft = 1
  advanceTournament(tournament)
  expect(received).toContainEqual(expect.objectContaining({ rebuyIn: true, addonButtonShow: false }))
  tournaments.close()
})

test('a player who does not answer a rebuy offer is eliminated when it expires', () => {
  const { tournaments, tournament, ada } = startTestTournament({ rebuys: { until: 5, each: 3 } })
  advanceTournamentUntil(tournament, () => tournament.phase === TournamentStatusCode.STARTED)
  endHandWithLosers(ada)
  for (let second = 0; second < 19; second++) advanceTournament(tournament)
  expect(tournament.eliminatedEntrants).toEqual([])
  advanceTournament(tournament)
  expect([tournament.eliminatedEntrants, ada.account.realBalance]).toEqual([[ada], 989])
  tournaments.close()
})

test('the menu shows the full price of a rebuy, or that the player has too many chips or no rebuys left', () => {
  const { tournaments, tournament, ada } = startTestTournament({ rebuys: { until: 5, each: 3 }, bounty: [5, 0.5] })
  const request = (type: string) => handleTournamentTableRequest(tournament, ada.table!, ada.account, type, {}).data
  expect(request('RebuyLoadRequest')).toMatchObject({ rebuyLoad: true, rebuyBuyInAmount: 15, rebuyEntryAmount: 1.5 })
  request('RebuyRequest')
  expect(request('RebuyRequest')).toMatchObject({ message: 'You have too many chips for a rebuy.' })
  expect([ada.rebuys, ada.account.realBalance]).toEqual([1, 1000 - 2 * 16.5])
  getSeatedPlayer(ada)!.stack = 100
  ada.rebuys = 3
  expect(request('RebuyRequest')).toMatchObject({ message: 'You have no rebuys left.' })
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
