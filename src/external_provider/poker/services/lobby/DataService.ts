import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { environment } from '#poker/core/environment'
import type { FilterGroup, FilterItem, LobbyCategory, LobbyRow } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketEvents } from '#poker/core/SocketEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { tellChildren } from '#poker/desktop/windowMessages'
import type { LobbyPush, LobbyRequests, LobbyRequestType } from '#poker/services/protocol/lobbyMessages'
import { sessions } from '#poker/services/table/GameDataService'
import { popupTexts, tell, tellSessionOver } from '#poker/services/tell'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import { readMessage } from '#poker/services/transport/readMessage'
import type { GivenUp } from '#poker/services/transport/SocketioManager'
import { lobbyConnection, sessionId } from './connection'
import { filterLobbySelection } from './filterChoice'
import * as opening from './opening'
import * as player from './player'
import { takePush } from './pushes'
import * as selection from './selection'
import type { Answer, LobbySession } from './session'
import * as tableList from './tableList'

const NEXT_TRY_MS = 30_000

/**
 * The lobby's connection, under its namespace. Only the wait screen makes one; everybody else looks here at the moment
 * of use and does nothing when it is gone.
 */
export const lobbyClients = new Map<string, DataService>()
export const lobbyClient = () => lobbyClients.get(environment.socketConfig.nameSpaceMainLobby)

/** The lobby's connection to its server: it asks, keeps the rows current and opens tables. */
export class DataService implements LobbySession {
  static classIns = lobbyClients

  /** Connects at once when there is none. Only the wait screen may do that; everybody else looks into `classIns`. */
  static getInstance(key: string) {
    const known = lobbyClients.get(key)
    if (known) return known
    const made = new DataService()
    lobbyClients.set(key, made)
    made.createSocketConnection()
    return made
  }

  connectionManager: ConnectionManagerService
  /** The main category whose rows are held. */
  shownCategory?: LobbyCategory
  /** Those of them that tab, chip and filters let through. */
  shownRows: LobbyRow[] = []
  /** The category picked before the lobby opened counts for the first profile only. */
  isHintUsed = false

