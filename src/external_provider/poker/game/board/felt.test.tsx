import { act, render, screen } from '@testing-library/react'
import { BoardUpdate } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import { bettingRoutes } from '#poker/services/table/hand/betting'
import { showdownRoutes } from '#poker/services/table/hand/showdown'
import { boardWith, tableWith } from '#poker/services/table/testing/scene'
import { GameDomDataHandler } from '#poker/services/table/view/GameDomDataHandler'
import { PlayerChips } from '../chips/PlayerChips'
import { SplitPotChip } from '../chips/SplitPotChip'
import { layOutBoard, layOutTable } from '../layout/tableGeometry'
import { BoardDetails } from './BoardDetails'
import { PotChip } from './PotChip'

const PRACTICE = 4

/** Two players have bet 20 each; messages reach the felt on the same way as at a live table. */
function felt({ lobbyId = 1 } = {}) {
  const scene = tableWith(boardWith({ 1: { userId: 5 }, 3: { userId: 6 } }, { lobbyId }))
  const { board, table, take } = scene
  Object.assign(board.boardInfo, { boardName: 'Kestrel', smallBlind: 5, bigBlind: 10, runItTwiceTable: 1 })
  for (const seat of [1, 3]) board.players[seat]!.chipModel.chipValue = 20
  board.potData.chipValue = 40
  const view = new GameDomDataHandler('7', table)
  render(
    <>
      <BoardDetails table={table} />
      <PotChip table={table} />
      <PlayerChips table={table} />
      <SplitPotChip table={table} />
    </>,
  )
  const hear = (action: ToldAction, subject = {}) => act(() => view.updateInitData(board, action, subject))
  return {
    board,
    comeBack: () => act(() => view.updateBoard(board, BoardUpdate.INIT)),
    hear,
    endRound: (message = {}) => {
      const round = {
        dealerRoundName: 'FLOP',
        runItTwice: false,
        potAmount: 40,
        potBetOrder: { 0: '30', 1: '10' },
      } as const
      take(bettingRoutes, { action: 'RoundResponse', dealerCards: 'club_2,club_3,club_4', ...round, ...message })
      hear('RoundResponse')
    },
    win: (handWinResults: string) => {
      take(showdownRoutes, { action: 'WinnerResponse', runItTwice: false, potAmount: 40, handWinResults })
      hear('WinnerResponse')
    },
  }
}

/** In short steps: each motion begins when the one before it has been drawn to its end. */
function pass(ms: number) {
  for (let passed = 0; passed < ms; passed += 50) act(() => jest.advanceTimersByTime(50))
}
const amounts = () => screen.queryAllByText(/^(\$ )?[\d.]+$/).map(({ textContent }) => textContent)

beforeEach(async () => {
  jest.useFakeTimers()
  await StaticKey.languageChangeUpdate()
  Object.assign(StaticKey.GAME_DIMENSION, { width: 375, height: 812 })
  layOutBoard()
  layOutTable({ maxPlayers: 6, gameId: 1 })
})

test('the bets of a street become pots when they have reached the middle', () => {
  const { endRound } = felt()
  expect(amounts()).toEqual(['$ 20', '$ 20'])
  endRound()
  pass(300)
  expect(amounts()).toEqual(['$ 20', '$ 20'])
  pass(100)
  expect(amounts()).toEqual(['$ 30', '$ 10'])
})

test('a pot without chips is not shown', () => {
  const { endRound } = felt()
  endRound({ potBetOrder: { 0: '40', 1: '0' } })
  pass(1000)
  expect(amounts()).toEqual(['$ 40'])
})

test('the winner is paid after the last bets have come in, and the felt is empty before the next hand', () => {
  const { win } = felt()
  win('40,0,3,6,140,Two pair,0')
  pass(400)
  expect(amounts()).toEqual(['$ 40'])
  pass(1000)
  expect(amounts()).toEqual([])
})

test('a table that comes back to the front shows its pots and bets as they stand', () => {
  const { board, comeBack, endRound } = felt()
  endRound()
  pass(1000)
  board.players[1]!.chipModel.chipValue = 6
  board.potData.chipValue = 46
  comeBack()
  expect(amounts()).toEqual(['$ 6', '$ 30', '$ 10'])
  expect(screen.getByText('POT: $ 46')).toBeTruthy()
})

test('where nobody plays for money no amount looks like it', () => {
  felt({ lobbyId: PRACTICE })
  expect([...amounts(), screen.getByText(/POT/).textContent]).toEqual(['20', '20', 'POT: 40'])
})

test('the felt names the table, its blinds and the hand that is played', () => {
  const { board, hear } = felt()
  expect(screen.getByText('(RIT) Kestrel')).toBeTruthy()
  expect(screen.getByText('Blinds: 5/10')).toBeTruthy()
  board.boardInfo.playGroupId = 48213907
  hear('StartGameResponse')
  expect(screen.getByText('48213907')).toBeTruthy()
})

test('the news that a hand is run twice comes with the pots and goes with the winner', () => {
  const { endRound, win } = felt()
  endRound({ runItTwice: true })
  expect(screen.getByText('Run It Twice')).toBeTruthy()
  win('40,0,3,6,140,Two pair,0')
  expect(screen.queryByText('Run It Twice')).toBeNull()
})
