import { act, fireEvent, render, screen } from '@testing-library/react'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { BoardUpdate } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction, PlayerPatchStatus, WinningState } from '#poker/core/TableEnums'
import { createTestBoard, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { SoundManager } from '#poker/services/table/SoundManager'
import type { EventEmitter } from '#shared/EventEmitter'
import { PlayerSeats } from './PlayerSeats'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  MultiClickHandler.getInstance().disable()
  jest.useRealTimers()
})

function renderSeats(...scene: Parameters<typeof createTestBoard>) {
  const { table, board, events } = createTestTable(createTestBoard(...scene))
  const actions = { onClickPlayerStats: jest.fn(), showCardUpdate: jest.fn() }
  const view = { table, actions: actions as never, record: { boardId: '7', roomId: 7, lobbyId: 1 } as never }
  const draw = (updateType: string) => <PlayerSeats {...view} players={board.players} updateType={updateType} />
  const { rerender, unmount } = render(draw('1'))
  const bus: EventEmitter = table
  const emitEvent = (name: string, ...values: unknown[]) => act(() => void bus.emit(name, ...values))
  const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
  const countText = (text: string) => screen.queryAllByText(text).length
  return {
    board,
    events,
    actions,
    emitEvent,
    advanceTime,
    countText,
    redraw: () => rerender(draw('2')),
    unmount,
  }
}

test('several taps on a free seat send one request', () => {
  const { events, advanceTime } = renderSeats({ 3: { userId: 5 } })
  const seat = screen.getByLabelText('Take seat 2')
  fireEvent.click(seat)
  advanceTime(300)
  fireEvent.click(seat)
  advanceTime(499)
  expect(events).toEqual([])
  advanceTime(1)
  expect(events.map(([name, ...values]) => [name, ...values.slice(0, 2)])).toEqual([['takeSeatAction', true, 1]])
})

test('a free seat that was tapped is requested even if the player goes to the lobby immediately', () => {
  const { events, advanceTime, unmount } = renderSeats({ 3: { userId: 5 } })
  fireEvent.click(screen.getByLabelText('Take seat 2'))
  advanceTime(100)
  unmount()
  advanceTime(1000)
  expect(events.map(([name]) => name)).toEqual(['takeSeatAction'])
})

test('names of opponents are masked, but not the name of the signed-in player', () => {
  const { countText } = renderSeats({
    0: { ...OWN_PLAYER, userName: 'Ada', seatModel: { isLoggedInUser: true } },
    3: { userId: 5, userName: 'Bertram' },
  })
  expect(['Ada', 'B*****m', 'Bertram'].map(countText)).toEqual([1, 1, 0])
})

test("a winner's stack grows when the win is shown, and is updated by the next hand", () => {
  const { board, emitEvent, advanceTime, countText } = renderSeats({ 3: { userId: 5, tempBetBalance: 40 } })
  const player = board.players[3]!
  player.tempBetBalance = 160
  const result = { seatIndex: 3, show: true, isRit: false, runItTwice: false, winningAmount: 160 }
  emitEvent('winHighlighter_3', [result], WinningState.WINNING)
  advanceTime(800)
  expect(['$ 40', '$ 160'].map(countText)).toEqual([1, 0])
  advanceTime(200)
  expect(['$ 40', '$ 160'].map(countText)).toEqual([0, 1])
  player.tempBetBalance = 158
  emitEvent('updateParticularSeat_3', player)
  expect(countText('$ 158')).toBe(1)
  player.tempBetBalance = 40 // the same as before the win
  emitEvent('updateParticularSeat_3', player)
  expect(countText('$ 40')).toBe(1)
})

test('longer winning amounts use a smaller font', () => {
  const { emitEvent, advanceTime } = renderSeats({ 3: { userId: 5 } })
  const sizes = [282.5, 113_040.5, 11_369_591.5].map((amount) => {
    emitEvent('netWinning_3', [{ show: true, amount, isRit: false, runItTwice: false }])
    advanceTime(1000)
    return Number.parseFloat(getComputedStyle(screen.getByText(`+ $ ${amount}`)).fontSize)
  })
  expect(sizes).toEqual([...new Set(sizes)].sort((a, b) => b - a))
})