  constructor() {
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.MAIN_LOBBY_SOCKET_PAUSE_ACTION, this.pauseStartSocketListerner)
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.ON_TABLE_EXIT, this.takeRoom)
    this.connectionManager = this.hear(new ConnectionManagerService())
  }

  private takeRoom = () => opening.takeRoom(this)

  private hear = (connection: ConnectionManagerService) =>
    connection
      .on(SocketEvents.CONNECT_ACTION, () => this.connected())
      .on(SocketEvents.DISCONNECT, () => this.disconnected())
      .on(SocketEvents.RECONNECT, opening.updateActiveTableTimerStatus)
      .on(SocketEvents.RECONNECT_FAILED, (why: GivenUp) => this.givenUp(why))
      .on(SocketEvents.ERROR, ({ message }: { message: string }) => tell('SHOW_ERROR_MESSAGE_POPUP', message))
      .on(SocketEvents.RESPONSE, (push: { data: unknown }) => {
        const message = readMessage<LobbyPush>(push)
        if (message) takePush(this, message)
      })

  createSocketConnection() {
    if (environment.useMockConnection) return void this.openMockConnection()
    const params = lobbyConnection()
    // A server that must not get the session id is as good as none.
    if (params) this.connectionManager.createSocketConnection(params)
    else this.givenUp({ why: 'session' })
  }

  /** Only a build that asks for canned answers loads them. */
  private async openMockConnection() {
    // Decided by the bundler: only `npm run dev` and the tests have such a file.
    if (process.env.NODE_ENV !== 'production') {
      const { MockManagerService } = await import('#poker/services/mock/MockManagerService')
      const nameSpace = environment.socketConfig.nameSpaceMainLobby
      // The player may have left meanwhile.
      if (lobbyClients.get(nameSpace) !== this) return
      const connection = new MockManagerService()
      this.connectionManager = this.hear(connection)
      connection.createSocketConnection({ nameSpace })
    }
  }

  deleteInstance = (key: string) => void lobbyClients.delete(key)

  /** For good: what was asked stays unanswered, and the pause of the screens reaches it no more. */
  disconnectSocket = () => {
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.MAIN_LOBBY_SOCKET_PAUSE_ACTION, this.pauseStartSocketListerner)
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.ON_TABLE_EXIT, this.takeRoom)
    this.connectionManager.removeAllListeners()
    this.connectionManager.destroy()
  }

  private connected() {
    // A new line begins at the first tab. Chosen before he can tap, it takes back nothing that he chooses himself.
    const main = StaticKey.LOBBY_MAIN_CATEGORY
    if (main && tableList.hasRowsOfSelected(this)) this.updateCategoryHighlightData(main, true, true)
    void this.getPlayerInfoResponse()
    tell('SHOW_DISCONNECTION_POPUP', false)
  }

  private disconnected() {
    tell('SHOW_DISCONNECTION_POPUP', true, '')
    // Meanwhile a tournament may call him to his table.
    StaticKey.CALL_USER_PLAYED_REQUEST = true
  }

  private givenUp({ why }: GivenUp) {
    // Whether his session is over he learns at the door.
    if (why === 'closed') return this.connectionManager.retryLater()
    // His tables go on without the lobby's line, but a tournament that starts has to reach him there.
    if (why !== 'session' && StaticKey.ACTIVE_TABLES_DATA.length) return this.connectionManager.retryLater(NEXT_TRY_MS)
    this.connectionManager.destroy()
    // None of his tables offers another try behind the message.
    for (const { connection } of sessions.values()) connection.close()
    tellChildren({ message: 'logout', data: popupTexts().Invalid_Session })
    tellSessionOver()
    tell('SHOW_DISCONNECTION_POPUP', false)
  }

  async ask<Type extends LobbyRequestType>(type: Type, classObj: LobbyRequests[Type]): Promise<Answer<Type>> {
    const reply = await this.connectionManager.sendServerRequest({ type, classObj })
    return { ...reply, answer: reply.err ? undefined : readMessage(reply) }
  }

  /** Mutes the lobby while a table or a tournament is in front; on return its rows are asked for anew. */
  pauseStartSocketListerner = (isPaused: boolean) => {
    StaticKey.MAIN_LOBBY_SOCKET_PAUSE = isPaused
    // Back in the lobby he does not wait for the next try.
    if (!isPaused && !this.connectionManager.isConnected) return this.connectionManager.retry()
    const main = StaticKey.PROFILE_INFO_DATA?.categories.find(({ highlight }) => highlight)
    if (isPaused) this.stopRefreshes(main?.id)
    else if (main) void this.getLobbyTables(main)
  }

  stopRefreshes = (lobbyId: number | undefined) =>
    void this.ask('LobbyRefreshRemoveRequest', { sessionId: sessionId(), lobbyId })

  getPlayerInfoResponse = (alias = '') => player.getPlayerInfo(this, alias)
  updateAliasName = (alias: string) => player.updateAliasName(this, alias)
  getMyTicketResponse = () => player.getMyTickets(this)

  getLobbyTables = (main: LobbyCategory) => tableList.getLobbyTables(this, main)
  updateCategoryHighlightData = (main: LobbyCategory, announce = true, isReload = false) =>
    selection.chooseMain(this, main, announce, isReload)
  updateSubCategoryHighlightData = (category: LobbyCategory) => selection.chooseTabOrChip(this, category)
  updateCategoryHighlightDataFromLauncher = () => selection.takeNewHint(this)
  filterLobbyTables = () => tableList.tellRows(this)
  filterLobbySelection = (tapped: FilterGroup | FilterItem) => {
    filterLobbySelection(tapped)
    tell('LOBBY_FILTER_UPDATE')
  }

  changeActiveTableModelData = (table: ActiveTableModel) => opening.changeActiveTableModelData(this, table)
  privateTableRequest = (password: string, roomId: number) =>
    this.ask('PrivateTableRequest', { password, sessionId: sessionId(), roomId, gameType: '1' })
}
