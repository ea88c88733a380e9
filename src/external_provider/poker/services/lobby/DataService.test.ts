import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { environment } from '#poker/core/environment'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import type { PlayedTable, TableList } from '#poker/services/protocol/lobbyMessages'
import type { MessagePopup } from '#poker/services/tell'
import { GameDataService } from '#poker/services/table/GameDataService'
import { emptyActiveTables } from '#poker/services/table/openTables/activeTables'
import { boardWith, OWN } from '#poker/services/table/testing/scene'
import { retryLostConnections } from '#poker/services/transport/SocketioManager'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { until } from '#shared/testing/until'
import { DataService } from './DataService'
import { leavePoker } from './leavePoker'
import { menuList, playerInfo, tableEntry, tournamentEntry } from './testing/lobby'
import { LobbyPeer } from './testing/LobbyPeer'

const KEY = '/ws/mainLobby'
const list: TableList = {
  lobbyDetailsMap: { 19: [tableEntry()], 210: [tournamentEntry()], 4: [] },
  cashGameGroupingDetails: {},
  tournamentGroupingDetails: {},
}

let peer: LobbyPeer
/** What the lobby has told its screens and, as "launcher", the launcher. */
let heard: [name: string, ...values: unknown[]][]

const names = () => heard.map(([name]) => name)
const said = (name: string) => heard.filter(([one]) => one === name).map(([, ...values]) => values)
const rows = () => (said('lobbyTableListingUpdate').at(-1)?.[0] as { tableList: LobbyRow[] } | undefined)?.tableList

const enter = () => DataService.getInstance(KEY)
async function enterLobby() {
  const lobby = enter()
  await until(rows)
  return lobby
}

beforeEach(async () => {
  peer = new LobbyPeer({ PlayerInfoRequest: playerInfo(), TableRequest: list, PrivateTableRequest: { status: true } })
  const port = await peer.start()
  jest.replaceProperty(environment.socketConfig, 'params', { reconnectionDelay: 10 })
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost', port }
  StaticKey.sockConClientParams = { sessionId: 's1', displayPlayerName: 'Ada' }
  StaticKey.sockConGameParams = 'g1'
  StaticKey.LOBBY_MAIN_CATEGORY = undefined
  StaticKey.CURRENT_SCREEN_NAME = 'lobby'
  processValues.selectedIndexInGame = { id: 0, subCategoryId: null, midCategoryId: null }
  heard = []
  const emit = StaticKey.GLOBAL_EMITTER.emit.bind(StaticKey.GLOBAL_EMITTER)
  jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockImplementation((name, ...values) => {
    heard.push([name, ...values])
    return emit(name, ...values)
  })
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', ({ navigationType }) => heard.push(['launcher', navigationType]))
})

afterEach(async () => {
  leavePoker()
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
  jest.restoreAllMocks()
  await peer.stop()
})

test('from the connection to a filled list', async () => {
  await enterLobby()
  expect(peer.cookies).toEqual(['UserInfo={"authToken":"s1","additionalParams":{"gameParams":"g1","authToken":"s1"}}'])
  expect(peer.asked[0]).toMatchObject({ classObj: { authToken: 's1', aliasName: 'Ada', packVersion: '1.1.43' } })
  expect(peer.asked[1]).toMatchObject({ type: 'TableRequest', classObj: { lobbyId: 1, SessionId: 's1', userId: 42 } })
  const order = [
    'profileInfoUpdate',
    'lobbyShimmerLoader',
    'launcher',
    'lobbyCategoryUpdate',
    'lobbyTableListingUpdate',
  ]
  expect(names().filter((name) => order.includes(name))).toEqual(order)
  expect(rows()!.map(({ roomId }) => roomId)).toEqual([101])
  await until(() => peer.types().includes('userPlayedTableRequest'))
})

test('the server is told whether the player sits at a desk', async () => {
  const lobby = await enterLobby()
  StaticKey.IS_DESKTOP_BROWSER = true
  await lobby.getPlayerInfoResponse()
  StaticKey.IS_DESKTOP_BROWSER = false
  const asked = peer.asked.filter(({ type }) => type === 'PlayerInfoRequest')
  expect(asked.map(({ classObj }) => classObj.deviceType)).toEqual([2, 1])
})

