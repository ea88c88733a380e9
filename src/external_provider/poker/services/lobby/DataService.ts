import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { environment } from '#poker/core/environment'
import type { FilterGroup, FilterItem, LobbyCategory, LobbyRow } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketEvents } from '#poker/core/SocketEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { sendToOtherWindows } from '#poker/desktop/windowMessages'
import type { LobbyPush, LobbyRequests, LobbyRequestType } from '#poker/services/protocol/lobbyMessages'
import { tableSessions } from '#poker/services/table/GameDataService'
import { getPopupTranslations, emitPokerEvent, showSessionExpiredMessage } from '#poker/services/uiEvents'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import { readMessage } from '#poker/services/transport/readMessage'
import type { ConnectionFailure } from '#poker/services/transport/SocketioManager'
import { updateCategoryHighlightData } from './categories'
import { getLobbyConnectionParams, getSessionId } from './connectionParams'
import { filterLobbySelection } from './filterSelection'
import { hasLoadFailed, isReloading } from './loadFailure'
import * as tableOpening from './tableOpening'
import * as player from './player'
import { handleLobbyPush } from './pushes'
import * as selection from './selection'
import type { LobbyReply, LobbySession } from './session'
import * as tableList from './tableList'

const RETRY_DELAY_MS = 30_000

/**
 * The lobby service, by namespace. The wait screen (`Preloader`) creates it. Leaving poker and logging out remove it,
 * so call `getLobbyClient` each time you need it, and do nothing if that returns undefined.
 */
export const lobbyClients = new Map<string, DataService>()
export const getLobbyClient = () => lobbyClients.get(environment.socketConfig.nameSpaceMainLobby)

/** The lobby service: sends requests to the server, keeps the table list up to date and opens tables. */
export class DataService implements LobbySession {
  static classIns = lobbyClients

  /**
   * Returns the lobby service, and connects if there is none. Only for the wait screen; use `getLobbyClient` elsewhere.
   */
  static getInstance(key: string) {
    const existing = lobbyClients.get(key)
    if (existing) return existing
    const lobby = new DataService()
    lobbyClients.set(key, lobby)
    lobby.createSocketConnection()
    return lobby
  }

  connectionManager: ConnectionManagerService
  /** The main category whose rows are loaded. */
  loadedCategory?: LobbyCategory
  latestListRequest?: Promise<unknown>
  /** The loaded rows that matched the tab, filter chip and filters when these were last applied. */
  shownRows: LobbyRow[] = []
  /** Whether the category chosen by the launcher, if any, has already been selected. */
  isLauncherCategoryApplied = false
  isProfileCurrent = false
  private missingTablesTimer: ReturnType<typeof setTimeout> | undefined

