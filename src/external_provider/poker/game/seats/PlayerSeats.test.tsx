import { act, fireEvent, render, screen } from '@testing-library/react'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { BoardUpdate } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction, PlayerPatchStatus, WinningState } from '#poker/core/TableEnums'
import { createTestBoard, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import type { EventEmitter } from '#shared/EventEmitter'
import { PlayerSeats } from './PlayerSeats'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  MultiClickHandler.getInstance().disable()
  jest.useRealTimers()
})

function renderSeats(...scene: Parameters<typeof createTestBoard>) {
  const { table, board, events: heard } = createTestTable(createTestBoard(...scene))
  const actions = { onClickPlayerStats: jest.fn(), showCardUpdate: jest.fn() }
  const view = { table, actions: actions as never, record: { boardId: '7', roomId: 7, lobbyId: 1 } as never }
  const draw = (updateType: string) => <PlayerSeats {...view} players={board.players} updateType={updateType} />
  const { rerender, unmount } = render(draw('1'))
  const bus: EventEmitter = table
  const tell = (name: string, ...values: unknown[]) => act(() => void bus.emit(name, ...values))
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
  const seen = (text: string) => screen.queryAllByText(text).length
  return { board, heard, actions, tell, pass, seen, redraw: () => rerender(draw('2')), unmount }
}

test('several taps on a free seat send one request', () => {
  const { heard, pass } = renderSeats({ 3: { userId: 5 } })
  const seat = screen.getByLabelText('Take seat 2')
  fireEvent.click(seat)
  pass(300)
  fireEvent.click(seat)
  pass(499)
  expect(heard).toEqual([])
  pass(1)
  expect(heard.map(([name, ...values]) => [name, ...values.slice(0, 2)])).toEqual([['takeSeatAction', true, 1]])
})

test('a free seat that was tapped is requested even if the player goes to the lobby immediately', () => {
  const { heard, pass, unmount } = renderSeats({ 3: { userId: 5 } })
  fireEvent.click(screen.getByLabelText('Take seat 2'))
  pass(100)
  unmount()
  pass(1000)
  expect(heard.map(([name]) => name)).toEqual(['takeSeatAction'])
})

test('names of opponents are masked, but not the name of the signed-in player', () => {
  const { seen } = renderSeats({
    0: { ...OWN_PLAYER, userName: 'Ada', seatModel: { isLoggedInUser: true } },
    3: { userId: 5, userName: 'Bertram' },
  })
  expect(['Ada', 'B*****m', 'Bertram'].map(seen)).toEqual([1, 1, 0])
})

test("a winner's stack grows when the win is shown, and is updated by the next hand", () => {
  const { board, tell, pass, seen } = renderSeats({ 3: { userId: 5, tempBetBalance: 40 } })
  const player = board.players[3]!
  player.tempBetBalance = 160
  const won = { seatIndex: 3, show: true, isRit: false, runItTwice: false, winningAmount: 160 }
  tell('winHighlighter_3', [won], WinningState.WINNING)
  pass(800)
  expect(['$ 40', '$ 160'].map(seen)).toEqual([1, 0])
  pass(200)
  expect(['$ 40', '$ 160'].map(seen)).toEqual([0, 1])
  player.tempBetBalance = 158
  tell('updateParticularSeat_3', player)
  expect(seen('$ 158')).toBe(1)
  player.tempBetBalance = 40 // the same as before the win
  tell('updateParticularSeat_3', player)
  expect(seen('$ 40')).toBe(1)
})

test('longer winning amounts use a smaller font', () => {
  const { tell, pass } = renderSeats({ 3: { userId: 5 } })
  const sizes = [282.5, 113_040.5, 11_369_591.5].map((amount) => {
    tell('netWinning_3', [{ show: true, amount, isRit: false, runItTwice: false }])
    pass(1000)
    return Number.parseFloat(getComputedStyle(screen.getByText(`+ $ ${amount}`)).fontSize)
  })
  expect(sizes).toEqual([...new Set(sizes)].sort((one, other) => other - one))
})

test('the stack of a player who wins both boards of a hand run twice grows twice', () => {
  const { board, tell, pass, seen } = renderSeats({ 3: { userId: 5, tempBetBalance: 40 } })
  const won = { seatIndex: 3, show: true, isRit: false, runItTwice: true, winningAmount: 100 }
  board.players[3]!.tempBetBalance = 160
  tell('winHighlighter_3', [won, { ...won, isRit: true, winningAmount: 160 }], WinningState.WINNING)
  pass(1000)
  expect(seen('$ 100')).toBe(1)
  pass(3000)
  expect(seen('$ 160')).toBe(1)
})

test.each([500, 1000])('chips that a winner buys %s ms after the hand are included in the stack', (ms) => {
  const { board, tell, pass, seen } = renderSeats({ 3: { userId: 5, tempBetBalance: 40 } })
  const won = { seatIndex: 3, show: true, isRit: false, runItTwice: true, winningAmount: 100 }
  const player = board.players[3]!
  player.tempBetBalance = 160
  tell('winHighlighter_3', [won, { ...won, isRit: true, winningAmount: 160 }], WinningState.WINNING)
  pass(ms)
  tell('updateParticularSeat_3', { ...player, tempBetBalance: 180 })
  expect(seen('$ 180')).toBe(1)
  pass(3000)
  expect(seen('$ 180')).toBe(1)
})

test('the full stack is shown if the hand ends before the second board was shown', () => {
  const { board, tell, pass, seen } = renderSeats({ 3: { userId: 5, tempBetBalance: 40 } })
  const player = board.players[3]!
  player.tempBetBalance = 160
  const won = { seatIndex: 3, show: true, isRit: false, runItTwice: true, winningAmount: 100 }
  tell('winHighlighter_3', [won, { ...won, isRit: true, winningAmount: 160 }], WinningState.WINNING)
  pass(1000)
  tell('winHighlighter_3', [], WinningState.RESET)
  tell('updateParticularSeat_3', player)
  expect(seen('$ 160')).toBe(1)
})

