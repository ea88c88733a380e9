import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipState, DealerRoundType } from '#poker/core/TableEnums'
import { createDefaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { createChipModel, type ChipModel } from '#poker/services/table/board/chipModel'
import { deviceServices } from '#poker/services/table/deviceServices'
import type { TableEventEmitter } from '#poker/services/table/TableEvents'
import { EventEmitter } from '#shared/EventEmitter'
import { BetSweep } from './BetSweep'
import { PlayerChipController } from './PlayerChipController'

const createChips = (chipValue: number, chipState = ChipState.INIT, overrides: Partial<ChipModel> = {}): ChipModel => ({
  ...createChipModel(chipValue),
  chipState,
  ...overrides,
})
const { CALL, RAISE, CHECK, FOLD, ROUND, RESET, USERJOIN } = ChipState

/** Creates a table with these bets in front of its seats. */
function createTable(...bets: number[]) {
  const table: TableEventEmitter = new EventEmitter()
  const onBetsArrived = jest.fn()
  table.on(PokerEventNames.START_WINNING_CHIP_ANIMATION, onBetsArrived)
  const sweep = new BetSweep(table)
  return { onBetsArrived, seats: bets.map((bet) => new PlayerChipController(createChips(bet), sweep)) }
}
function createSeat(bet: number) {
  const seat = new PlayerChipController(createChips(bet), new BetSweep(new EventEmitter()))
  return { seat, shown: () => seat.view.current }
}

test('a bet flies in, and a raise shows the old amount until the new chips have arrived', () => {
  const { seat, shown } = createSeat(0)
  expect(shown()).toEqual({ kind: 'empty' })
  seat.updateChipInfo(createChips(50, RAISE))
  expect(shown()).toEqual({ kind: 'flyIn', amount: 50 })
  seat.onMotionEnd()
  expect(shown()).toEqual({ kind: 'rest', amount: 50 })
  seat.updateChipInfo(createChips(150, RAISE))
  expect(shown()).toEqual({ kind: 'grow', from: 50, amount: 150 })
  seat.updateChipInfo(createChips(400, RAISE))
  expect(shown()).toEqual({ kind: 'grow', from: 50, amount: 400 })
  seat.onMotionEnd()
  expect(shown()).toEqual({ kind: 'rest', amount: 400 })
})

test('a bet stays on the table after a check or a fold and is removed by a reset', () => {
  const { seat, shown } = createSeat(2)
  seat.updateChipInfo(createChips(2, CHECK))
  seat.updateChipInfo(createChips(2, FOLD))
  expect(shown()).toEqual({ kind: 'rest', amount: 2 })
  seat.updateChipInfo(createChips(0, RESET))
  expect(shown()).toEqual({ kind: 'empty' })
  seat.updateChipInfo(createChips(4, CALL))
  expect(shown()).toEqual({ kind: 'flyIn', amount: 4 })
})

test('the pots change once, when the last bet has arrived', () => {
  const { seats, onBetsArrived } = createTable(10, 10, 10)
  const bets = seats.map(() => createChips(10, ROUND))
  seats.forEach((seat, index) => seat.updateChipInfo(bets[index]!))
  seats[2]?.onMotionEnd()
  seats[0]?.onMotionEnd()
  expect(onBetsArrived).not.toHaveBeenCalled()
  seats[1]?.onMotionEnd()
  expect(onBetsArrived).toHaveBeenCalledTimes(1)
  expect(bets.map(({ chipValue }) => chipValue)).toEqual([0, 0, 0])
  expect(seats.map(({ view }) => view.current.kind)).toEqual(['empty', 'empty', 'empty'])
})

test('a bet whose animation is interrupted does not delay the pots', () => {
  const { seats, onBetsArrived } = createTable(10, 10)
  for (const seat of seats) seat.updateChipInfo(createChips(10, ROUND))
  seats[0]?.updateChipInfo(createChips(4, CALL))
  seats[1]?.onMotionEnd()
  expect(onBetsArrived).toHaveBeenCalledTimes(1)
  expect(seats[0]?.view.current).toEqual({ kind: 'flyIn', amount: 4 })
})

test('a player who sits down does not stop a bet that is moving to the pot', () => {
  const { seat, shown } = createSeat(10)
  const bet = createChips(10, ROUND)
  seat.updateChipInfo(bet)
  bet.chipState = USERJOIN
  seat.updateChipInfo(bet)
  expect(shown().kind).toBe('sweep')
  // Simulate reordered seats: the player's seat is now the first, so this index belongs to another player.
  seat.updateChipInfo(createChips(6, USERJOIN))
  expect(shown()).toEqual({ kind: 'rest', amount: 6 })
})

test('bets move to the shifted pots only on the river of a hand run twice', () => {
  const rows = [DealerRoundType.TURN, DealerRoundType.RIVER].flatMap((dealerRound) =>
    [false, true].map((isRit) => {
      const { seat, shown } = createSeat(10)
      seat.updateChipInfo(createChips(10, ROUND, { dealerRound, isRit }))
      return shown()
    }),
  )
  expect(rows).toMatchObject([false, false, false, true].map((toShiftedPots) => ({ kind: 'sweep', toShiftedPots })))
})

test('bets and checks play a sound, empty bets and folds do not', () => {
  const playedFiles: string[] = []
  const { loadSound } = deviceServices
  deviceServices.loadSound = (fileName) => {
    playedFiles.push(fileName)
    return Promise.resolve(undefined)
  }
  StaticKey.THEME_ENGINE_OBJECT.soundType = 1
  const { seat } = createSeat(0)
  for (const update of [createChips(0, CALL), createChips(0, FOLD), createChips(0, CHECK), createChips(2, CALL)])
    seat.updateChipInfo(update)
  expect(playedFiles).toEqual(['check_button.mp3', 'player_bet_action.mp3'])
  deviceServices.loadSound = loadSound
  StaticKey.THEME_ENGINE_OBJECT = createDefaultThemeEngineObject()
})