test('the category and tab that were picked before count for the first list only', async () => {
  processValues.selectedIndexInGame = { id: 1, subCategoryId: null, midCategoryId: 7 }
  const lobby = await enterLobby()
  expect([StaticKey.LOBBY_MAIN_CATEGORY!.id, StaticKey.LOBBY_MIDDLE_CATEGORY!.id]).toEqual([2, 7])
  const [cash] = StaticKey.PROFILE_INFO_DATA!.categories
  StaticKey.LOBBY_MAIN_CATEGORY = cash
  await lobby.getPlayerInfoResponse()
  expect([StaticKey.LOBBY_MAIN_CATEGORY!.id, StaticKey.LOBBY_MIDDLE_CATEGORY!.id]).toEqual([1, 1])
})

test('a profile that fails says so, and "Okay" asks again', async () => {
  peer.answers.PlayerInfoRequest = 'refuse'
  enter()
  await until(() => said('ShowMessage').length)
  expect(names()).toEqual(expect.arrayContaining(['launcher', 'lobbyShimmerLoader', 'lobbyTableLoader']))
  peer.answers.PlayerInfoRequest = playerInfo()
  ;(said('ShowMessage')[0]![0] as MessagePopup).onOkay!()
  await until(() => said('loaderanimationEvent').length === 2)
  expect(said('loaderanimationEvent')).toEqual([[{ status: true }], [{ status: false }]])
  expect(rows()).toHaveLength(1)
})

test('a player without an alias is asked for one', async () => {
  peer.answers.PlayerInfoRequest = { errorCode: 210, errorMessage: '' }
  const lobby = enter()
  await until(() => said('initialLoader').length)
  expect(said('aliasUpdateInfo')).toMatchObject([[{ data: { classObj: { errorCode: 210 } } }]])
  peer.answers.PlayerInfoRequest = 'refuse'
  expect(await lobby.updateAliasName('Eve')).toMatchObject({ err: 'refused' })
  expect(peer.asked.at(-1)).toMatchObject({ classObj: { aliasName: 'Eve' } })
  expect(said('ShowMessage')).toEqual([])
})

test('a category whose list fails gives way to the one before', async () => {
  const lobby = await enterLobby()
  const [cash, tournaments] = StaticKey.PROFILE_INFO_DATA!.categories
  peer.answers.TableRequest = 'refuse'
  StaticKey.LOBBY_MAIN_CATEGORY = tournaments
  await lobby.getLobbyTables(tournaments!)
  expect(StaticKey.LOBBY_MAIN_CATEGORY).toMatchObject({ id: cash!.id })
  expect(rows()).toHaveLength(1)
  expect(said('ShowMessage')).toHaveLength(1)
  // Its rows have to stay current, whichever category the server thinks is on screen.
  await until(() => peer.asked.at(-1)?.classObj.lobbyId === cash!.id)
})

test('a list that fails when it is loaded anew says so, and is asked for again or later; behind a table it waits until he is back', async () => {
  const lobby = await enterLobby()
  const [cash] = StaticKey.PROFILE_INFO_DATA!.categories
  peer.answers.TableRequest = 'refuse'
  StaticKey.MAIN_LOBBY_SOCKET_PAUSE = true
  await lobby.getLobbyTables(cash!)
  expect(said('ShowMessage')).toEqual([])
  StaticKey.MAIN_LOBBY_SOCKET_PAUSE = false
  await lobby.getLobbyTables(cash!)
  peer.answers.TableRequest = { ...list, lobbyDetailsMap: { 19: [tableEntry({ id: 102 })] } }
  const { onOkay, laterText } = said('ShowMessage')[0]![0] as MessagePopup
  // His open tables lie behind the message.
  expect(laterText).toBe('Later')
  onOkay!()
  await until(() => rows()![0]!.roomId === 102)
})

