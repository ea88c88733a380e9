import { BoardUpdate, PlayerCardState, SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipState, PlayerPatchStatus } from '#poker/core/TableEnums'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import { generateUpdatedBoardCards } from '../boardCards'
import type { BoardCardModel } from '../board/cardModels'
import { generatePlayerCards } from '../players'
import { SoundManager, SoundType } from '../SoundManager'
import { boardWith, OWN, tableWith } from '../testing/scene'
import { GameDomDataHandler } from './GameDomDataHandler'

afterEach(() => void jest.useRealTimers())

/** The own player on server seat 5, first in the list, and another one on seat 2. */
function table(lobbyId = 1) {
  const board = boardWith({ 5: OWN, 2: { userId: 5 } }, { lobbyId })
  board.players = [...board.players.slice(5), ...board.players.slice(0, 5)]
  const scene = tableWith(board)
  const view = new GameDomDataHandler('7', scene.table)
  /** The names of all that the widgets hear of a change. */
  const told = (action: ToldAction, subject?: object) => {
    scene.heard.length = 0
    view.updateInitData(board, action, subject)
    return scene.heard.map(([name]) => name)
  }
  const own = board.players[0]!
  const other = board.players[3]!
  return { ...scene, view, told, own, other }
}

const upTo = (last: number, first = 0) => Array.from({ length: last - first + 1 }, (_, place) => first + place)
const places = (name: string) => upTo(5).map((place) => `${name}_${place}`)

const boardOf = (dealerRoundName: string, first: string, more = {}) =>
  generateUpdatedBoardCards('dealerCardsRit' in more, { dealerRoundName, dealerCards: first, ...more })

const FIRST = 'club_2,club_3,club_4,club_5,club_6'
const SECOND = 'club_2,club_3,club_4,heart_5,heart_6'

test('an action is told to its seat alone: chips, then name and stack, then the label', () => {
  const { told, heard, other } = table()
  other.seatModel.isFolded = true
  const names = told('UserButtonActionResponse', { userId: 5, tableIndex: '2' })
  expect(names.slice(0, 4)).toEqual([
    'chipUpdate_3',
    'onPlayerDetailsUpdate_3',
    'onPlayerSeatDetailsUpdate_3',
    'playerActionStatus_3',
  ])
  expect(names.slice(-2)).toEqual(['mainPotUpdate', 'updatePlayerCard_3'])
  // Without a number of bets these chips are not swept.
  expect(heard[0]).toEqual(['chipUpdate_3', other.chipModel])
})

test('an action at a seat that the table does not have reaches no seat', () => {
  const names = table().told('UserButtonActionResponse', { userId: 5, tableIndex: 9 })
  expect(names.filter((name) => !/^(timerUpdate|playerPatchInfo|mainPotUpdate)/.test(name))).toEqual([])
})

test('a new street deals its cards before the bets are swept into the pot', () => {
  const { board, told, heard, own, other } = table()
  own.chipModel.chipValue = other.chipModel.chipValue = 20
  board.boardCardsInfo.boardCards = boardOf('TURN', 'club_2,club_3,club_4,club_5')
  expect(told('RoundResponse')).toEqual([
    'boardCard_4',
    'chipUpdate_0',
    'chipUpdate_3',
    ...places('playerActionStatus'),
    ...upTo(5).flatMap((place) => [`timerUpdate_${place}`, `playerPatchInfo_${place}`]),
    'mainPotUpdate',
    'splitPotUpdate',
  ])
  expect(heard[1]).toEqual(['chipUpdate_0', own.chipModel, 2])
})

test.each<[string, BoardCardModel[], number[]]>([
  ['the flop', boardOf('FLOP', 'club_2,club_3,club_4'), [1, 2, 3]],
  ['the river', boardOf('RIVER', FIRST), [5]],
  ['both rivers', boardOf('RIVER', FIRST, { dealerCardsRit: SECOND, showCardSize: 2 }), [5, 6, 7, 8, 9, 10]],
])('%s is dealt card by card', (_street, boardCards, slots) => {
  const { board, told } = table()
  board.boardCardsInfo.boardCards = boardCards
  expect(told('RoundResponse').filter((name) => name.startsWith('boardCard_'))).toEqual(
    slots.map((slot) => `boardCard_${slot}`),
  )
})