test('a table that returns to the front shows the seconds left in the time bank', () => {
  const { board, tell, seen } = renderSeats({ 0: { ...OWN_PLAYER, seatModel: { isLoggedInUser: true } } })
  const { timerModel } = board.players[0]!
  board.players[0]!.timerModel = { ...timerModel, extraTime: true, reminingExtraTime: 17 }
  tell('extraTimer_0', { totalTime: 30, timeCounter: 17 })
  expect(seen('17')).toBe(1)
  board.players[0]!.timerModel = { ...timerModel, reminingExtraTime: 11 }
  tell('boardUpdate', board, BoardUpdate.INIT)
  expect(['17', '11'].map(seen)).toEqual([0, 1])
})

test('the last action of a player is shown until their next turn, and again after the table is redrawn', () => {
  const { board, tell, seen, redraw } = renderSeats({ 3: { userId: 5 } })
  const call = { ...board.players[3]!.chipModel, chipAction: ChipAction.CALL }
  tell('playerActionStatus_3', call)
  expect(seen('Call')).toBe(1)
  tell('timerUpdate_3', { totalTime: 15, timeCounter: 15 })
  expect(['Call', '15'].map(seen)).toEqual([0, 1])
  tell('timerUpdate_3', { totalTime: 15, timeCounter: 14 })
  expect(seen('14')).toBe(1)
  board.players[3]!.chipModel = call
  tell('boardUpdate', board, BoardUpdate.INIT)
  redraw()
  expect(['Call', '14'].map(seen)).toEqual([1, 0])
})

test('a table that returns to the front shows the current turn timer immediately', () => {
  const { board, tell, seen } = renderSeats({ 3: { userId: 5 }, 4: { userId: 6 } })
  tell('timerUpdate_3', { totalTime: 15, timeCounter: 14 })
  const { timerModel } = board.players[4]!
  board.players[4]!.timerModel = { ...timerModel, totalTimerValue: 15, timeCounter: 9 }
  tell('boardUpdate', board, BoardUpdate.INIT)
  expect(['14', '9'].map(seen)).toEqual([0, 1])
})

test('the last action of a player is not shown at another seat when the seats rotate', () => {
  const { board, tell, seen } = renderSeats({ 3: { userId: 5 }, 4: { userId: 6 } })
  tell('playerActionStatus_3', { chipAction: ChipAction.RAISE })
  expect(seen('Raise')).toBe(1)
  tell('updateParticularSeat_3', board.players[4])
  expect(seen('Raise')).toBe(0)
})

test('a chat bubble disappears two seconds after the latest message', () => {
  const { tell, pass, seen } = renderSeats({ 3: { userId: 5 } })
  tell('chatUpdate_3', { message: 'Hello', chatBubble: true })
  pass(1500)
  tell('chatUpdate_3', { message: 'Nice hand', chatBubble: true })
  pass(1900)
  expect(['Hello', 'Nice hand'].map(seen)).toEqual([0, 1])
  pass(100)
  expect(seen('Nice hand')).toBe(0)
})

test.each([
  [PlayerPatchStatus.EXTRATIME, 'Extra Time'],
  [PlayerPatchStatus.DISCONNECTION, 'Disconnect'],
  [PlayerPatchStatus.DISCONNECTTIMER, 'Disconnect Time'],
  [PlayerPatchStatus.REBUYTIMER, 'Rebuy Timer'],
])('the player status %p is shown as "%s" until it changes', (status, text) => {
  const { tell, seen } = renderSeats({ 3: { userId: 5 } })
  tell('playerPatchInfo_3', status)
  expect(seen(text)).toBe(1)
  tell('playerPatchInfo_3', PlayerPatchStatus.RESET)
  expect(seen(text)).toBe(0)
})

test('the hand strength meter lights more segments for a stronger hand, and a tap opens the hand rankings', () => {
  const { tell } = renderSeats({ 0: { ...OWN_PLAYER, seatModel: { isLoggedInUser: true } } })
  const asked = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('showGameCommonPopup', asked)
  const litFor = (handStrength: string) => {
    tell('HandStrengthEmitter', { show: true, handStrength })
    const bar = screen.getByText(handStrength).parentElement!.nextElementSibling!
    return [...bar.children].filter((segment) => getComputedStyle(segment).opacity === '1').length
  }
  expect(['High card', 'Two pair', 'Royal Flush', 'Nothing known'].map(litFor)).toEqual([1, 3, 10, 0])
  fireEvent.click(screen.getByText('Nothing known'))
  expect(asked).toHaveBeenCalledWith(StaticKey.GAME_POPUP_TYPE.SHOW_HAND_RANKINGS, { status: true })
  StaticKey.GLOBAL_EMITTER.off('showGameCommonPopup', asked)
  tell('HandStrengthEmitter', { show: false, handStrength: 'Flush' })
  expect(screen.queryByText('Flush')).toBeNull()
})

test('a bounty is shown for 3.6 seconds, and a bounty of 0 is not shown', () => {
  const { tell, pass } = renderSeats({ 3: { userId: 5 } })
  tell('bountyResult_3', 0)
  expect(screen.queryByText(/BOUNTY/)).toBeNull()
  tell('bountyResult_3', 12.5)
  expect(screen.getByText(/\+ \$ 12\.5/)).toBeTruthy()
  pass(3599)
  expect(screen.queryByText(/BOUNTY/)).toBeTruthy()
  pass(1)
  expect(screen.queryByText(/BOUNTY/)).toBeNull()
})