test('no loader lies over the table to which a tournament has taken him before he presses "Okay"', async () => {
  const lobby = await enterLobby()
  peer.answers.PlayerInfoRequest = 'refuse'
  await lobby.getPlayerInfoResponse()
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  ;(said('ShowMessage')[0]![0] as MessagePopup).onOkay!()
  await until(() => said('loaderanimationEvent').length)
  expect(said('loaderanimationEvent')).toEqual([[{ status: false }]])
})

test('rows of one category never show under another', async () => {
  const lobby = await enterLobby()
  const [cash, tournaments, practice] = StaticKey.PROFILE_INFO_DATA!.categories
  StaticKey.LOBBY_MAIN_CATEGORY = tournaments
  const late = lobby.getLobbyTables(tournaments!)
  StaticKey.LOBBY_MAIN_CATEGORY = practice
  await late
  lobby.updateSubCategoryHighlightData(tournaments!.middleCategories![0]!)
  expect(rows()).toEqual([])
  heard = []
  peer.push({ action: 'RoomRefreshResponse', roomRefreshList: [], addDetails: {}, removeDetails: { 1: { 1: [101] } } })
  peer.push({ action: 'BalanceRefreshResponse', realBalance: 0, playMoneyBalance: 7 })
  await until(() => said('playerbalanceupdate').length)
  expect(names()).toEqual(['playerbalanceupdate'])
  expect(StaticKey.PROFILE_INFO_DATA).toMatchObject({ realBalance: 0, practiceBalance: 7 })
  expect(StaticKey.LOBBY_TABLE_MODAL_DATA).toHaveLength(1)
  expect(cash!.id).toBe(lobby.shownCategory!.id)
})

test('rows that are loaded again when he is back from a table are news, not what he asked for', async () => {
  await enterLobby()
  heard = []
  StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', false)
  await until(rows)
  expect(said('lobbyTableListingUpdate')).toMatchObject([[{ isRefreshTable: false }]])
})

