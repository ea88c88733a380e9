import { createEmptyHandHistory } from '#poker/core/HandHistory'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import { getPopupTranslations } from '#poker/services/uiEvents'
import { createEmptyBoard } from '../boardModel'
import { tableSessions, type GameDataService } from '../GameDataService'
import { TableConnection } from '../TableConnection'
import { createTableWithOwnTurn } from '../testing/createTableWithOwnTurn'

/** Creates a table with a fake server, and records the events for its views. */
function createTableWithFakeServer(boardId = '7', data: unknown = '') {
  const scene = createTableWithOwnTurn({ boardId, data })
  const events: unknown[][] = []
  for (const name of [
    'showGameCommonPopup',
    'GameToast_42',
    'boardResponseUpdate',
    'DealRequest',
    'showCardEvent_2',
  ] as const)
    scene.table.on(name, (...values) => events.push([name, ...values]))
  return { ...scene, events }
}

beforeEach(() => {
  StaticKey.sockConClientParams = { sessionId: 'abc' }
  StaticKey.LOBBY_MAIN_CATEGORY = { id: 1 } as never
})
afterEach(() => tableSessions.clear())

const defaultFields = { sessionId: 'abc', gameType: 1 }
test.each<[(table: GameDataService) => unknown, string, object]>([
  [(table) => table.raiseRequest(7, '9'), 'RaiseRequest', { ...defaultFields, roomId: 7, betAmount: 9 }],
  [(table) => table.sendAdvancedCheckboxRequest(7, -1), 'AdvancedCheckUpdateAction', { checkKey: -1, betAmount: 0 }],
  [(table) => table.reserveSeatRequest(true, 4), 'ReservedRequest', { roomId: '9', latitude: '', longitude: '' }],
  [
    (table) => table.joinTableRequest({ buyIn: 50, tableIndex: 4, autoTopup: true }),
    'JoinTableRequest',
    { tempBalance: '50', autoBuyIn: true, buyIn: true, roomId: 7 },
  ],
  [(table) => table.sendAutoBbRequest({ roomId: 7, status: 1 }), 'waitBBStateRequest', { tableIndex: 0, status: 1 }],
  [
    (table) => table.sendShowCardRequest(7, [2, 3]),
    'ShowCardRequest',
    { showCardNo1: 0, showCardNo2: 1, showCardNo3: 1, showCardNo4: 0, showCardNo5: 0, showCardNo6: 0 },
  ],
  [
    (table) => table.sendSubAdminActions({ roomId: 7, userId: 5, messageId: 9 }, 3),
    'ChatManageRequest',
    { reason: 'Muted Chat', message: 'xyz', MuteTime: 120 },
  ],
  [(table) => table.getTournamentDetails(), 'TournamentDetailsRequest', { tournamentId: '55', roomId: '9' }],
  [(table) => table.sendDealMakingRequest(true), 'DealProcessRequest', { tournamentId: '55', roomId: 9 }],
  [
    (table) => table.sendRebuyRequest(0, 7),
    'RebuyAutoButtonRequest',
    { doubleRebuy: false, leaveTourne: false, finalRebuy: true },
  ],
  [
    (table) => table.sendRebuyRequest(1, 7),
    'RebuyAutoButtonRequest',
    { doubleRebuy: true, leaveTourne: false, finalRebuy: false },
  ],
  [
    (table) => table.sendRebuyRequest(-1, 7),
    'RebuyAutoButtonRequest',
    { doubleRebuy: false, leaveTourne: true, finalRebuy: false },
  ],
])('%s sends the request "%s"', (sendRequest, type, fields) => {
  const { table, requests } = createTableWithFakeServer('55T9')
  sendRequest(table)
  expect(requests[0]).toMatchObject({ type, classObj: { sessionId: 'abc', ...fields } })
})

test.each([
  ['with terms', { classObj: { dealAccepted: true } }, 1],
  ['without terms', '', 0],
])('the deal popup is only updated by a response with terms: %s', async (_what, data, times) => {
  const { table, events } = createTableWithFakeServer('55T9', data)
  await table.sendDealMakingRequest(true)
  expect(events.filter(([name]) => name === 'DealRequest')).toHaveLength(times)
})

test('a request with an invalid amount is never sent', async () => {
  const { table, requests } = createTableWithFakeServer()
  await table.raiseRequest(7, NaN)
  await table.sendTopupRequest(7, 'a lot')
  await table.joinTableRequest({ buyIn: -1, tableIndex: 4, autoTopup: false })
  expect(requests).toEqual([])
})

test('an emoji is sent without a lobby id, and a balance request with the lobby id of the table in front', () => {
  const { table, requests } = createTableWithFakeServer()
  StaticKey.ACTIVE_TABLES_DATA = [{ active: true, lobbyId: 4 } as never]
  void table.sendEmojiRequest(3)
  void table.balanceRefreshRequest(0)
  StaticKey.ACTIVE_TABLES_DATA = []
  expect(requests[0]?.classObj).toEqual({ sessionId: 'abc', smilyId: 3 })
  expect(requests[1]?.classObj).toEqual({ sessionId: 'abc', gameType: 4, mode: 'demo', roomId: 0 })
})

test.each([
  [{ topupLoad: true, errorCode: 0, message: 'yes' }, true],
  [{ topupLoad: false, errorCode: '102', message: 'too poor' }, true],
  [{ topupLoad: false, errorCode: 104, message: 'not now' }, false],
  [undefined, false],
])('after the response %p, the top-up popup is shown: %s', (classObj, isOffered) => {
  const { table, events } = createTableWithFakeServer('7', classObj ? { classObj } : {})
  void table.topupLoadRequest(7)
  expect(events.at(-1)).toMatchObject(['showGameCommonPopup', 13, isOffered, {}])
  expect(events.some(([name]) => name === 'GameToast_42')).toBe(!isOffered)
})

