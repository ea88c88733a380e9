import { act, render, screen } from '@testing-library/react'
import { BoardUpdate } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import { bettingRoutes } from '#poker/services/table/hand/betting'
import { showdownRoutes } from '#poker/services/table/hand/showdown'
import { createTestBoard, createTestTable } from '#poker/services/table/testing/scene'
import { GameDomDataHandler } from '#poker/services/table/view/GameDomDataHandler'
import { PlayerChips } from '../chips/PlayerChips'
import { SplitPotChip } from '../chips/SplitPotChip'
import { layOutBoard, layOutTable } from '../layout/tableGeometry'
import { BoardDetails } from './BoardDetails'
import { PotChip } from './PotChip'

const PRACTICE = 4

/** Renders a felt with two bets of 20. Messages are handled the same way as at a live table. */
function renderFelt({ lobbyId = 1 } = {}) {
  const scene = createTestTable(createTestBoard({ 1: { userId: 5 }, 3: { userId: 6 } }, { lobbyId }))
  const { board, table, handleMessage } = scene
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
  const updateView = (action: ViewUpdateName, subject = {}) => act(() => view.updateInitData(board, action, subject))
  return {
    board,
    returnToTable: () => act(() => view.updateBoard(board, BoardUpdate.INIT)),
    updateView,
    endRound: (message = {}) => {
      const round = {
        dealerRoundName: 'FLOP',
        runItTwice: false,
        potAmount: 40,
        potBetOrder: { 0: '30', 1: '10' },
      } as const
      handleMessage(bettingRoutes, {
        action: 'RoundResponse',
        dealerCards: 'club_2,club_3,club_4',
        ...round,
        ...message,
      })
      updateView('RoundResponse')
    },
    win: (handWinResults: string) => {
      handleMessage(showdownRoutes, { action: 'WinnerResponse', runItTwice: false, potAmount: 40, handWinResults })
      updateView('WinnerResponse')
    },
  }
}

/** Advances the time in small steps, because each animation starts only after the previous one has ended. */
function advanceTime(ms: number) {
  for (let elapsed = 0; elapsed < ms; elapsed += 50) act(() => jest.advanceTimersByTime(50))
}
const getShownAmounts = () => screen.queryAllByText(/^(\$ )?[\d.]+$/).map(({ textContent }) => textContent)

beforeEach(async () => {
  jest.useFakeTimers()
  await StaticKey.languageChangeUpdate()
  Object.assign(StaticKey.GAME_DIMENSION, { width: 375, height: 812 })
  layOutBoard()
  layOutTable({ maxPlayers: 6, gameId: 1 })
})

test('bets turn into pots when they reach the middle of the table', () => {
  const { endRound } = renderFelt()
  expect(getShownAmounts()).toEqual(['$ 20', '$ 20'])
  endRound()
  advanceTime(300)
  expect(getShownAmounts()).toEqual(['$ 20', '$ 20'])
  advanceTime(100)
  expect(getShownAmounts()).toEqual(['$ 30', '$ 10'])
})

test('an empty pot is not shown', () => {
  const { endRound } = renderFelt()
  endRound({ potBetOrder: { 0: '40', 1: '0' } })
  advanceTime(1000)
  expect(getShownAmounts()).toEqual(['$ 40'])
})

test('the winner is paid after the last bets are collected, which leaves the felt empty', () => {
  const { win } = renderFelt()
  win('40,0,3,6,140,Two pair,0')
  advanceTime(400)
  expect(getShownAmounts()).toEqual(['$ 40'])
  advanceTime(1000)
  expect(getShownAmounts()).toEqual([])
})

test('the felt shows the current pots and bets when the player returns to the table', () => {
  const { board, returnToTable, endRound } = renderFelt()
  endRound()
  advanceTime(1000)
  board.players[1]!.chipModel.chipValue = 6
  board.potData.chipValue = 46
  returnToTable()
  expect(getShownAmounts()).toEqual(['$ 6', '$ 30', '$ 10'])
  expect(screen.getByText('POT: $ 46')).toBeTruthy()
})

test('amounts have no currency sign at play-money tables', () => {
  renderFelt({ lobbyId: PRACTICE })
  expect([...getShownAmounts(), screen.getByText(/POT/).textContent]).toEqual(['20', '20', 'POT: 40'])
})

test('the felt shows the table name, the blinds and the hand number', () => {
  const { board, updateView } = renderFelt()
  expect(screen.getByText('(RIT) Kestrel')).toBeTruthy()
  expect(screen.getByText('Blinds: 5/10')).toBeTruthy()
  board.boardInfo.playGroupId = 48213907
  updateView('StartGameResponse')
  expect(screen.getByText('48213907')).toBeTruthy()
})

test('the "Run It Twice" banner appears with the pots and disappears when the hand is won', () => {
  const { endRound, win } = renderFelt()
  endRound({ runItTwice: true })
  expect(screen.getByText('Run It Twice')).toBeTruthy()
  win('40,0,3,6,140,Two pair,0')
  expect(screen.queryByText('Run It Twice')).toBeNull()
})