const { GLOBAL_EMITTER } = StaticKey
test.each([
  ['from a table', () => void GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', false)],
  [
    'with a new line',
    () =>
      new Promise<void>((back) => {
        // It tells that the line is lost, and then that it is back.
        GLOBAL_EMITTER.once('showDisconnectionPopUp', () => GLOBAL_EMITTER.once('showDisconnectionPopUp', back))
        peer.drop()
      }),
  ],
])('once he is back %s, no answer takes back the tab and the chip that he taps', async (_, comeBack) => {
  const lobby = await enterLobby()
  const { middleCategories, subCategories } = StaticKey.LOBBY_MAIN_CATEGORY!
  await comeBack()
  StaticKey.LOBBY_MIDDLE_CATEGORY = middleCategories![1]
  StaticKey.LOBBY_SUB_CATEGORY = { ...subCategories![0]!, highlight: true }
  heard = []
  lobby.filterLobbyTables()
  expect(rows()).toEqual([])
  await until(() => said('lobbyTableListingUpdate').length > 1)
  expect(rows()).toEqual([])
  expect([StaticKey.LOBBY_MIDDLE_CATEGORY!.id, StaticKey.LOBBY_SUB_CATEGORY]).toMatchObject([2, { highlight: true }])
})

test('a category without tabs shows all its rows and no chip', async () => {
  const lobby = await enterLobby()
  StaticKey.LOBBY_SUB_CATEGORY = { ...StaticKey.LOBBY_SUB_CATEGORY!, highlight: true }
  StaticKey.LOBBY_MAIN_CATEGORY = StaticKey.PROFILE_INFO_DATA!.categories[2]
  peer.answers.TableRequest = { ...list, lobbyDetailsMap: { 4: [tableEntry({ id: 9, lobbyId: 4 })] } }
  await lobby.getLobbyTables(StaticKey.LOBBY_MAIN_CATEGORY!)
  expect(rows()!.map(({ roomId }) => roomId)).toEqual([9])
  expect(StaticKey.LOBBY_MIDDLE_CATEGORY).toBeUndefined()
  expect(StaticKey.LOBBY_SUB_CATEGORY).toMatchObject({ id: menuList[2]!.subTabCategories![0]!.id, highlight: false })
})

test('one message may change counts, additions and removals, each told by itself', async () => {
  await enterLobby()
  heard = []
  peer.push({
    action: 'RoomRefreshResponse',
    roomRefreshList: [
      {
        id: 101,
        lobbyId: 1,
        gameId: 1,
        maxPlayers: 6,
        currentPlayerCount: 1,
        waitingListUsers: [],
        playerRefresh: { Ada: 5 },
        anonumousPlayers: null,
      },
    ],
    addDetails: { 1: { 1: [tableEntry({ id: 102 })] } },
    removeDetails: { 1: { 1: [101] } },
  })
  await until(() => names().length === 3)
  expect(said('lobbyTableListingUpdate')).toMatchObject(
    [[101], [102, 101], [102]].map((ids) => [
      { tableList: ids.map((roomId) => ({ roomId })), isRefreshTable: false, preserveSelection: true },
    ]),
  )
})

test('a list that comes while a table is in front sets no refreshes going', async () => {
  const lobby = await enterLobby()
  await until(() => peer.types().includes('userPlayedTableRequest'))
  StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', true)
  await lobby.getLobbyTables(StaticKey.LOBBY_MAIN_CATEGORY!)
  await until(() => peer.types().at(-1) === 'LobbyRefreshRemoveRequest')
  expect(peer.types().slice(-3)).toEqual(['LobbyRefreshRemoveRequest', 'TableRequest', 'LobbyRefreshRemoveRequest'])
})

test('at a table the lobby is muted, except for the balance and what takes the player to another table', async () => {
  await enterLobby()
  const pause = (isPaused: boolean) => StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', isPaused)
  pause(true)
  heard = []
  peer.push({ action: 'AvatarResponse', avatarNumber: 3, avatarImage: '' } as never)
  peer.push({ action: 'BalanceRefreshResponse', realBalance: 908, playMoneyBalance: 1 })
  peer.push({ action: 'TournamentTableStartResponse', gameType: 2, id: 9, tournamentId: 55 } as never)
  await until(() => said('openNewGameTable').length)
  expect(said('openNewGameTable')).toEqual([['55T9']])
  expect(names()).not.toContain('avatarUpdate')
  expect(said('playerbalanceupdate')).toHaveLength(1)
  expect(StaticKey.PROFILE_INFO_DATA?.realBalance).toBe(908)
  pause(false)
  await until(rows)
  expect(peer.types().slice(-2)).toEqual(['LobbyRefreshRemoveRequest', 'TableRequest'])
})

test('when the lobby has a new line, it takes the cards off the tiles, but for those that a table keeps', async () => {
  const lobby = await enterLobby()
  for (const boardId of ['1', '2']) lobby.changeActiveTableModelData({ boardId, cards: ['club_2'] } as ActiveTableModel)
  GameDataService.getInstance('2').boardModel = boardWith({ 4: OWN })
  lobby.connectionManager.emit('reconnect')
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ cards }) => cards)).toEqual([[], ['club_2']])
})

test('a table comes up on the game screen, a fifth one does not', async () => {
  const lobby = await enterLobby()
  const open = (roomId: number) =>
    lobby.changeActiveTableModelData({ roomId, boardId: `${roomId}` } as ActiveTableModel)
  open(1)
  open(2)
  open(1)
  expect(said('openNewGameTable')).toEqual([['1'], ['2'], ['1']])
  expect(said('changeScreenEvent')[0]).toEqual([{ screenName: 'game' }])
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ active }) => active)).toEqual([true, false])

  const played = [2, 3, 4, 5].map((tableId) => ({ tableId, tournamentName: `No. ${tableId}` }) as PlayedTable)
  processValues.DEEPLINK_DATA = { tourneyId: 9 }
  peer.push({ action: 'CashGamePlayedTablesResponse', userId: 42, tableDetails: played })
  await until(() => said('ShowMessage').length)
  expect(processValues.DEEPLINK_DATA).toBeUndefined()
  // The same again, after the line was away: he has read it, and stays where he is.
  heard = heard.filter(([name]) => name !== 'changeScreenEvent')
  peer.push({ action: 'CashGamePlayedTablesResponse', userId: 42, tableDetails: played })
  peer.push({ action: 'BalanceRefreshResponse', realBalance: 1, playMoneyBalance: 1 })
  await until(() => said('playerbalanceupdate').length > 1)
  expect(said('changeScreenEvent')).toEqual([])
  expect(said('ShowMessage')).toEqual([
    [{ status: true, message: expect.stringMatching(/^Maximum Tables Reached[^]*"No. 5"/) }],
  ])
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId)).toEqual(['1', '2', '3', '4'])
})