/** A hand run twice whose boards are won by their last two cards. */
function runTwice() {
  jest.useFakeTimers()
  const scene = table()
  const won = { dealerWinCards: 'club_5,club_6', dealerWinCardsRit: 'heart_5,heart_6' }
  const cards = boardOf('', FIRST, { dealerCardsRit: SECOND, showCardSize: 2, ...won })
  scene.board.boardCardsInfo = { boardCards: cards, runItTwice: true, isWin: true }
  const lit = () => cards.filter(({ disable }) => !disable).map(({ cardIndex }) => cardIndex)
  return { ...scene, lit }
}

test('after a hand run twice the first winning cards shine, then all, then the second ones', () => {
  const { told, heard, lit } = runTwice()
  told('WinnerResponse')
  expect(lit()).toEqual([4, 5])
  heard.length = 0
  jest.advanceTimersByTime(2500)
  expect([lit().length, heard.length]).toEqual([10, 10])
  jest.advanceTimersByTime(40)
  expect([lit(), heard.length]).toEqual([[9, 10], 18])
})

test('whoever loses with chips left sees them at once, and a winner his own as he is shown to win', () => {
  const { told, other } = table()
  other.winningHandStrenth = [{ show: true, handStrength: 'Two pair', isRit: false, runItTwice: false }]
  expect(told('WinnerResponse').filter((name) => name.startsWith('onPlayerDetailsUpdate'))).toEqual([
    'onPlayerDetailsUpdate_0',
  ])
})

test.each([['ResetResponse'], ['RoundStopResponse'], ['NextRoundResponse'], ['ShuffleSeats']] as const)(
  'a second word of the winners starts the highlights anew, and %s ends them',
  (end) => {
    const { told, lit } = runTwice()
    told('WinnerResponse')
    jest.advanceTimersByTime(2000)
    told('WinnerResponse')
    jest.advanceTimersByTime(2000)
    expect(lit()).toEqual([4, 5])
    told(end)
    expect(jest.getTimerCount()).toBe(0)
  },
)

test.each([['ResetResponse'], ['RoundStopResponse'], ['NextRoundResponse']] as const)(
  '%s clears every seat and slot',
  (end) => {
    const { told, heard } = table()
    const names = told(end)
    for (const name of [
      'updatePlayerCard',
      'chipUpdate',
      'winnerHandStrengthUpdate',
      'netWinning',
      'playerActionStatus',
    ])
      expect(names).toEqual(expect.arrayContaining(places(name)))
    expect(names.slice(-11)).toEqual(['boardCardResetUpdate', ...upTo(10, 1).map((slot) => `boardCard_${slot}`)])
    expect(heard.at(-1)).toEqual(['boardCard_10', 'BOARD_CARD_UPDATE', { action: 3 }])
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
])('a clock of %p', (timer, clock, patch, isShown) => {
  const { told, heard, own, other } = table()
  Object.assign(own.timerModel, timer)
  Object.assign(other.timerModel, timer)
  const names = told('CurrentPlayerTimerResponse')
  expect(heard[0]).toEqual(['timerUpdate_0', clock])
  expect(heard.find(([name]) => name === 'playerPatchInfo_3')).toEqual(['playerPatchInfo_3', patch, isShown, false])
  // Only the own time bank has a clock of its own.
  expect(names.filter((name) => name.startsWith('extraTimer'))).toEqual(isShown ? ['extraTimer_0'] : [])
})

test('the own join turns the table, so every seat is told; after a hand the whole table is drawn', () => {
  const { board, told } = table()
  const join = () => told('JoinTableResponse', { userId: 42, tableIndex: 5, errorCode: 0 })
  const joined = join()
  for (const name of ['updateParticularSeat', 'chipUpdate', 'updatePlayerCard', 'playerActionStatus', 'timerUpdate'])
    expect(joined).toEqual(expect.arrayContaining(places(name)))
  expect(joined).not.toContain('boardUpdate')
  board.boardCardsInfo.isWin = true
  expect(join()).toContain('boardUpdate')
})

test('a refused join only shows the seats, and that of another player only his', () => {
  const { told } = table()
  expect(told('UserJoinActionResponse', { userId: 5, tableIndex: 2 })).toEqual([
    'updateSelfSeat',
    'updateParticularSeat_3',
  ])
  const refused = told('JoinTableResponse', { userId: 42, tableIndex: 5, errorCode: 1 })
  expect(refused).toEqual(['updateSelfSeat', ...places('updateParticularSeat')])
})

test('a table behind tells its widgets nothing and keeps no bets for its return', () => {
  const { view, told, own } = table()
  own.chipModel.chipValue = 20
  view.updateActiveStatus(false)
  expect(told('RoundResponse')).toEqual([])
  expect(own.chipModel.chipValue).toBe(0)
  expect(told('TimeRemainResponse', { tableIndex: 2 })).toEqual([])
})

