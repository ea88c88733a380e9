import { act, fireEvent, render, screen } from '@testing-library/react'
import { TextInput } from 'react-native'
import { createEmptyHandHistory, type HandRecord } from '#poker/core/HandHistory'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { TournamentInfoResponse } from '#poker/services/protocol/tournament'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { createEmptyBoard } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { GameTournamentHandler } from '#poker/services/table/tournament/GameTournamentHandler'
import { updateMiniDetailsInfo } from '#poker/services/table/tournament/miniDetails'
import { EventEmitter } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { DealMakingPopup } from './DealMakingPopup'
import { HandHistoryPopup } from './HandHistoryPopup'
import { StatisticsPopUp } from './StatisticsPopUp'
import { TournamentMiniDetails } from './TournamentMiniDetails'

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
async function press(role: 'button' | 'tab', name: string) {
  fireEvent.click(screen.getByRole(role, { name }))
  await advanceTime(300)
}

function createTable() {
  const table = Object.assign(new EventEmitter(), {
    boardId: '7',
    boardModel: createEmptyBoard(),
    tournamentGameHandler: new GameTournamentHandler(),
  }) as unknown as GameDataService
  const bus: EventEmitter = table
  const emitEvent = (name: string, value: unknown) => act(() => void bus.emit(name, value))
  return { table, emitEvent }
}

beforeEach(async () => {
  jest.useFakeTimers()
  await StaticKey.languageChangeUpdate()
  StaticKey.PROFILE_INFO_DATA = { userId: 42, username: 'Ada' } as ProfileInfo
})

describe('the popup about a player', () => {
  const PETRA = 5

  function openPopup({ userId = PETRA, isPlaying = true, anonymousTable = 0, lobbyId = 1 } = {}) {
    const { table, emitEvent } = createTable()
    Object.assign(table.boardModel, { anonymousTable, roomId: 7, playerStatus: { isPlaying, playerInGame: isPlaying } })
    const playerModel = {
      userId,
      userName: userId === PETRA ? 'Petra' : 'Ada',
      avatar: '',
      tempBetBalance: 75,
      seatModel: { isLoggedInUser: userId !== PETRA },
      playerNotes: { name: '', info: { name: '', color: '', message: '' } },
    } as PlayerModel
    const callbacks = {
      closePopup: jest.fn(),
      onClickEmoji: jest.fn(),
      sendPlayerNotesRequest: jest.fn(() => Promise.resolve(true)),
    }
    render(<StatisticsPopUp {...{ table, playerModel, lobbyId }} {...callbacks} />)
    const respond = (responseUserId = userId) =>
      emitEvent(PokerEventNames.UPDATE_USER_STATS, {
        userId: responseUserId,
        anonymousTable,
        playerStats: { vpip: 23.75, totalHands: 12 },
      })
    const tabs = () => screen.queryAllByRole('tab').map((tab) => tab.textContent)
    return { ...callbacks, respond, tabs }
  }

  test("shows an opponent's statistics and notes, but no career results at a cash table", () => {
    const { respond, tabs } = openPopup()
    expect(screen.getByLabelText('Loading')).toBeTruthy()
    MultiClickHandler.getInstance().enable('statisticsPopup', () => {})
    respond()
    expect(MultiClickHandler.getInstance().isClicked).toBe(false)
    expect(tabs()).toEqual(['Player Stats', 'Emoji'])
    expect(screen.getByText('P***a')).toBeTruthy()
    expect(screen.getByText('23.75%')).toBeTruthy()
    expect(screen.getByText('12')).toBeTruthy()
    expect(screen.getByLabelText('Notes')).toBeTruthy()
    expect(screen.queryByText('Total Winnings')).toBeNull()
  })

  test('ignores a response about another player', () => {
    openPopup().respond(PETRA + 1)
    expect(screen.getByLabelText('Loading')).toBeTruthy()
  })

  test('shows neither notes nor career results if the player opens their own statistics', () => {
    openPopup({ userId: 42, lobbyId: 2 }).respond()
    expect(screen.queryByLabelText('Notes')).toBeNull()
    expect(screen.queryByText('Total Winnings')).toBeNull()
  })

  test('sends a colour immediately, but a note only when the player confirms it', async () => {
    const { respond, sendPlayerNotesRequest, closePopup } = openPopup()
    respond()
    fireEvent.change(screen.getByLabelText('Notes'), { target: { value: 'Bluffs!' } })
    await press('button', 'Colour 1')
    expect(sendPlayerNotesRequest.mock.calls).toEqual([
      [{ message: '', color: '#BB4562', userName: 'Petra', roomId: 7 }],
    ])
    expect(closePopup).not.toHaveBeenCalled()
    await press('button', 'Okay')
    expect(sendPlayerNotesRequest).toHaveBeenLastCalledWith(expect.objectContaining({ message: 'Bluffs' }))
    expect(closePopup).toHaveBeenCalledTimes(1)
  })

  test.each([
    ['a note', 'closes when another table is waiting, because it would hide the tile', 'Notes', false],
    ['a bet', 'stays open when another table is waiting, even if a note is open too', 'Amount to bet', true],
  ])('the keyboard for %s %s', (_what, _behaviour, name, staysOpen) => {
    openPopup().respond()
    render(<TextInput aria-label="Amount to bet" />)
    Object.assign(window, { visualViewport: { height: window.innerHeight - 290, scale: 1 } })
    const field = screen.getByLabelText(name)
    act(() => field.focus())
    expect(document.activeElement).toBe(field)
    act(() => processValues.waitingTable.show({ tournamentName: 'Heron' }))
    expect(document.activeElement === field).toBe(staysOpen)
  })

  test.each([
    ['in play', true, 1],
    ['only watching', false, 0],
  ])('lets only players in the game throw emoji at an anonymous table: %s', async (_who, isPlaying, times) => {
    const { respond, tabs, onClickEmoji, closePopup } = openPopup({ isPlaying, anonymousTable: 1 })
    respond()
    expect(tabs()).toEqual(['Emoji'])
    expect(screen.queryByText('23.75%')).toBeNull()
    await press('button', 'Emoji 9')
    expect(onClickEmoji).toHaveBeenCalledTimes(times)
    expect(closePopup).toHaveBeenCalledTimes(times)
  })

  test('shows an error if the server does not respond, and enables the other buttons again', async () => {
    openPopup()
    MultiClickHandler.getInstance().enable('statisticsPopup', () => {})
    await advanceTime(15000)
    expect(screen.queryByLabelText('Loading')).toBeNull()
    expect(screen.getByText(/Communication problem/)).toBeTruthy()
    expect(MultiClickHandler.getInstance().isClicked).toBe(false)
  })
})