test.each([
  ['real', 1, { realBalance: 0, practiceBalance: 500 }],
  ['practice', 4, { realBalance: 100, practiceBalance: 0 }],
])('a balance of 0 in a response replaces the old balance, at a %s money table', (_money, lobbyId, balances) => {
  const { table } = createTableWithFakeServer('7', {
    classObj: { action: 'BalanceRefreshResponse', realBalance: 0, playMoneyBalance: 0 },
  })
  Object.assign(StaticKey.PROFILE_INFO_DATA!, { realBalance: 100, practiceBalance: 500 })
  StaticKey.ACTIVE_TABLES_DATA = [{ active: true, lobbyId } as never]
  void table.balanceRefreshRequest(3)
  StaticKey.ACTIVE_TABLES_DATA = []
  expect(StaticKey.PROFILE_INFO_DATA).toMatchObject(balances)
})

test('a page of the hand history is ignored if its popup has been closed', () => {
  const { table } = createTableWithFakeServer()
  const events: unknown[] = []
  table.on('HandHistoryResponse', (pages) => events.push(pages))
  const data = { hands: [], totalHands: 3, recordsPerPage: 10 }
  const answers: ((reply: Reply) => void)[] = []
  Object.assign(table, {
    connection: { send: (_envelope: unknown, onReply: (reply: Reply) => void) => answers.push(onReply) },
  })
  void table.handHistoryRequest(7, 1)
  StaticKey.HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()
  void table.handHistoryRequest(7, 1)
  for (const onReply of answers) onReply({ err: null, data: { classObj: { action: 'HandHistoryResponse', data } } })
  expect(events).toHaveLength(1)
})

test('an empty response to the choice of cards to show means that none are shown', () => {
  const { table, events } = createTableWithFakeServer()
  void table.sendShowCardRequest(7, [2])
  expect(events).toEqual([[`${PokerEventNames.SHOW_CARD_EVENT}_2`, false]])
})

test('only one betting action is sent per turn, and the player can act again if it is refused', async () => {
  const { table, requests, server, events } = createTableWithFakeServer()
  let respond = (_reply: Reply) => {}
  server.reply = new Promise((settle) => (respond = settle))
  const call = table.callRequest(7)
  expect(await table.foldRequest(7)).toMatchObject({ err: 'not your turn' })
  expect(requests).toHaveLength(1)
  respond({ err: 'It is not your turn.', data: {} })
  await call
  expect(events).toEqual([['GameToast_42', { status: true, message: 'It is not your turn.' }]])
  server.reply = { err: null, data: {} }
  await table.foldRequest(7)
  expect(requests).toHaveLength(2)
  expect(await table.callRequest(7)).toMatchObject({ err: 'not your turn' })
  expect(events).toHaveLength(1)
})

test.each<[string, (table: GameDataService) => unknown]>([
  ['call', (table) => table.callRequest(7)],
  ['reservation', (table) => table.reserveSeatRequest(true, 4)],
  ['request to leave a seat', (table) => table.sendLeaveSeatRequest({ tableIndex: 0, isButtonTrigger: 1, roomId: 7 })],
  ['buy-in', (table) => table.joinTableRequest({ buyIn: 50, tableIndex: 4, autoTopup: false })],
  ['top-up', (table) => table.sendTopupRequest(7, 50)],
  ['rebuy', (table) => table.manualRebuyRequest(7)],
  ['rebuy after an offer', (table) => table.sendRebuyRequest(0, 7)],
  ['request for an add-on', (table) => table.sendAddonRequest(7)],
  ['deal', (table) => table.sendDealMakingRequest(true)],
])(
  'a %s without a response reconnects the table, unless it has already reconnected or is closed',
  (_what, sendRequest) => {
    jest.useFakeTimers()
    for (const state of ['silent', 'found', 'closed']) {
      const { table, server } = createTableWithFakeServer()
      server.reply = new Promise(() => {})
      const reconnect = jest.spyOn(table, 'reconnect').mockReturnValue()
      void sendRequest(table)
      if (state === 'found') table.boardModel = createEmptyBoard()
      if (state === 'closed') table.coreGameHandler.dispose()
      jest.advanceTimersByTime(5000)
      expect(reconnect).toHaveBeenCalledTimes(state === 'silent' ? 1 : 0)
    }
    jest.useRealTimers()
  },
)

test.each<[string, (table: GameDataService) => unknown]>([
  ['without a known seat', (table) => (table.boardModel = createEmptyBoard())],
  ['without a connection', (table) => Object.assign(table, { connection: new TableConnection(table) })],
])('requesting a top-up %s closes the popup and shows an error', async (_when, disconnect) => {
  const { table, events } = createTableWithFakeServer()
  disconnect(table)
  await table.topupLoadRequest(7)
  expect(events).toMatchObject([
    ['GameToast_42', { message: getPopupTranslations().server_error_txt }],
    ['showGameCommonPopup', 13, false, {}],
  ])
})

test('a complaint to the admin that could not be sent shows an error', async () => {
  const { table, server } = createTableWithFakeServer()
  const showNotice = jest.fn()
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, showNotice)
  server.reply = { err: 'not connected', data: {} }
  await table.sendContactAdminRequest({ roomId: 7, userId: 5, message: 'rude' })
  expect(showNotice).toHaveBeenCalledWith(6, { status: true }, getPopupTranslations().server_error_txt)
  StaticKey.GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, showNotice)
})