test('whoever has a seat and no cards hears the deal, too', () => {
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  const play = jest.spyOn(SoundManager.getInstance(), 'playSound')
  table().told('StartGameResponse')
  expect(play.mock.calls).toEqual([[SoundType.PLAYER_CARD_DEAL]])
})

test('a table that comes back is drawn once, before it counts as in front', () => {
  const { board, table: session, view, heard } = table()
  view.isBoardActive = false
  let wasInFront
  session.on('boardUpdate', () => (wasInFront = view.isBoardActive))
  view.onChangeActiveStatus(true, board)
  view.onChangeActiveStatus(true, board)
  expect(heard).toEqual([
    ['updateSelfSeat', true],
    ['boardUpdate', board, BoardUpdate.INIT],
  ])
  expect(wasInFront).toBe(false)
})

test.each([
  [10_400, 5],
  [10_500, 5],
  [10_600, 4],
  [60_000, 0],
  // Meanwhile the phone's clock was set back: 9 s have been counted.
  [-600_000, 9],
])('a turn of 15 s that began %d ms ago has %d s left', (elapsed, timeCounter) => {
  jest.useFakeTimers({ now: 1_000_000 })
  const { told, heard, other } = table()
  const timer = { timeCounter: 9, totalTimerValue: 15, timeCounterStarted: 1_000_000 - elapsed }
  Object.assign(other.timerModel, timer)
  told('ShuffleSeats')
  expect(heard).toContainEqual(['turn', { timeCounter, tableIndex: 2 }])
})

test('a redraw after a finished hand shows an empty table; one in mid-hand keeps the bets that lie still', () => {
  const { board, told, own, other } = table()
  own.playerCardModel = generatePlayerCards('club_2,club_3')
  Object.assign(own.chipModel, { chipValue: 20, chipState: ChipState.ROUND })
  Object.assign(other.chipModel, { chipValue: 30, chipState: ChipState.CALL })
  told('ShuffleSeats')
  expect([own, other].map(({ chipModel }) => [chipModel.chipValue, chipModel.chipState])).toEqual([
    [0, ChipState.RESET],
    [30, ChipState.INIT],
  ])
  expect(own.playerCardModel).toMatchObject({ cards: [{}, {}], cardStatus: PlayerCardState.INIT })

  board.boardCardsInfo = { boardCards: boardOf('', FIRST), runItTwice: true, isWin: true }
  told('ShuffleSeats')
  expect(own.playerCardModel).toMatchObject({ cards: [], cardStatus: PlayerCardState.RESET })
  expect(board).toMatchObject({
    boardCardsInfo: { boardCards: [], runItTwice: false, isWin: false },
    potData: { chipValue: 0, chipState: ChipState.RESET },
  })
})

test('whoever sends a table behind asks to close its popups, each time', () => {
  const { view } = table()
  const close = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('showGameCommonPopup', close)
  view.updateActiveStatus(false)
  view.updateActiveStatus(false)
  view.updateActiveStatus(true)
  StaticKey.GLOBAL_EMITTER.off('showGameCommonPopup', close)
  expect(close.mock.calls).toEqual(Array(2).fill([0, { status: true }]))
})

test('a lost connection is shown at the seat until the player is back, whatever the others do', () => {
  const { told, heard, other } = table()
  const noteAfter = (...change: Parameters<typeof told>) => {
    told(...change)
    return heard.find(([name]) => name === 'playerPatchInfo_3')?.[1]
  }
  other.status = 2
  expect(noteAfter('StateChangeResponse', { tableIndex: '2' })).toBe(PlayerPatchStatus.DISCONNECTION)
  // The avatar wears the sign of it.
  expect(heard.at(-1)).toEqual(['onPlayerSeatDetailsUpdate_3', other])
  expect(noteAfter('TimeRemainResponse', { tableIndex: 5 })).toBe(PlayerPatchStatus.DISCONNECTION)
  other.status = 0
  expect(noteAfter('StateChangeResponse', { tableIndex: 2 })).toBe(PlayerPatchStatus.RESET)
})

test('a dispatcher belongs to its board id until it is let go', () => {
  const { table: session } = table()
  const first = GameDomDataHandler.getInstance('9', session)
  expect(GameDomDataHandler.getInstance('9', table().table)).toBe(first)
  GameDomDataHandler.deleteInstance('9')
  expect(GameDomDataHandler.getInstance('9', session)).not.toBe(first)
  GameDomDataHandler.deleteInstance('9')
})