test('the hand history masks opponents, shows losses with a minus sign and keeps the selected tab', async () => {
  const { table, emitEvent } = createTable()
  const hand = (handId: number): HandRecord => ({
    handId,
    totalPot: '40.00',
    communityCards: ['club_14', 'not a card'],
    communityCardsRIT: [],
    openingBalance: 100,
    closingBalance: 87.5,
    smallBlind: 1,
    bigBlind: 2,
    playerDetails: [
      { username: 'Ada', winnings: -12.5, winType: [''], holeCards: ['heart_2'], playerPosition: 'BB' },
      { username: 'Petra', winnings: 12.5, winType: ['FLUSH', 'ROYAL'], holeCards: [], playerPosition: 'SB' },
    ],
    roundDetails: [
      {
        roundName: 'PREFLOP',
        roundCards: [],
        roundDetails: [{ position: 'SB', username: 'Petra', action: 'constructor', amount: '1.00' }],
      },
    ],
  })
  render(<HandHistoryPopup table={table} lobbyId={1} closePopup={jest.fn()} getHandHistoryInfoForPage={jest.fn()} />)
  const pages = { ...createEmptyHandHistory(), totalCount: 2, recordsPerPage: 10, handHistoryData: [hand(8), hand(9)] }
  StaticKey.HAND_HISTORY_MODEL_DATA = pages
  emitEvent('HandHistoryResponse', pages)
  for (const text of ['$ 40', '- $ 12.5', '$ 12.5', 'Flush', 'Ada', 'P***a', '1/2', 'Stakes(1/2)'])
    expect(screen.getAllByText(text)).toBeTruthy()
  await press('tab', 'Details')
  await press('button', 'Next hand')
  expect(screen.getByText('Hand ID : 9')).toBeTruthy()
  expect(screen.getByText('PREFLOP')).toBeTruthy()
  expect(screen.getByText('$ 1')).toBeTruthy()
})

