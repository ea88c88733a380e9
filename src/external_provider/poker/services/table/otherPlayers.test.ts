import { PlayerCardState } from '#poker/core/PokerEnums'
import { GameDataService, tableSessions } from './GameDataService'
import { generatePlayerCards } from './players'
import { createTestBoard, OWN_PLAYER } from './testing/scene'
import { eventDispatchers } from './view/GameDomDataHandler'

/**
 * Creates a table where it is the player's turn and the player has a rebuy offer. Ben at seat 3 has cards and a bet,
 * and seat 1 is free. All of the player's options are on, so that the test notices a message that resets one.
 */
function createTableInPlay() {
  jest.useFakeTimers()
  const table = new GameDataService('7')
  const board = createTestBoard({ 0: OWN_PLAYER, 3: { userId: 5, userName: 'Ben' }, 4: { userId: 6 } }, { lobbyId: 2 })
  table.boardModel = board
  board.boardInfo.playGroupId = 812
  Object.assign(board.players[0]!.seatModel, { isLoggedInUser: true, isSitOut: true })
  for (const player of board.players.filter(({ userId }) => userId)) {
    player.playerCardModel = generatePlayerCards('club_2,club_3', PlayerCardState.INIT)
    player.chipModel.chipValue = 4
  }
  const receive = (message: object) => table.responseAccumulator({ data: { classObj: { roomId: 7, ...message } } })
  const turn = {
    tableIndex: 0,
    userId: 42,
    loggedInUserId: 42,
    playing: true,
    playerInGame: true,
    handStrength: 'Pair',
  }
  const showList = { call: true, fold: true, raised: true, scrollMinVal: 4, scrollMaxVal: 90 }
  receive({ action: 'TimeRemainResponse', timerInitiator: 15, timeCounter: 15, totalTimerValue: 15, showList, ...turn })
  const offer = { action: 'RebuyAutoButtonResponse', totalTimerValue: 20, timeCounter: 12, tableIndex: 0 }
  board.rebuyTimer = { ...offer, rebuyButton: true } as never
  Object.assign(board.chatHistoryDetails, { isMute: true })
  Object.assign(board.buyInInfo, { active: true, showPopUp: true })
  Object.assign(board, {
    sitoutStatus: true,
    sitoutJoinButton: true,
    enableSitOutInMenu: true,
    playerStatus: { isPlaying: true, playerInGame: true },
    waitingTable: { active: true, selected: true },
    autobbButton: { active: true, selected: true },
  })
  return { table, board, receive }
}
afterEach(() => {
  for (const [boardId, table] of tableSessions) table.disconnectSocket(boardId)
  eventDispatchers.clear()
  jest.useRealTimers()
})

const ben = { userId: '5', tableIndex: '3' }
const newPlayer = { userId: 8, userName: 'Cleo', tableIndex: 1, tempBetBalance: 100 }

/** Each case is something that another player does, and the message about it. */
test.each<[string, object]>([
  ['folds out of turn', { action: 'UserButtonActionResponse', actionPerformed: 'Fold', ...ben }],
  ['stands up', { action: 'UserStandActionResponse', ...ben, playerInGame: false, eligibileToPlay: 0 }],
  ['sits out', { action: 'UserSeatActionResponse', actionPerformed: 'sitaction', sitOutNextHand: 1, ...ben }],
  ['returns from sitting out', { action: 'SitOutResponse', sitOut: false, ...ben }],
  ['is dealt in again', { action: 'UserSeatActionResponse', actionPerformed: 'backaction', autoPostBB: 1, ...ben }],
  ['waits for the big blind', { action: 'WaitBBStateResponse', status: 0, ...ben }],
  ['loses the connection', { action: 'StateChangeResponse', status: 2, ...ben }],
  ['reserves a seat', { action: 'UserSeatActionResponse', actionPerformed: 'reservedaction', header: 0, ...newPlayer }],
  [
    'is refused a seat',
    { action: 'UserSeatActionResponse', actionPerformed: 'reservedaction', header: 109, ...newPlayer },
  ],
  [
    'has seven seconds left to buy in',
    { action: 'UserSeatActionResponse', actionPerformed: 'reservedtimeraction', reservedTimer: 7, ...newPlayer },
  ],
  [
    'cancels a reservation',
    { action: 'UserSeatActionResponse', actionPerformed: 'reservedcancelaction', ...newPlayer },
  ],
  ['sits down', { action: 'UserJoinActionResponse', ...newPlayer }],
  ['buys in, sent to everyone', { action: 'JoinTableResponse', errorCode: 0, ...newPlayer }],
  [
    'is refused a buy-in, sent to everyone',
    { action: 'JoinTableResponse', errorCode: 1, errorMessage: 'No', ...newPlayer },
  ],
  [
    'is offered a rebuy',
    { action: 'RebuyAutoButtonResponse', timeCounter: 9, userDetails: { 5: { buttonShow: true } } },
  ],
  ['has answered a rebuy offer', { action: 'ResetRebuyAutoButtonResponse', userDetails: { 5: {} } }],
  ['has bought a rebuy, sent to everyone', { action: 'RebuyAutoResponse', message: 'Yours', ...ben }],
  ['shows a card, sent to everyone', { action: 'ShowCardResponse', showCardNo1: 1, ...ben }],
  ['gets a seat, sent to everyone', { action: 'ReservedAutoResponse', ...ben }],
  ['is blocked, sent to everyone', { action: 'IpBlockResponse', ...ben }],
  ['buys an add-on', { action: 'AddonResponse', addon: true, currentTableAmount: 200, ...ben }],
  ['is muted, sent to everyone', { action: 'MuteResponse', isMute: false, ...ben }],
  ['is warned', { action: 'WarnResponse', reason: 'Be kind', ...ben }],
])("the signed-in player's turn, offers, options and bet don't change when another player %s", (_what, message) => {
  const { table, board, receive } = createTableInPlay()
  const sharedFields = ['players', 'potData', 'stateChange', 'chatDetails', 'chatHistoryDetails']
  const getOwnState = () =>
    structuredClone([
      Object.entries(board).filter(([name]) => !sharedFields.includes(name)),
      board.players.filter(({ userId }) => userId === 42 || userId === 6),
      board.chatHistoryDetails.isMute,
    ])
  const before = getOwnState()
  const emit = jest.spyOn(table, 'emit')
  receive(message)
  expect(getOwnState()).toEqual(before)
  // Ignore countdown events, which are emitted even if nothing has changed.
  const events = emit.mock.calls.map(([name]) => name)
  expect(events.filter((name) => /_[0245]$/.test(name) && !/^(timerUpdate|playerPatchInfo)/.test(name))).toEqual([])
  jest.advanceTimersByTime(2000)
  expect(board.players[0]!.timerModel.timeCounter).toBe(13)
})
