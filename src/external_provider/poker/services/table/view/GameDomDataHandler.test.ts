import { BoardUpdate, PlayerCardState, SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipState, PlayerPatchStatus } from '#poker/core/TableEnums'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import { generateUpdatedBoardCards } from '../boardCards'
import type { BoardCardModel } from '../board/cardModels'
import { generatePlayerCards } from '../players'
import { SoundManager, SoundType } from '../SoundManager'
import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { GameDomDataHandler } from './GameDomDataHandler'

afterEach(() => void jest.useRealTimers())

/** Creates a table with the signed-in player at seat 5, first in `players`, and an opponent at seat 2. */
function createScene(lobbyId = 1) {
  const board = createTestBoard({ 5: OWN_PLAYER, 2: { userId: 5 } }, { lobbyId })
  board.players = [...board.players.slice(5), ...board.players.slice(0, 5)]
  const scene = createTestTable(board)
  const view = new GameDomDataHandler('7', scene.table)
  /** Emits the events for a change and returns their names. */
  const updateViews = (action: ViewUpdateName, subject?: object) => {
    scene.events.length = 0
    view.updateInitData(board, action, subject)
    return scene.events.map(([name]) => name)
  }
  const ownPlayer = board.players[0]!
  const opponent = board.players[3]!
  return { ...scene, view, updateViews, ownPlayer, opponent }
}

const range = (end: number, start = 0) => Array.from({ length: end - start + 1 }, (_, index) => start + index)
const eventNamesOfAllSeats = (name: string) => range(5).map((index) => `${name}_${index}`)

const createBoardCards = (dealerRoundName: string, firstBoard: string, fields = {}) =>
  generateUpdatedBoardCards('dealerCardsRit' in fields, { dealerRoundName, dealerCards: firstBoard, ...fields })

const FIRST = 'club_2,club_3,club_4,club_5,club_6'
const SECOND = 'club_2,club_3,club_4,heart_5,heart_6'

test('a betting action only updates its own seat: first the chips, then name and stack, then the label', () => {
  const { updateViews, events, opponent } = createScene()
  opponent.seatModel.isFolded = true
  const names = updateViews('UserButtonActionResponse', { userId: 5, tableIndex: '2' })
  expect(names.slice(0, 4)).toEqual([
    'chipUpdate_3',
    'onPlayerDetailsUpdate_3',
    'onPlayerSeatDetailsUpdate_3',
    'playerActionStatus_3',
  ])
  expect(names.slice(-2)).toEqual(['mainPotUpdate', 'updatePlayerCard_3'])
  expect(events[0]).toEqual(['chipUpdate_3', opponent.chipModel])
})

test('a betting action at an unknown seat updates no seat', () => {
  const names = createScene().updateViews('UserButtonActionResponse', { userId: 5, tableIndex: 9 })
  expect(names.filter((name) => !/^(timerUpdate|playerPatchInfo|mainPotUpdate)/.test(name))).toEqual([])
})

test('on a new street, the cards are dealt before the bets move to the pot', () => {
  const { board, updateViews, events, ownPlayer, opponent } = createScene()
  ownPlayer.chipModel.chipValue = opponent.chipModel.chipValue = 20
  board.boardCardsInfo.boardCards = createBoardCards('TURN', 'club_2,club_3,club_4,club_5')
  expect(updateViews('RoundResponse')).toEqual([
    'boardCard_4',
    'chipUpdate_0',
    'chipUpdate_3',
    ...eventNamesOfAllSeats('playerActionStatus'),
    ...range(5).flatMap((index) => [`timerUpdate_${index}`, `playerPatchInfo_${index}`]),
    'mainPotUpdate',
    'splitPotUpdate',
  ])
  expect(events[1]).toEqual(['chipUpdate_0', ownPlayer.chipModel, 2])
})

