import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipState, DealerRoundType } from '#poker/core/TableEnums'
import { defaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { freshChips, type ChipModel } from '#poker/services/table/board/chipModel'
import { ports } from '#poker/services/table/ports'
import type { TableBus } from '#poker/services/table/TableEvents'
import { EventEmitter } from '#shared/EventEmitter'
import { BetSweep } from './BetSweep'
import { PlayerChipController } from './PlayerChipController'

const chips = (chipValue: number, chipState = ChipState.INIT, more: Partial<ChipModel> = {}): ChipModel => ({
  ...freshChips(chipValue),
  chipState,
  ...more,
})
const { CALL, RAISE, CHECK, FOLD, ROUND, RESET, USERJOIN } = ChipState

/** A table with these bets in front of its seats. */
function tableWith(...bets: number[]) {
  const table: TableBus = new EventEmitter()
  const potsMove = jest.fn()
  table.on(PokerEventNames.START_WINNING_CHIP_ANIMATION, potsMove)
  const sweep = new BetSweep(table)
  return { potsMove, seats: bets.map((bet) => new PlayerChipController(chips(bet), sweep)) }
}
function seatWith(bet: number) {
  const seat = new PlayerChipController(chips(bet), new BetSweep(new EventEmitter()))
  return { seat, shown: () => seat.view.current }
}

test('a bet flies in and rests, and a raise shows the old amount until the new chips have landed', () => {
  const { seat, shown } = seatWith(0)
  expect(shown()).toEqual({ kind: 'empty' })
  seat.updateChipInfo(chips(50, RAISE))
  expect(shown()).toEqual({ kind: 'flyIn', amount: 50 })
  seat.landed()
  expect(shown()).toEqual({ kind: 'rest', amount: 50 })
  seat.updateChipInfo(chips(150, RAISE))
  expect(shown()).toEqual({ kind: 'grow', from: 50, amount: 150 })
  seat.updateChipInfo(chips(400, RAISE))
  expect(shown()).toEqual({ kind: 'grow', from: 50, amount: 400 })
  seat.landed()
  expect(shown()).toEqual({ kind: 'rest', amount: 400 })
})

test('checking and folding leave a bet on the table, and a reset takes it away for good', () => {
  const { seat, shown } = seatWith(2)
  seat.updateChipInfo(chips(2, CHECK))
  seat.updateChipInfo(chips(2, FOLD))
  expect(shown()).toEqual({ kind: 'rest', amount: 2 })
  seat.updateChipInfo(chips(0, RESET))
  expect(shown()).toEqual({ kind: 'empty' })
  seat.updateChipInfo(chips(4, CALL))
  expect(shown()).toEqual({ kind: 'flyIn', amount: 4 })
})

test('the pots change once, when the last bet has arrived', () => {
  const { seats, potsMove } = tableWith(10, 10, 10)
  const bets = seats.map(() => chips(10, ROUND))
  seats.forEach((seat, place) => seat.updateChipInfo(bets[place]!))
  seats[2]?.landed()
  seats[0]?.landed()
  expect(potsMove).not.toHaveBeenCalled()
  seats[1]?.landed()
  expect(potsMove).toHaveBeenCalledTimes(1)
  expect(bets.map(({ chipValue }) => chipValue)).toEqual([0, 0, 0])
  expect(seats.map(({ view }) => view.current.kind)).toEqual(['empty', 'empty', 'empty'])
})

test('a bet whose way is cut short does not hold back the pots', () => {
  const { seats, potsMove } = tableWith(10, 10)
  for (const seat of seats) seat.updateChipInfo(chips(10, ROUND))
  seats[0]?.updateChipInfo(chips(4, CALL))
  seats[1]?.landed()
  expect(potsMove).toHaveBeenCalledTimes(1)
  expect(seats[0]?.view.current).toEqual({ kind: 'flyIn', amount: 4 })
})

test('somebody who sits down does not call back a bet that is on its way to the pot', () => {
  const { seat, shown } = seatWith(10)
  const bet = chips(10, ROUND)
  seat.updateChipInfo(bet)
  bet.chipState = USERJOIN
  seat.updateChipInfo(bet)
  expect(shown().kind).toBe('sweep')
  // The own seat comes first: this place now holds another player.
  seat.updateChipInfo(chips(6, USERJOIN))
  expect(shown()).toEqual({ kind: 'rest', amount: 6 })
})

test('only the river of a hand run twice sends the bets to the lower row', () => {
  const rows = [DealerRoundType.TURN, DealerRoundType.RIVER].flatMap((dealerRound) =>
    [false, true].map((isRit) => {
      const { seat, shown } = seatWith(10)
      seat.updateChipInfo(chips(10, ROUND, { dealerRound, isRit }))
      return shown()
    }),
  )
  expect(rows).toMatchObject([false, false, false, true].map((toSecondRow) => ({ kind: 'sweep', toSecondRow })))
})

test('bets and checks are heard, an empty bet and a fold are not', () => {
  const heard: string[] = []
  const { loadSound } = ports
  ports.loadSound = (fileName) => {
    heard.push(fileName)
    return Promise.resolve(undefined)
  }
  StaticKey.THEME_ENGINE_OBJECT.soundType = 1
  const { seat } = seatWith(0)
  for (const update of [chips(0, CALL), chips(0, FOLD), chips(0, CHECK), chips(2, CALL)]) seat.updateChipInfo(update)
  expect(heard).toEqual(['check_button.mp3', 'player_bet_action.mp3'])
  ports.loadSound = loadSound
  StaticKey.THEME_ENGINE_OBJECT = defaultThemeEngineObject()
})