test('the stack of a player who wins both boards of a hand run twice grows twice', () => {
  const { board, emitEvent, advanceTime, countText } = renderSeats({ 3: { userId: 5, tempBetBalance: 40 } })
  const result = { seatIndex: 3, show: true, isRit: false, runItTwice: true, winningAmount: 100 }
  board.players[3]!.tempBetBalance = 160
  emitEvent('winHighlighter_3', [result, { ...result, isRit: true, winningAmount: 160 }], WinningState.WINNING)
  advanceTime(1000)
  expect(countText('$ 100')).toBe(1)
  advanceTime(3000)
  expect(countText('$ 160')).toBe(1)
})

test.each([500, 1000])('chips that a winner buys %s ms after the hand are included in the stack', (ms) => {
  const { board, emitEvent, advanceTime, countText } = renderSeats({ 3: { userId: 5, tempBetBalance: 40 } })
  const result = { seatIndex: 3, show: true, isRit: false, runItTwice: true, winningAmount: 100 }
  const player = board.players[3]!
  player.tempBetBalance = 160
  emitEvent('winHighlighter_3', [result, { ...result, isRit: true, winningAmount: 160 }], WinningState.WINNING)
  advanceTime(ms)
  emitEvent('updateParticularSeat_3', { ...player, tempBetBalance: 180 })
  expect(countText('$ 180')).toBe(1)
  advanceTime(3000)
  expect(countText('$ 180')).toBe(1)
})

test('the full stack is shown if the hand ends before the second board was shown', () => {
  const { board, emitEvent, advanceTime, countText } = renderSeats({ 3: { userId: 5, tempBetBalance: 40 } })
  const player = board.players[3]!
  player.tempBetBalance = 160
  const result = { seatIndex: 3, show: true, isRit: false, runItTwice: true, winningAmount: 100 }
  emitEvent('winHighlighter_3', [result, { ...result, isRit: true, winningAmount: 160 }], WinningState.WINNING)
  advanceTime(1000)
  emitEvent('winHighlighter_3', [], WinningState.RESET)
  emitEvent('updateParticularSeat_3', player)
  expect(countText('$ 160')).toBe(1)
})

test('a table that becomes visible again shows the seconds left in the time bank', () => {
  const { board, emitEvent, countText } = renderSeats({ 0: { ...OWN_PLAYER, seatModel: { isLoggedInUser: true } } })
  const { timerModel } = board.players[0]!
  board.players[0]!.timerModel = { ...timerModel, extraTime: true, reminingExtraTime: 17 }
  emitEvent('extraTimer_0', { totalTime: 30, timeCounter: 17 })
  expect(countText('17')).toBe(1)
  board.players[0]!.timerModel = { ...timerModel, reminingExtraTime: 11 }
  emitEvent('boardUpdate', board, BoardUpdate.INIT)
  expect(['17', '11'].map(countText)).toEqual([0, 1])
})

test('the last action of a player is shown until their next turn, and again after the table is redrawn', () => {
  const { board, emitEvent, countText, redraw } = renderSeats({ 3: { userId: 5 } })
  const call = { ...board.players[3]!.chipModel, chipAction: ChipAction.CALL }
  emitEvent('playerActionStatus_3', call)
  expect(countText('Call')).toBe(1)
  emitEvent('timerUpdate_3', { totalTime: 15, timeCounter: 15 })
  expect(['Call', '15'].map(countText)).toEqual([0, 1])
  emitEvent('timerUpdate_3', { totalTime: 15, timeCounter: 14 })
  expect(countText('14')).toBe(1)
  board.players[3]!.chipModel = call
  emitEvent('boardUpdate', board, BoardUpdate.INIT)
  redraw()
  expect(['Call', '14'].map(countText)).toEqual([1, 0])
})

test('a table that becomes visible again shows the current turn timer immediately', () => {
  const { board, emitEvent, countText } = renderSeats({ 3: { userId: 5 }, 4: { userId: 6 } })
  emitEvent('timerUpdate_3', { totalTime: 15, timeCounter: 14 })
  const { timerModel } = board.players[4]!
  board.players[4]!.timerModel = { ...timerModel, totalTimerValue: 15, timeCounter: 9 }
  emitEvent('boardUpdate', board, BoardUpdate.INIT)
  expect(['14', '9'].map(countText)).toEqual([0, 1])
})

