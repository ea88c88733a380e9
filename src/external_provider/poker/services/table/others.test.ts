import { PlayerCardState } from '#poker/core/PokerEnums'
import { GameDataService, sessions } from './GameDataService'
import { generatePlayerCards } from './players'
import { boardWith, OWN } from './testing/scene'
import { dispatchers } from './view/GameDomDataHandler'

/** The own player is asked, in his hand and for a rebuy; Ben at seat 3 has cards and a bet, seat 1 is free. */
function asked() {
  jest.useFakeTimers()
  const table = new GameDataService('7')
  const board = boardWith({ 0: OWN, 3: { userId: 5, userName: 'Ben' }, 4: { userId: 6 } }, { lobbyId: 2 })
  table.boardModel = board
  board.boardInfo.playGroupId = 812
  board.players[0]!.seatModel.isLoggedInUser = true
  for (const player of board.players.filter(({ userId }) => userId)) {
    player.playerCardModel = generatePlayerCards('club_2,club_3', PlayerCardState.INIT)
    player.chipModel.chipValue = 4
  }
  const tell = (message: object) => table.responseAccumulator({ data: { classObj: { roomId: 7, ...message } } })
  const turn = {
    tableIndex: 0,
    userId: 42,
    loggedInUserId: 42,
    playing: true,
    playerInGame: true,
    handStrength: 'Pair',
  }
  const showList = { call: true, fold: true, raised: true, scrollMinVal: 4, scrollMaxVal: 90 }
  tell({ action: 'TimeRemainResponse', timerInitiator: 15, timeCounter: 15, totalTimerValue: 15, showList, ...turn })
  const offer = { action: 'RebuyAutoButtonResponse', totalTimerValue: 20, timeCounter: 12, tableIndex: 0 }
  board.rebuyTimer = { ...offer, rebuyButton: true } as never
  Object.assign(board.chatHistoryDetails, { isMute: true })
  return { table, board, tell }
}
afterEach(() => {
  for (const [boardId, table] of sessions) table.disconnectSocket(boardId)
  dispatchers.clear()
  jest.useRealTimers()
})

const ben = { userId: '5', tableIndex: '3' }
const newcomer = { userId: 8, userName: 'Cleo', tableIndex: 1, tempBetBalance: 100 }

/** Each of these says something of one player. */
test.each<[string, object]>([
  ['folds out of turn', { action: 'UserButtonActionResponse', actionPerformed: 'Fold', ...ben }],
  ['stands up', { action: 'UserStandActionResponse', ...ben, playerInGame: false, eligibileToPlay: 0 }],
  ['sits out', { action: 'UserSeatActionResponse', actionPerformed: 'sitaction', sitOutNextHand: 1, ...ben }],
  ['is back', { action: 'SitOutResponse', sitOut: false, ...ben }],
  ['waits for the big blind', { action: 'WaitBBStateResponse', status: 1, ...ben }],
  ['loses his line', { action: 'StateChangeResponse', status: 2, ...ben }],
  ['reserves a seat', { action: 'UserSeatActionResponse', actionPerformed: 'reservedaction', header: 0, ...newcomer }],
  [
    'is refused a seat',
    { action: 'UserSeatActionResponse', actionPerformed: 'reservedaction', header: 109, ...newcomer },
  ],
  ['gives a seat back', { action: 'UserSeatActionResponse', actionPerformed: 'reservedcancelaction', ...newcomer }],
  ['sits down', { action: 'UserJoinActionResponse', ...newcomer }],
  ['buys in, told to all', { action: 'JoinTableResponse', errorCode: 0, ...newcomer }],
  ['is refused, told to all', { action: 'JoinTableResponse', errorCode: 1, errorMessage: 'No', ...newcomer }],
  [
    'is asked for a rebuy',
    { action: 'RebuyAutoButtonResponse', timeCounter: 9, userDetails: { 5: { buttonShow: true } } },
  ],
  ['has answered', { action: 'ResetRebuyAutoButtonResponse', userDetails: { 5: {} } }],
  ['has bought, told to all', { action: 'RebuyAutoResponse', message: 'Yours', ...ben }],
  ['shows a card, told to all', { action: 'ShowCardResponse', showCardNo1: 1, ...ben }],
  ['gets a seat, told to all', { action: 'ReservedAutoResponse', ...ben }],
  ['is blocked, told to all', { action: 'IpBlockResponse', ...ben }],
  ['has an add-on', { action: 'AddonResponse', addon: true, currentTableAmount: 200, ...ben }],
  ['is muted, told to all', { action: 'MuteResponse', isMute: false, ...ben }],
  ['is warned', { action: 'WarnResponse', reason: 'Be kind', ...ben }],
])('his turn, question, cards and bet stay as they are when somebody else %s', (_what, message) => {
  const { table, board, tell } = asked()
  const others = ['players', 'potData', 'stateChange', 'chatDetails', 'chatHistoryDetails']
  const ownThings = () =>
    structuredClone([
      Object.entries(board).filter(([name]) => !others.includes(name)),
      board.players.filter(({ userId }) => userId === 42 || userId === 6),
      board.chatHistoryDetails.isMute,
    ])
  const before = ownThings()
  const emit = jest.spyOn(table, 'emit')
  tell(message)
  expect(ownThings()).toEqual(before)
  // The clocks are told as they stand.
  const heard = emit.mock.calls.map(([name]) => name)
  expect(heard.filter((name) => /_[0245]$/.test(name) && !/^(timerUpdate|playerPatchInfo)/.test(name))).toEqual([])
  jest.advanceTimersByTime(2000)
  expect(board.players[0]!.timerModel.timeCounter).toBe(13)
})