test.each<[string, BoardCardModel[], number[]]>([
  ['the flop', createBoardCards('FLOP', 'club_2,club_3,club_4'), [1, 2, 3]],
  ['the river', createBoardCards('RIVER', FIRST), [5]],
  [
    'the river of a hand run twice',
    createBoardCards('RIVER', FIRST, { dealerCardsRit: SECOND, showCardSize: 2 }),
    [5, 6, 7, 8, 9, 10],
  ],
])('%s emits an event for each new board card', (_street, boardCards, slots) => {
  const { board, updateViews } = createScene()
  board.boardCardsInfo.boardCards = boardCards
  expect(updateViews('RoundResponse').filter((name) => name.startsWith('boardCard_'))).toEqual(
    slots.map((slot) => `boardCard_${slot}`),
  )
})

/** Creates a hand that is run twice. The last two cards of each board win. */
function createRunTwiceHand() {
  jest.useFakeTimers()
  const scene = createScene()
  const won = { dealerWinCards: 'club_5,club_6', dealerWinCardsRit: 'heart_5,heart_6' }
  const cards = createBoardCards('', FIRST, { dealerCardsRit: SECOND, showCardSize: 2, ...won })
  scene.board.boardCardsInfo = { boardCards: cards, runItTwice: true, isWin: true }
  const getHighlightedSlots = () => cards.filter(({ disable }) => !disable).map(({ cardIndex }) => cardIndex)
  return { ...scene, getHighlightedSlots }
}

test("in a hand run twice, the first board's winning cards are highlighted before the second board's", () => {
  const { updateViews, events, getHighlightedSlots } = createRunTwiceHand()
  updateViews('WinnerResponse')
  expect(getHighlightedSlots()).toEqual([4, 5])
  events.length = 0
  jest.advanceTimersByTime(2500)
  expect([getHighlightedSlots().length, events.length]).toEqual([10, 10])
  jest.advanceTimersByTime(40)
  expect([getHighlightedSlots(), events.length]).toEqual([[9, 10], 18])
})

test("after a hand, a loser's stack is updated immediately and a winner's stack when the win is shown", () => {
  const { updateViews, opponent } = createScene()
  opponent.winningHandStrenth = [{ show: true, handStrength: 'Two pair', isRit: false, runItTwice: false }]
  expect(updateViews('WinnerResponse').filter((name) => name.startsWith('onPlayerDetailsUpdate'))).toEqual([
    'onPlayerDetailsUpdate_0',
  ])
})

test.each([['ResetResponse'], ['RoundStopResponse'], ['NextRoundResponse'], ['ShuffleSeats']] as const)(
  'a repeated winner message restarts the card highlights, and %s ends them',
  (end) => {
    const { updateViews, getHighlightedSlots } = createRunTwiceHand()
    updateViews('WinnerResponse')
    jest.advanceTimersByTime(2000)
    updateViews('WinnerResponse')
    jest.advanceTimersByTime(2000)
    expect(getHighlightedSlots()).toEqual([4, 5])
    updateViews(end)
    expect(jest.getTimerCount()).toBe(0)
  },
)

test.each([['ResetResponse'], ['RoundStopResponse'], ['NextRoundResponse']] as const)(
  'the message %s clears all seats and board cards',
  (end) => {
    const { updateViews, events } = createScene()
    const names = updateViews(end)
    for (const name of [
      'updatePlayerCard',
      'chipUpdate',
      'winnerHandStrengthUpdate',
      'netWinning',
      'playerActionStatus',
    ])
      expect(names).toEqual(expect.arrayContaining(eventNamesOfAllSeats(name)))
    expect(names.slice(-11)).toEqual(['boardCardResetUpdate', ...range(10, 1).map((slot) => `boardCard_${slot}`)])
    expect(events.at(-1)).toEqual(['boardCard_10', 'BOARD_CARD_UPDATE', { action: 3 }])
  },
)

