import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { dealHand } from '../tables/dealing'
import { tick } from './clock'
import { changeSales, offerRebuy } from './rebuys'
import { answerPlayer } from './requests'
import { begin, look } from './testCup'
import { playerOf } from './Tournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** The first break, in which the add-on is sold; each purchase costs $11. */
function rest() {
  const cup = begin({ seats: 7, room: 7, rebuys: { until: 5, each: 3 }, addOn: true })
  const { tournament, ada } = cup
  Object.assign(tournament, { phase: TourStatus.ON_BREAK, level: 5, secondsLeft: 60 })
  const ask = (type: string, fields: object) => answerPlayer(tournament, ada.table!, ada.account, type, fields).data
  const heard = look(ada.table!, ada.account)
  const lose = () => {
    playerOf(ada)!.stack = 0
    offerRebuy(tournament, ada)
  }
  return { ...cup, ask, heard, lose, bought: () => [ada.rebuys, ada.addOns, ada.account.realBalance] }
}

test('the add-on that is switched on while it is sold is bought once', () => {
  const { tournaments, ask, bought } = rest()
  for (const addonTarget of [1, 1, 0, 1]) ask('AutoAddonTargetRequest', { addonTarget })
  expect(bought()).toEqual([0, 1, 978])
  tournaments.close()
})

test('chips that he buys in a hand lie at his seat when it is over, though a break comes before the next one', () => {
  const { tournaments, ada, ask, heard } = rest()
  const table = ada.table!
  dealHand(table)
  ask('RebuyRequest', {})
  table.play = null
  table.history.push({ players: [] } as never)
  table.tournament!.betweenHands()
  const stack = playerOf(ada)!.stack / 100
  expect(heard.at(-1)).toMatchObject({ action: 'UserJoinActionResponse', userId: 1, tempBetBalance: stack })
  tournaments.close()
})

test('an add-on that is bought by itself leaves the question for a rebuy open', () => {
  const { tournaments, tournament, ada, ask, lose, bought } = rest()
  ada.auto.addOn = true
  lose()
  changeSales(tournament)
  expect(bought()).toEqual([0, 1, 978])
  for (let press = 0; press < 2; press++) ask('RebuyAutoButtonRequest', { doubleRebuy: true })
  expect(bought()).toEqual([2, 1, 956])
  tournaments.close()
})

test('whoever has no money for a rebuy any more reads it, and is still asked', () => {
  const { tournaments, ada, ask, heard, lose, bought } = rest()
  lose()
  ada.account.move('realBalance', -98_000)
  ask('RebuyAutoButtonRequest', { finalRebuy: true })
  expect(heard.at(-1)).toMatchObject({ message: 'Your balance is too low for a rebuy.' })
  ada.account.move('realBalance', 1000)
  ask('RebuyAutoButtonRequest', { finalRebuy: true })
  expect(bought()).toEqual([1, 0, 8])
  tournaments.close()
})

test('whoever wants two rebuys by himself and has one left reads that he gets one', () => {
  const { tournaments, ada, ask } = rest()
  ask('AutoRebuyTargetRequest', { rebuyTarget: 1, doubleRebuy: true })
  const shown = (rebuys: number) => Object.assign(ada, { rebuys }) && ask('InitRequest', {})
  expect(shown(1)).toMatchObject({ autoRebuyChecked: false, autoDoubleRebuyChecked: true })
  expect(shown(2)).toMatchObject({ autoRebuyChecked: true, autoDoubleRebuyChecked: false })
  tournaments.close()
})

test.each<[string, (cup: ReturnType<typeof rest>) => void]>([
  [
    'he has bought his last one',
    ({ tournament, ada, ask }) => {
      Object.assign(tournament, { phase: TourStatus.STARTED })
      ada.rebuys = 2
      ask('RebuyRequest', {})
    },
  ],
  [
    'the break is over',
    ({ tournament }) => {
      tournament.secondsLeft = 1
      tick(tournament)
    },
  ],
  [
    'their last level is over',
    ({ tournament }) => {
      Object.assign(tournament, { phase: TourStatus.STARTED, level: 3, secondsLeft: 1 })
      tournament.seed.rebuys!.until = 3
      tick(tournament)
    },
  ],
  [
    'the first prize is paid',
    ({ ada }) => {
      const { players, history, tournament } = ada.table!
      const losers = players.filter(({ bot }) => bot).slice(1)
      for (const loser of losers) loser.stack = 0
      history.push({ players: losers.map(({ account: { userId }, seat }) => ({ userId, opening: seat })) } as never)
      tournament!.betweenHands()
    },
  ],
])('whoever has no rebuys left hears of it when %s', (_when, happens) => {
  const cup = rest()
  happens(cup)
  const none = { action: 'AddonAutoButtonShowHideResponse', rebuyIn: false, addonButtonShow: false }
  expect(cup.heard).toContainEqual(expect.objectContaining(none))
  cup.tournaments.close()
})