test('no open seat anywhere leaves the player in the lobby', async () => {
  await enterLobby()
  heard = []
  peer.push({ action: 'CashGamePlayedTablesResponse', userId: 42, tableDetails: [] })
  peer.push({ action: 'BalanceRefreshResponse', realBalance: 1, playMoneyBalance: 1 })
  await until(() => said('playerbalanceupdate').length)
  expect(names()).toEqual(['playerbalanceupdate'])
})

describe('in the grouped view', () => {
  const group = { boardId: '101', roomId: 101, groupId: 8, gameId: 1, coinType: 1 } as ActiveTableModel
  beforeEach(() => (peer.answers.PlayerInfoRequest = playerInfo({ quickLobbyView: 1 })))

  test('the server picks the table, and an open one is not asked for again', async () => {
    const lobby = await enterLobby()
    peer.answers.CashGameGroupTableOpenRequest = { tableDetails: { id: 333, lobbyId: 1 } as never }
    lobby.changeActiveTableModelData(group)
    await until(() => said('openNewGameTable').length)
    expect(StaticKey.ACTIVE_TABLES_DATA).toMatchObject([{ boardId: '333', groupId: 8, active: true }])
    lobby.changeActiveTableModelData({ ...group, boardId: '333' })
    expect(peer.types().filter((type) => type === 'CashGameGroupTableOpenRequest')).toHaveLength(1)
  })

  test('a group without a table takes the loader down and says so', async () => {
    const lobby = await enterLobby()
    peer.answers.CashGameGroupTableOpenRequest = 'refuse'
    lobby.changeActiveTableModelData(group)
    await until(() => said('ShowMessage').length)
    expect(said('loaderanimationEvent')).toEqual([[{ status: false }]])
  })

  test('tournaments are kept in their groups', async () => {
    processValues.selectedIndexInGame!.id = 1
    const entry = (id: number) => tournamentEntry({ id })
    peer.answers.TableRequest = {
      ...list,
      tournamentGroupingDetails: { 210: { 3: [entry(1), entry(2)], 7: [entry(3)] } },
    }
    await enterLobby()
    heard = []
    peer.push({
      action: 'TournamentRoomRefreshResponse',
      removeDetails: { 3: [entry(1)] },
      addDetails: { 3: [entry(1), entry(2)], 99: [entry(9)] },
      roomRefreshList: { 7: [{ id: 3, tournamentPlayerCount: 80, tournamentName: null as never }] },
    })
    await until(rows)
    expect(rows()!.map(({ roomId, headerText }) => [roomId, headerText])).toEqual([
      [2, 3],
      [1, 9],
      [3, 7],
    ])
    expect(rows()![2]).toMatchObject({ tournamentPlayerCount: 80, tournamentName: 'Sunday' })
  })
})

test('a lost line heals by itself and ends what was asked', async () => {
  const lobby = await enterLobby()
  StaticKey.LOBBY_MAIN_CATEGORY = StaticKey.PROFILE_INFO_DATA!.categories[1]
  peer.answers.PrivateTableRequest = 'keep silent'
  const asked = lobby.privateTableRequest('0'.repeat(32), 5)
  await until(() => peer.types().includes('PrivateTableRequest'))
  // He buys in at a table meanwhile.
  peer.answers.PlayerInfoRequest = playerInfo({ realBalance: 100 })
  heard = []
  peer.drop()
  expect(await asked).toMatchObject({ err: 'not connected' })
  expect(await lobby.privateTableRequest('0'.repeat(32), 5)).toMatchObject({ err: 'not connected' })
  await until(rows)
  expect(said('showDisconnectionPopUp')).toEqual([[true, ''], [false]])
  expect(said('ShowMessage')).toEqual([])
  expect(said('playerbalanceupdate')).toMatchObject([[{ realBalance: 100 }]])
  expect(StaticKey.LOBBY_MAIN_CATEGORY!.id).toBe(2)
})

