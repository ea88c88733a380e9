import { act, render, screen } from '@testing-library/react'
import { BoardUpdate } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { generateUpdatedBoardCards } from '#poker/services/table/boardCards'
import { showdownRoutes } from '#poker/services/table/hand/showdown'
import { generatePlayerCards } from '#poker/services/table/players'
import { createTestBoard, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { GameDomDataHandler } from '#poker/services/table/view/GameDomDataHandler'
import { layOutBoard, layOutTable } from '../layout/tableGeometry'
import { Board } from './Board'

function setScreenSize(width: number, height: number) {
  Object.assign(StaticKey.GAME_DIMENSION, { width, height })
  StaticKey.SCREEN_DIMENSION = { x: 0, y: 0, width, height }
  StaticKey.ORIENTATION_TYPE = width > height ? 'l' : 'p'
}

beforeEach(async () => {
  jest.useFakeTimers()
  await StaticKey.languageChangeUpdate()
  setScreenSize(375, 812)
  layOutBoard()
  layOutTable({ maxPlayers: 6, gameId: 1 })
})

test('the board still shows the winning hand when the phone is rotated at the showdown', async () => {
  const { board, table, handleMessage } = createTestTable(createTestBoard({ 0: OWN_PLAYER, 3: { userId: 5 } }))
  board.players[3]!.playerCardModel = generatePlayerCards('heart_4,heart_9')
  const view = new GameDomDataHandler('7', table)
  const record = { boardId: '7', lobbyId: 1, maxPlayers: 6, gameId: 1 } as never
  render(<Board table={table} record={record} actions={{} as never} />)
  await act(async () => view.updateBoard(board, BoardUpdate.INIT))
  handleMessage(showdownRoutes, {
    action: 'WinnerResponse',
    winType: 1,
    runItTwice: false,
    potAmount: 90,
    dealerCards: 'heart_13,spade_14,club_7,diamond_12,club_2',
    handWinResults: '90,0,3,5,140,Two pair,0',
    gameProfit: { 3: 50 },
  } as never)
  act(() => view.updateInitData(board, 'WinnerResponse'))
  act(() => jest.advanceTimersByTime(1500))

  const getAmountTop = () => screen.getByText('+ $ 50').parentElement!.style.top
  const portraitTop = getAmountTop()
  setScreenSize(812, 375)
  act(() => {
    layOutBoard()
    StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.LAYOUT_UPDATE, true)
  })
  expect(getAmountTop()).not.toBe(portraitTop)
  expect(screen.getByText('Two pair')).toBeTruthy()
})

test('the board labels face-up cards for screen readers, but not face-down cards', async () => {
  const { board, table } = createTestTable(
    createTestBoard({ 0: { ...OWN_PLAYER, seatModel: { isLoggedInUser: true } }, 3: { userId: 5 } }),
  )
  board.players[0]!.playerCardModel = generatePlayerCards('heart_11,spade_14')
  board.players[3]!.playerCardModel = generatePlayerCards('back_card,back_card')
  board.boardCardsInfo.boardCards = generateUpdatedBoardCards(false, {
    dealerRoundName: 'FLOP',
    dealerCards: 'diamond_1,club_10,heart_2',
  })
  const view = new GameDomDataHandler('7', table)
  const record = { boardId: '7', lobbyId: 1, maxPlayers: 6, gameId: 1 } as never
  render(<Board table={table} record={record} actions={{} as never} />)
  await act(async () => view.updateBoard(board, BoardUpdate.INIT))
  const labels = [...document.querySelectorAll('[aria-label]')].map((element) => element.getAttribute('aria-label'))
  expect(labels.filter((name) => / of |card/i.test(name!))).toEqual([
    'ace of diamonds',
    '10 of clubs',
    '2 of hearts',
    'Show card 1, jack of hearts',
    'Show card 2, ace of spades',
  ])
})

test('all cards are visible in a variant that the app does not know', async () => {
  const { board, table } = createTestTable(
    createTestBoard({ 0: { ...OWN_PLAYER, seatModel: { isLoggedInUser: true } } }),
  )
  board.players[0]!.playerCardModel = generatePlayerCards('club_2,club_3,club_4,club_5,club_6,club_7,club_8')
  const record = { boardId: '7', lobbyId: 1, maxPlayers: 6, gameId: 99 } as never
  render(<Board table={table} record={record} actions={{} as never} />)
  await act(async () => new GameDomDataHandler('7', table).updateBoard(board, BoardUpdate.INIT))
  const cards = screen.getAllByRole('button', { name: /^Show card/ })
  expect(new Set(cards.map(({ parentElement }) => parentElement!.style.left)).size).toBe(7)
})