test('the deal popup lists players by rank, and its button agrees or withdraws once there are terms', async () => {
  const { table, emitEvent } = createTable()
  const onCheck = jest.fn(() => Promise.resolve(true))
  render(<DealMakingPopup table={table} title="Deal Making" onCheck={onCheck} />)
  await press('button', 'Agree to the deal')
  const deals = [10, 1, 2].map((rank) => ({ rank, userName: `Rank ${rank}`, userId: rank, chips: 250000 }))
  emitEvent('DealRequest', { userId: 2, dealAccepted: true, deals })
  expect(screen.getAllByText(/^Rank \d/).map((name) => name.textContent)).toEqual(['Rank 1', 'Rank 2', 'Rank 10'])
  await press('button', 'Withdraw from the deal')
  expect(onCheck.mock.calls).toEqual([[false, undefined]])
})

test('the deal popup shows why no deal is possible yet, and agreeing sends the terms that were shown', async () => {
  const { table, emitEvent } = createTable()
  table.sendDealMakingDetailsRequest = jest.fn()
  const onCheck = jest.fn(() => Promise.resolve(true))
  render(<DealMakingPopup table={table} title="Deal Making" onCheck={onCheck} />)
  const deal = { rank: 1, userName: 'Bo', userId: 2, icm: 737.5, dealStatus: false }
  emitEvent('DealRequest', { userId: 2, deals: [deal], message: 'Wait' })
  expect(screen.getByText('Wait')).toBeTruthy()
  await press('button', 'Agree to the deal')
  expect(onCheck).not.toHaveBeenCalled()
  emitEvent('DealRequest', { userId: 2, deals: [deal], message: '', terms: 'first' })
  await press('button', 'Agree to the deal')
  expect(onCheck.mock.calls).toEqual([[true, 'first']])
  await advanceTime(1000)
  // Simulate a hand that ends just as the player taps, which changes the terms.
  fireEvent.click(screen.getByRole('button', { name: 'Agree to the deal' }))
  emitEvent('DealRequest', { userId: 2, deals: [{ ...deal, icm: 237.5 }], message: '', terms: 'second' })
  await advanceTime(300)
  expect(onCheck).toHaveBeenCalledTimes(1)
  expect(screen.getByText(/terms have changed/)).toBeTruthy()
  emitEvent('DealRequest', { userId: 2, dealAccepted: true, deals: [{ ...deal, dealStatus: true }] })
  expect(screen.getByText('Everyone has agreed to the deal.')).toBeTruthy()
})

test('a tournament table can be watched only if players are seated there', async () => {
  const { table, emitEvent } = createTable()
  const onTablePressed = jest.fn()
  // The table receives the blind levels when it opens, long before the player looks at the list.
  table.tournamentGameHandler.generateTournamentInfoResponse({
    tournamentStakeLevel: { 1: { level: 1, smallBlind: 999, bigBlind: 1998, ante: 1500, levelPeriod: 8 } },
  } as unknown as TournamentInfoResponse)
  render(<TournamentMiniDetails table={table} closeHamburgerMenu={jest.fn()} onTablePressed={onTablePressed} />)
  const tournamentTable = (tableId: number, currentPlayersCount: number) => ({
    tableId,
    currentPlayersCount,
    tournamentId: 812,
    tableName: `Table ${tableId}`,
    status: 1,
    smallestStake: 1,
    largestStake: 2,
  })
  emitEvent(
    'TournamentDetailsResponse',
    updateMiniDetailsInfo({
      action: 'TournamentDetailsResponse',
      details: { currentLevel: '100/200' },
      tournamentTablesList: [tournamentTable(40, 6), tournamentTable(41, 0)],
      infoResponse: {},
    }),
  )
  await press('tab', 'Prize')
  expect(screen.getByText(/Prize will be distributed at end/)).toBeTruthy()
  await press('tab', 'Tables')
  await press('button', 'Table 41')
  await press('button', 'Table 40')
  expect(onTablePressed.mock.calls).toEqual([['812T40']])
  await press('tab', 'Blinds')
  expect(screen.getByText('999 / 2K')).toBeTruthy()
  expect(screen.getByText('1500')).toBeTruthy()
})