test.each([
  [{ timeCounter: 8, totalTimerValue: 15 }, { totalTime: 15, timeCounter: 8 }, PlayerPatchStatus.RESET, false],
  [{ timeCounter: -1, totalTimerValue: 15 }, { totalTime: 0, timeCounter: 0 }, PlayerPatchStatus.RESET, false],
  [
    { timeCounter: 8, totalTimerValue: 15, extraTime: true, rebuyTimer: true },
    { totalTime: 15, timeCounter: 8 },
    PlayerPatchStatus.EXTRATIME,
    true,
  ],
])('a seat shows the right countdown and label for the timer %p', (timerFields, countdown, label, isShown) => {
  const { updateViews, events, ownPlayer, opponent } = createScene()
  Object.assign(ownPlayer.timerModel, timerFields)
  Object.assign(opponent.timerModel, timerFields)
  const names = updateViews('CurrentPlayerTimerResponse')
  expect(events[0]).toEqual(['timerUpdate_0', countdown])
  expect(events.find(([name]) => name === 'playerPatchInfo_3')).toEqual(['playerPatchInfo_3', label, isShown, false])
  // Only the signed-in player's time bank has its own countdown.
  expect(names.filter((name) => name.startsWith('extraTimer'))).toEqual(isShown ? ['extraTimer_0'] : [])
})

test('when the player joins, all seats are updated, and the whole table is redrawn if winners are shown', () => {
  const { board, updateViews } = createScene()
  const join = () => updateViews('JoinTableResponse', { userId: 42, tableIndex: 5, errorCode: 0 })
  const eventNames = join()
  for (const name of ['updateParticularSeat', 'chipUpdate', 'updatePlayerCard', 'playerActionStatus', 'timerUpdate'])
    expect(eventNames).toEqual(expect.arrayContaining(eventNamesOfAllSeats(name)))
  expect(eventNames).not.toContain('boardUpdate')
  board.boardCardsInfo.isWin = true
  expect(join()).toContain('boardUpdate')
})

test("a refused buy-in only updates the seats, and another player's join only updates their own seat", () => {
  const { updateViews } = createScene()
  expect(updateViews('UserJoinActionResponse', { userId: 5, tableIndex: 2 })).toEqual([
    'updateSelfSeat',
    'updateParticularSeat_3',
  ])
  const eventNames = updateViews('JoinTableResponse', { userId: 42, tableIndex: 5, errorCode: 1 })
  expect(eventNames).toEqual(['updateSelfSeat', ...eventNamesOfAllSeats('updateParticularSeat')])
})

test('a hidden table emits no events during a hand and removes bets that move to the pot', () => {
  const { view, updateViews, ownPlayer } = createScene()
  ownPlayer.chipModel.chipValue = 20
  view.updateActiveStatus(false)
  expect(updateViews('RoundResponse')).toEqual([])
  expect(ownPlayer.chipModel.chipValue).toBe(0)
  expect(updateViews('TimeRemainResponse', { tableIndex: 2 })).toEqual([])
})

test('the sound of the deal is also played if the player has a seat but no cards', () => {
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  const play = jest.spyOn(SoundManager.getInstance(), 'playSound')
  createScene().updateViews('StartGameResponse')
  expect(play.mock.calls).toEqual([[SoundType.PLAYER_CARD_DEAL]])
})

test('a table that becomes visible again is redrawn once', () => {
  const { board, table: session, view, events } = createScene()
  view.isBoardActive = false
  let wasVisible
  session.on('boardUpdate', () => (wasVisible = view.isBoardActive))
  view.onChangeActiveStatus(true, board)
  view.onChangeActiveStatus(true, board)
  expect(events).toEqual([
    ['updateSelfSeat', true],
    ['boardUpdate', board, BoardUpdate.INIT],
  ])
  expect(wasVisible).toBe(false)
})

test.each([
  [10_400, 5],
  [10_500, 5],
  [10_600, 4],
  [60_000, 0],
  // If the phone's clock has been set back, the last count of 9 s is kept.
  [-600_000, 9],
])('a 15-second turn that began %d ms ago has %d seconds left', (elapsed, timeCounter) => {
  jest.useFakeTimers({ now: 1_000_000 })
  const { updateViews, events, opponent } = createScene()
  const timerFields = { timeCounter: 9, totalTimerValue: 15, timeCounterStarted: 1_000_000 - elapsed }
  Object.assign(opponent.timerModel, timerFields)
  updateViews('ShuffleSeats')
  expect(events).toContainEqual(['turn', { timeCounter, tableIndex: 2 }])
})