test('the last action of a player is not shown at another seat when the seats rotate', () => {
  const { board, emitEvent, countText } = renderSeats({ 3: { userId: 5 }, 4: { userId: 6 } })
  emitEvent('playerActionStatus_3', { chipAction: ChipAction.RAISE })
  expect(countText('Raise')).toBe(1)
  emitEvent('updateParticularSeat_3', board.players[4])
  expect(countText('Raise')).toBe(0)
})

test('a chat bubble disappears two seconds after the latest message', () => {
  const { emitEvent, advanceTime, countText } = renderSeats({ 3: { userId: 5 } })
  emitEvent('chatUpdate_3', { message: 'Hello', chatBubble: true })
  advanceTime(1500)
  emitEvent('chatUpdate_3', { message: 'Nice hand', chatBubble: true })
  advanceTime(1900)
  expect(['Hello', 'Nice hand'].map(countText)).toEqual([0, 1])
  advanceTime(100)
  expect(countText('Nice hand')).toBe(0)
})

test.each([
  [PlayerPatchStatus.EXTRATIME, 'Extra Time'],
  [PlayerPatchStatus.DISCONNECTION, 'Disconnect'],
  [PlayerPatchStatus.DISCONNECTTIMER, 'Disconnect Time'],
  [PlayerPatchStatus.REBUYTIMER, 'Rebuy Timer'],
])('the player status %p is shown as "%s" until it changes', (status, text) => {
  const { emitEvent, countText } = renderSeats({ 3: { userId: 5 } })
  emitEvent('playerPatchInfo_3', status)
  expect(countText(text)).toBe(1)
  emitEvent('playerPatchInfo_3', PlayerPatchStatus.RESET)
  expect(countText(text)).toBe(0)
})

test('the hand strength meter lights more segments for a stronger hand, and a tap opens the hand rankings', () => {
  const { emitEvent } = renderSeats({ 0: { ...OWN_PLAYER, seatModel: { isLoggedInUser: true } } })
  const onPopupRequest = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('showGameCommonPopup', onPopupRequest)
  const countLitSegments = (handStrength: string) => {
    emitEvent('HandStrengthEmitter', { show: true, handStrength })
    const bar = screen.getByText(handStrength).parentElement!.nextElementSibling!
    return [...bar.children].filter((segment) => getComputedStyle(segment).opacity === '1').length
  }
  expect(['High card', 'Two pair', 'Royal Flush', 'Nothing known'].map(countLitSegments)).toEqual([1, 3, 10, 0])
  fireEvent.click(screen.getByText('Nothing known'))
  expect(onPopupRequest).toHaveBeenCalledWith(StaticKey.GAME_POPUP_TYPE.SHOW_HAND_RANKINGS, { status: true })
  StaticKey.GLOBAL_EMITTER.off('showGameCommonPopup', onPopupRequest)
  emitEvent('HandStrengthEmitter', { show: false, handStrength: 'Flush' })
  expect(screen.queryByText('Flush')).toBeNull()
})

test('a bounty is shown for 3.6 seconds, and a bounty of 0 is not shown', () => {
  const { emitEvent, advanceTime } = renderSeats({ 3: { userId: 5 } })
  emitEvent('bountyResult_3', 0)
  expect(screen.queryByText(/BOUNTY/)).toBeNull()
  emitEvent('bountyResult_3', 12.5)
  expect(screen.getByText(/\+ \$ 12\.5/)).toBeTruthy()
  advanceTime(3599)
  expect(screen.queryByText(/BOUNTY/)).toBeTruthy()
  advanceTime(1)
  expect(screen.queryByText(/BOUNTY/)).toBeNull()
})

test('the warning sound plays once for each of the last seconds, even if an event repeats one of them', () => {
  const playSound = jest.spyOn(SoundManager.getInstance(), 'playSound').mockReturnValue()
  const { emitEvent } = renderSeats({ 0: { ...OWN_PLAYER, seatModel: { isLoggedInUser: true } } })
  for (const timeCounter of [6, 5, 5, 4]) emitEvent('timerUpdate_0', { totalTime: 20, timeCounter })
  expect(playSound.mock.calls).toEqual([['last_moment'], ['last_moment']])
  playSound.mockRestore()
})