  constructor() {
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.MAIN_LOBBY_SOCKET_PAUSE_ACTION, this.pauseStartSocketListerner)
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.ON_TABLE_EXIT, this.onTableExit)
    this.connectionManager = this.attachHandlers(new ConnectionManagerService())
  }

  private onTableExit = () => tableOpening.retryUnopenedTables(this)

  private attachHandlers = (connection: ConnectionManagerService) =>
    connection
      .on(SocketEvents.CONNECT_ACTION, () => this.onConnected())
      .on(SocketEvents.DISCONNECT, () => this.onDisconnected())
      .on(SocketEvents.RECONNECT, tableOpening.updateActiveTableTimerStatus)
      .on(SocketEvents.RECONNECT_FAILED, (failure: ConnectionFailure) => this.onConnectionFailed(failure))
      .on(SocketEvents.ERROR, ({ message }: { message: string }) => emitPokerEvent('SHOW_ERROR_MESSAGE_POPUP', message))
      .on(SocketEvents.RESPONSE, (push: { data: unknown }) => {
        const message = readMessage<LobbyPush>(push)
        if (message) handleLobbyPush(this, message)
      })

  createSocketConnection() {
    if (environment.useMockConnection) return void this.openMockConnection()
    const params = getLobbyConnectionParams()
    // If the server isn't trusted, `params` is undefined. End the session, as if the server had refused it.
    if (params) this.connectionManager.createSocketConnection(params)
    else this.onConnectionFailed({ kind: 'session' })
  }

  /** Connects to canned responses instead of a server. */
  private async openMockConnection() {
    // Production builds omit this block, and with it the canned responses.
    if (process.env.NODE_ENV !== 'production') {
      const { MockManagerService } = await import('#poker/services/mock/MockManagerService')
      const nameSpace = environment.socketConfig.nameSpaceMainLobby
      // Don't connect if the player has left the lobby in the meantime.
      if (lobbyClients.get(nameSpace) !== this) return
      const connection = new MockManagerService()
      this.connectionManager = this.attachHandlers(connection)
      connection.createSocketConnection({ nameSpace })
    }
  }

  deleteInstance = (key: string) => void lobbyClients.delete(key)

  /** Closes the connection permanently: pending requests fail, and screen changes no longer pause or resume updates. */
  disconnectSocket = () => {
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.MAIN_LOBBY_SOCKET_PAUSE_ACTION, this.pauseStartSocketListerner)
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.ON_TABLE_EXIT, this.onTableExit)
    clearTimeout(this.missingTablesTimer)
    hasLoadFailed.show(false)
    this.connectionManager.removeAllListeners()
    this.connectionManager.destroy()
  }

  private onConnected() {
    // After a reconnect, select the first tab now. By the time the rows arrive, the player may have picked another tab.
    const main = StaticKey.LOBBY_MAIN_CATEGORY
    if (main && tableList.isSelectedCategoryLoaded(this)) this.updateCategoryHighlightData(main, true, true)
    this.isProfileCurrent = false
    void this.reload()
    emitPokerEvent('SHOW_DISCONNECTION_POPUP', false)
  }

  private onDisconnected() {
    emitPokerEvent('SHOW_DISCONNECTION_POPUP', true, '')
    // A tournament may start while the lobby is disconnected, so request the player's tables after the reconnect.
    StaticKey.CALL_USER_PLAYED_REQUEST = true
    // Let the tables reconnect first, because it may be the player's turn there.
    this.connectionManager.yieldReconnect(StaticKey.ACTIVE_TABLES_DATA.length > 0)
  }

  private onConnectionFailed({ kind }: ConnectionFailure) {
    // Reconnect after the server has closed the connection. If the session has expired, the server will refuse.
    if (kind === 'closed') return this.connectionManager.retryLater()
    // Keep reconnecting while tables are open. They work without the lobby's connection, but when a tournament starts,
    // the lobby has to open its table.
    if (kind !== 'session' && StaticKey.ACTIVE_TABLES_DATA.length)
      return this.connectionManager.retryLater(RETRY_DELAY_MS)
    this.connectionManager.destroy()
    // Close the tables' connections. Otherwise, the tables behind the "session expired" message would still offer to
    // reconnect.
    for (const { connection } of tableSessions.values()) connection.close()
    sendToOtherWindows({ message: 'logout', data: getPopupTranslations().Invalid_Session })
    showSessionExpiredMessage()
    emitPokerEvent('SHOW_DISCONNECTION_POPUP', false)
  }

  async sendRequest<Type extends LobbyRequestType>(
    type: Type,
    classObj: LobbyRequests[Type],
  ): Promise<LobbyReply<Type>> {
    const reply = await this.connectionManager.sendServerRequest({ type, classObj })
    return { ...reply, answer: reply.err ? undefined : readMessage(reply) }
  }

  /** Loads the rows again, and first the profile if it is out of date. */
  reload = async () => {
    isReloading.show(true)
    if (!this.isProfileCurrent) await this.getPlayerInfoResponse()
    else if (StaticKey.LOBBY_MAIN_CATEGORY) await this.getLobbyTables(StaticKey.LOBBY_MAIN_CATEGORY)
    isReloading.show(false)
  }

  requestMissingTablesLater = (delayMs: number) => {
    clearTimeout(this.missingTablesTimer)
    this.missingTablesTimer = setTimeout(() => tableOpening.requestMissingTables(this), delayMs)
  }

  /** Pauses the lobby's updates while the player is at a table or on a tournament page. On return, reloads the lobby. */
  pauseStartSocketListerner = (isPaused: boolean) => {
    StaticKey.MAIN_LOBBY_SOCKET_PAUSE = isPaused
    const { PROFILE_INFO_DATA: profile, LOBBY_MAIN_CATEGORY: selected } = StaticKey
    // Highlight the selected category before the lobby is drawn, because its rows may not have loaded yet.
    if (!isPaused && profile && selected) profile.categories = updateCategoryHighlightData(selected)
    // Reconnect at once when the player returns to the lobby.
    if (!isPaused && !this.connectionManager.isConnected) return this.connectionManager.retry()
    if (!isPaused) return void this.reload()
    this.stopLiveUpdates(profile?.categories.find(({ highlight }) => highlight)?.id)
  }

  stopLiveUpdates = (lobbyId: number | undefined) =>
    void this.sendRequest('LobbyRefreshRemoveRequest', { sessionId: getSessionId(), lobbyId })

  getPlayerInfoResponse = (alias = '') => player.loadPlayerInfo(this, alias)
  updateAliasName = (alias: string) => player.updateAliasName(this, alias)
  getMyTicketResponse = () => player.loadMyTickets(this)

  getLobbyTables = (main: LobbyCategory) => tableList.getLobbyTables(this, main)
  updateCategoryHighlightData = (main: LobbyCategory, shouldNotify = true, isReload = false) =>
    selection.selectMainCategory(this, main, shouldNotify, isReload)
  updateSubCategoryHighlightData = (category: LobbyCategory) => selection.selectTabOrFilterChip(this, category)
  updateCategoryHighlightDataFromLauncher = () => selection.switchToLauncherCategory(this)
  filterLobbyTables = () => tableList.showMatchingRows(this)
  filterLobbySelection = (tapped: FilterGroup | FilterItem) => {
    filterLobbySelection(tapped)
    emitPokerEvent('LOBBY_FILTER_UPDATE')
  }

  changeActiveTableModelData = (table: ActiveTableModel) => tableOpening.changeActiveTableModelData(this, table)
  privateTableRequest = (passwordHash: string, roomId: number) =>
    this.sendRequest('PrivateTableRequest', {
      password: passwordHash,
      sessionId: getSessionId(),
      roomId,
      gameType: '1',
    })
}