test('a redraw removes a finished hand, and during a hand it keeps bets that are not moving', () => {
  const { board, updateViews, ownPlayer, opponent } = createScene()
  ownPlayer.playerCardModel = generatePlayerCards('club_2,club_3')
  Object.assign(ownPlayer.chipModel, { chipValue: 20, chipState: ChipState.ROUND })
  Object.assign(opponent.chipModel, { chipValue: 30, chipState: ChipState.CALL })
  updateViews('ShuffleSeats')
  expect([ownPlayer, opponent].map(({ chipModel }) => [chipModel.chipValue, chipModel.chipState])).toEqual([
    [0, ChipState.RESET],
    [30, ChipState.INIT],
  ])
  expect(ownPlayer.playerCardModel).toMatchObject({ cards: [{}, {}], cardStatus: PlayerCardState.INIT })

  board.boardCardsInfo = { boardCards: createBoardCards('', FIRST), runItTwice: true, isWin: true }
  updateViews('ShuffleSeats')
  expect(ownPlayer.playerCardModel).toMatchObject({ cards: [], cardStatus: PlayerCardState.RESET })
  expect(board).toMatchObject({
    boardCardsInfo: { boardCards: [], runItTwice: false, isWin: false },
    potData: { chipValue: 0, chipState: ChipState.RESET },
  })
})

test('the popups that tables share close each time a table is hidden', () => {
  const { view } = createScene()
  const close = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('showGameCommonPopup', close)
  view.updateActiveStatus(false)
  view.updateActiveStatus(false)
  view.updateActiveStatus(true)
  StaticKey.GLOBAL_EMITTER.off('showGameCommonPopup', close)
  expect(close.mock.calls).toEqual(Array(2).fill([0, { status: true }]))
})

test('a disconnected player is marked at their seat until they have reconnected', () => {
  const { updateViews, events, opponent } = createScene()
  const getLabelAfter = (...change: Parameters<typeof updateViews>) => {
    updateViews(...change)
    return events.find(([name]) => name === 'playerPatchInfo_3')?.[1]
  }
  opponent.status = 2
  expect(getLabelAfter('StateChangeResponse', { tableIndex: '2' })).toBe(PlayerPatchStatus.DISCONNECTION)
  // The avatar shows the disconnection, too.
  expect(events).toContainEqual(['onPlayerDetailsUpdate_3', opponent])
  expect(getLabelAfter('TimeRemainResponse', { tableIndex: 5 })).toBe(PlayerPatchStatus.DISCONNECTION)
  opponent.status = 0
  // Some servers leave out the seat number if it is 0.
  expect(getLabelAfter('StateChangeResponse', { userId: 5 })).toBe(PlayerPatchStatus.RESET)
})

test.each([
  ['StateChangeResponse'],
  ['UserStandActionResponse'],
  ['UserButtonActionResponse'],
  ['RebuyAutoButtonResponse'],
  ['ResetRebuyAutoButtonResponse'],
] as const)("the message %s about an opponent does not announce the player's turn again", (action) => {
  const { ownPlayer, updateViews } = createScene()
  Object.assign(ownPlayer.timerModel, { totalTimerValue: 15, timeCounter: 15, timeCounterStarted: Date.now() })
  const names = updateViews(action, { userId: 5, tableIndex: 2 })
  expect(names).toContain('timerUpdate_3')
  expect(names).not.toContain('timerUpdate_0')
})

test('a table keeps its event dispatcher until the dispatcher is deleted', () => {
  const { table: session } = createScene()
  const firstBoard = GameDomDataHandler.getInstance('9', session)
  expect(GameDomDataHandler.getInstance('9', createScene().table)).toBe(firstBoard)
  GameDomDataHandler.deleteInstance('9')
  expect(GameDomDataHandler.getInstance('9', session)).not.toBe(firstBoard)
  GameDomDataHandler.deleteInstance('9')
})
