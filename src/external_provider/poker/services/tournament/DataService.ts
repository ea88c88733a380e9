import { environment } from '#poker/core/environment'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { pickPrimitiveFields } from '#poker/core/maps'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketEvents } from '#poker/core/SocketEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { setWindowTitle } from '#poker/desktop/gameWindows'
import { sendToLobby } from '#poker/desktop/windowMessages'
import type {
  RegistrationResponse,
  TournamentLobbyResponses,
  TournamentLobbyDetails,
  TournamentLobbyInfo,
  TournamentLobbyPush,
  TournamentLobbyRequestType,
} from '#poker/services/protocol/tournamentDetails'
import { emitPokerEvent, showSessionExpiredMessage } from '#poker/services/uiEvents'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import { readMessage } from '#poker/services/transport/readMessage'
import type { ConnectionFailure } from '#poker/services/transport/SocketioManager'
import { log } from '#shared/log'
import { parseFlag, toText } from '#shared/text'
import { getTournamentConnectionParams } from './connectionParams'
import { DataHandler } from './DataHandler'
import * as registration from './registration'
import type { TournamentRequestFields, TournamentSession } from './session'
import * as enterTable from './enterTable'

/** The connection of an open tournament page. Stores the received data in `DataHandler.tournamentDetailsObject`. */
export class DataService implements TournamentSession {
  static readonly classIns = new Map<number, DataService>()

  /** Returns the tournament's connection, and connects if there is none. */
  static getInstance(record: TournamentRecord) {
    const existing = DataService.classIns.get(record.roomId)
    if (existing) return existing
    const client = new DataService(record)
    DataService.classIns.set(record.roomId, client)
    return client
  }

  readonly tourId: number
  readonly dataHandler = new DataHandler()
  connectionManager = new ConnectionManagerService()
  /** Whether the page was closed. Responses that arrive later are ignored. */
  isClosed = false
  /** The latest details. Kept because the info record about blinds and fees may arrive after them. */
  private details?: TournamentLobbyDetails
  /** Called after the connection to the tournament has failed and won't be retried. Set by the page. */
  onUnreachable = () => {}

  constructor(record: TournamentRecord) {
    this.tourId = record.tournamentId
    this.attachHandlers(this.connectionManager)
    this.createSocketConnection(record)
  }

  private attachHandlers = (connection: ConnectionManagerService) =>
    connection
      .on(SocketEvents.CONNECT_ACTION, () => void this.getTournamentInfoResponse())
      .on(SocketEvents.RESPONSE, (push: { data: unknown }) => this.update(push))
      .on(SocketEvents.DISCONNECT, (details: object) => log('TOURNAMENT', 'TourDetails DISCONNECT---', details))
      .on(SocketEvents.RECONNECT_FAILED, this.onConnectionFailed)
      .on(SocketEvents.ERROR, this.onConnectionFailed)

  private onConnectionFailed = ({ kind }: ConnectionFailure) => {
    // Reconnect. If the session has expired, the server refuses the new connection, and the player is told then.
    if (kind === 'closed') this.connectionManager.retryLater()
    else if (kind === 'session') showSessionExpiredMessage()
    else this.onUnreachable()
  }

  /** Connects only if the server is trusted with the session id. Otherwise, the page's loader times out. */
  createSocketConnection(record: TournamentRecord) {
    if (environment.useMockConnection) return void this.openMockConnection()
    const params = getTournamentConnectionParams(record)
    if (params) this.connectionManager.createSocketConnection(params)
  }

  /** Connects to canned responses instead of a server. */
  private async openMockConnection() {
    // Production builds omit this block, and with it the canned responses.
    if (process.env.NODE_ENV !== 'production') {
      const { createMockTournament } = await import('#poker/services/mock/tournamentDetails')
      if (this.isClosed) return
      const { connection, sendInfoRecord } = createMockTournament(this.tourId)
      this.connectionManager = this.attachHandlers(connection)
      sendInfoRecord()
      connection.createSocketConnection({ nameSpace: `/ws/1:${this.tourId}TD` })
    }
  }

  /** Sends a request. Returns undefined if the server refuses, doesn't respond or can't be reached. */
  async sendRequest<Type extends TournamentLobbyRequestType>(type: Type, fields: TournamentRequestFields<Type>) {
    const classObj = { ...fields, gameType: 2, sessionId: StaticKey.sockConClientParams.sessionId ?? '' }
    const reply = await this.connectionManager.sendServerRequest({ type, classObj })
    return reply.err ? undefined : readMessage<TournamentLobbyResponses[Type]>(reply)
  }

  /** Requests the tournament's details and shows them. */
  async getTournamentInfoResponse() {
    const userId = StaticKey.PROFILE_INFO_DATA?.userId ?? 0
    const details = await this.sendRequest('TournamentDetailsRequest', { tournamentId: this.tourId, userId })
    if (details && this.applyDetails(details)) emitPokerEvent('SHOW_LOADER_IN_TOURNAMENT_DETAILS', false)
  }

  /** Handles a push from the server. */
  update(push: { data: unknown }) {
    const message = readMessage<TournamentLobbyPush>(push)
    if (message?.action === 'TournamentInfoResponse') {
      // Some servers omit the id, but this connection serves only one tournament.
      message.tournamentId ||= this.tourId
      StaticKey.tournamentInfo = message
      const { details_title_text } = StaticKey.LOCALE_DATA.prod_text
      if (StaticKey.IS_DESKTOP_BROWSER)
        setWindowTitle(`${details_title_text} ${toText(message.tournamentName)} - ${message.tournamentId}`)
      if (this.details) this.publishDetails(this.details)
    }
    if (message?.action === 'TournamentDetailsResponse') this.publishDetails(message)
  }

  private publishDetails(details: TournamentLobbyDetails) {
    if (!this.applyDetails(details)) return
    const tab = DataHandler.tournamentDetailsObject.activeTabContainerTab
    StaticKey.GLOBAL_EMITTER.emit(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${tab}`, {})
    emitPokerEvent('REFRESH_TOURNAMENT_DETAIL_FOOTER', true)
    emitPokerEvent('REFRESH_SATELLITE', true)
  }

  /** Updates the model, and reports to the lobby whether the player is registered. */
  private applyDetails(details: TournamentLobbyDetails) {
    if (this.isClosed) return undefined
    this.details = details
    sendToLobby({
      type: 'registration',
      tournamentId: this.tourId,
      isRegistered: parseFlag(details.isRegisteredUser),
    })
    // Ignore the stored info record if it belongs to a previously opened tournament.
    const info = StaticKey.tournamentInfo as Partial<TournamentLobbyInfo>
    const isSameTournament = Number(info.tournamentId) === Number(this.tourId)
    const infoResponse = isSameTournament
      ? { ...pickPrimitiveFields(info), tournamentStakeLevel: info.tournamentStakeLevel }
      : {}
    const tournamentId = details.tournamentId || this.tourId
    return this.dataHandler.createTournamentDetailsDataModel({ ...details, tournamentId, infoResponse })
  }

  sendUserRegisterRequest = (registerType: number): Promise<RegistrationResponse | undefined> =>
    registration.sendRegistration(this, registerType)
  balanceRefreshRequest = (roomId: number) => registration.refreshBalance(this, roomId)
  sendObserveTableRequest = (tableId: number) => enterTable.observeTable(this, tableId)
  sendJoinNowRequest = (tableId: number) => enterTable.returnToOwnTable(this, tableId)

  destroySocket = (key: number) => {
    this.isClosed = true
    this.connectionManager.removeAllListeners()
    this.connectionManager.disconnectSocket()
    DataService.classIns.delete(key)
  }
}