test('given up while a table is open, the lobby keeps silent and goes on trying', async () => {
  const lobby = await enterLobby()
  lobby.changeActiveTableModelData({ boardId: '1' } as ActiveTableModel)
  const goTo = (screenName: string) => {
    StaticKey.CURRENT_SCREEN_NAME = screenName
    StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', screenName === 'game')
  }
  goTo('game')
  heard = []
  peer.throwOut()
  await until(() => said('showDisconnectionPopUp').length)
  retryLostConnections() // the network is back
  await until(rows)

  const { setTimeout } = global
  const halfMinutes = jest.spyOn(global, 'setTimeout')
  halfMinutes.mockImplementation((act, ms) => setTimeout(act, ms === 30_000 ? 10 : ms))
  heard = []
  lobby.connectionManager.emit('reconnect_failed', { why: 'away' })
  await until(rows)
  halfMinutes.mockRestore()

  heard = []
  peer.throwOut()
  await until(() => said('showDisconnectionPopUp').length)
  goTo('lobby')
  await until(() => rows() && said('showDisconnectionPopUp').length > 1)
  expect(said('showDisconnectionPopUp')).toEqual([[true, ''], [false]])
  expect(said('showErrorMessagePopUP')).toEqual([])

  emptyActiveTables()
  lobby.connectionManager.emit('reconnect_failed', { why: 'away' })
  expect(said('showErrorMessagePopUP')).toHaveLength(1)
})

test('a line that the server has closed is called again, and only its refusal ends the session', async () => {
  await enterLobby()
  heard = []
  peer.throwOut()
  await until(rows)
  expect(said('showErrorMessagePopUP')).toEqual([])
  peer.isSessionOver = true
  peer.throwOut()
  await until(() => said('showErrorMessagePopUP').length)
})

test('a session that has ended is told while a table is open, too, and the table offers no other try', async () => {
  const lobby = await enterLobby()
  lobby.changeActiveTableModelData({ boardId: '1' } as ActiveTableModel)
  const { state } = GameDataService.getInstance('1').connection
  state.show({ kind: 'lost' })
  heard = []
  peer.isSessionOver = true
  peer.drop()
  await until(() => said('showErrorMessagePopUP').length)
  expect(said('showDisconnectionPopUp')).toEqual([[true, ''], [false]])
  expect(state.current.kind).toBe('closed')
})

test('signed out by the server: everything is closed before the reason shows', async () => {
  const listeners = StaticKey.GLOBAL_EMITTER.listenerCount()
  const lobby = await enterLobby()
  StaticKey.GLOBAL_EMITTER.once('logoutScreenEvent', leavePoker)
  lobby.changeActiveTableModelData({ boardId: '1' } as ActiveTableModel)
  heard = []
  peer.push({ action: 'LogoutResponse', status: 2 })
  await until(() => said('showErrorMessagePopUP').length)
  expect(names().at(-1)).toBe('showErrorMessagePopUP')
  expect([DataService.classIns.size, StaticKey.ACTIVE_TABLES_DATA.length]).toEqual([0, 0])
  expect(StaticKey.GLOBAL_EMITTER.listenerCount()).toBe(listeners)
  await until(() => peer.connections === 0)
})

test('fifty comings and goings leave no connection and no listener behind', async () => {
  const listeners = StaticKey.GLOBAL_EMITTER.listenerCount()
  for (let visit = 0; visit < 50; visit++) {
    const connects = peer.cookies.length
    enter().changeActiveTableModelData({ boardId: '1' } as ActiveTableModel)
    // Every other player turns round in the doorway.
    if (visit % 2) await until(() => peer.cookies.length > connects)
    leavePoker()
  }
  await until(() => peer.connections === 0)
  expect(StaticKey.GLOBAL_EMITTER.listenerCount()).toBe(listeners)
})

test('a server that may not have the session id is not asked', () => {
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost/x?', port: 1 }
  enter()
  expect(names()).toEqual(['showErrorMessagePopUP', 'showDisconnectionPopUp'])
})
