import { environment } from '#poker/core/environment'
import { plainFields } from '#poker/core/maps'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketEvents } from '#poker/core/SocketEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { setWindowTitle } from '#poker/desktop/gameWindows'
import { tellLobby } from '#poker/desktop/windowMessages'
import type {
  RegistrationAnswer,
  TournamentLobbyAnswers,
  TournamentLobbyDetails,
  TournamentLobbyInfo,
  TournamentLobbyPush,
  TournamentLobbyRequestType,
} from '#poker/services/protocol/tournamentDetails'
import { tell, tellSessionOver } from '#poker/services/tell'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import { readMessage } from '#poker/services/transport/readMessage'
import type { GivenUp } from '#poker/services/transport/SocketioManager'
import { log } from '#shared/log'
import { isSet } from '#shared/text'
import { tournamentConnection } from './connection'
import { DataHandler } from './DataHandler'
import type { TournamentRecord } from './linked'
import * as registration from './registration'
import type { Fields, TournamentSession } from './session'
import * as watching from './watching'

/** The connection of one opened tournament. What it learns stands in `DataHandler.tournamentDetailsObject`. */
export class DataService implements TournamentSession {
  static readonly classIns = new Map<number, DataService>()

  /** Connects when the tournament is not open yet. */
  static getInstance(record: TournamentRecord) {
    const known = DataService.classIns.get(record.roomId)
    if (known) return known
    const made = new DataService(record)
    DataService.classIns.set(record.roomId, made)
    return made
  }

  readonly tourId: number
  readonly dataHandler = new DataHandler()
  connectionManager = new ConnectionManagerService()
  /** Closed by the screen: whatever is answered now concerns nobody. */
  isClosed = false
  /** As they were last told: what the server says of blinds and fees may come after them. */
  private details?: TournamentLobbyDetails
  /** The page hears here that there is no way to the tournament, or none back to it. */
  givenUp = () => {}

  constructor(record: TournamentRecord) {
    this.tourId = record.tournamentId
    this.hear(this.connectionManager)
    this.createSocketConnection(record)
  }

  private hear = (connection: ConnectionManagerService) =>
    connection
      .on(SocketEvents.CONNECT_ACTION, () => void this.getTournamentInfoResponse())
      .on(SocketEvents.RESPONSE, (push: { data: unknown }) => this.update(push))
      .on(SocketEvents.DISCONNECT, (lost: object) => log('TOURNAMENT', 'TourDetails DISCONNECT---', lost))
      .on(SocketEvents.RECONNECT_FAILED, this.lost)
      .on(SocketEvents.ERROR, this.lost)

  private lost = ({ why }: GivenUp) => {
    // Whether his session is over he learns at the door.
    if (why === 'closed') this.connectionManager.retryLater()
    else if (why === 'session') tellSessionOver()
    else this.givenUp()
  }

  /** An address that must not get the session id is not called; the screen's own patience then ends the wait. */
  createSocketConnection(record: TournamentRecord) {
    if (environment.useMockConnection) return void this.openMockConnection()
    const params = tournamentConnection(record)
    if (params) this.connectionManager.createSocketConnection(params)
  }

  /** Only a build that asks for canned answers loads them. */
  private async openMockConnection() {
    // Decided by the bundler: only `npm run dev` and the tests have such a file.
    if (process.env.NODE_ENV !== 'production') {
      const { mockTournament } = await import('#poker/services/mock/tournamentDetails')
      if (this.isClosed) return
      const { connection, greet } = mockTournament(this.tourId)
      this.connectionManager = this.hear(connection)
      greet()
      connection.createSocketConnection({ nameSpace: `/ws/1:${this.tourId}TD` })
    }
  }

  /** Nothing is the answer of a server that refuses, is silent or is gone. */
  async ask<Type extends TournamentLobbyRequestType>(type: Type, fields: Fields<Type>) {
    const classObj = { ...fields, gameType: 2, sessionId: StaticKey.sockConClientParams.sessionId ?? '' }
    const reply = await this.connectionManager.sendServerRequest({ type, classObj })
    return reply.err ? undefined : readMessage<TournamentLobbyAnswers[Type]>(reply)
  }

  async getTournamentInfoResponse() {
    const userId = StaticKey.PROFILE_INFO_DATA?.userId ?? 0
    const details = await this.ask('TournamentDetailsRequest', { tournamentId: this.tourId, userId })
    if (details && this.build(details)) tell('SHOW_LOADER_IN_TOURNAMENT_DETAILS', false)
  }

  update(push: { data: unknown }) {
    const message = readMessage<TournamentLobbyPush>(push)
    if (message?.action === 'TournamentInfoResponse') {
      // Some servers do not name it: this line has no other.
      message.tournamentId ??= this.tourId
      StaticKey.tournamentInfo = message
      const { details_title_text } = StaticKey.LOCALE_DATA.prod_text
      if (StaticKey.IS_DESKTOP_BROWSER)
        setWindowTitle(`${details_title_text} ${message.tournamentName} - ${message.tournamentId}`)
      if (this.details) this.show(this.details)
    }
    if (message?.action === 'TournamentDetailsResponse') this.show(message)
  }

  private show(details: TournamentLobbyDetails) {
    if (!this.build(details)) return
    const tab = DataHandler.tournamentDetailsObject.activeTabContainerTab
    StaticKey.GLOBAL_EMITTER.emit(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${tab}`, {})
    tell('REFRESH_TOURNAMENT_DETAIL_FOOTER', true)
    tell('REFRESH_SATELLITE', true)
  }

  private build(details: TournamentLobbyDetails) {
    if (this.isClosed) return undefined
    this.details = details
    tellLobby({
      type: 'registration',
      tournamentId: this.tourId,
      isRegistered: isSet(details.isRegisteredUser),
    })
    // The last one told may be that of a tournament that was open before.
    const info = StaticKey.tournamentInfo as Partial<TournamentLobbyInfo>
    const isOwn = Number(info.tournamentId) === Number(this.tourId)
    const infoResponse = isOwn ? { ...plainFields(info), tournamentStakeLevel: info.tournamentStakeLevel } : {}
    return this.dataHandler.createTournamentDetailsDataModel({ ...details, infoResponse })
  }

  sendUserRegisterRequest = (registerType: number): Promise<RegistrationAnswer | undefined> =>
    registration.register(this, registerType)
  balanceRefreshRequest = (roomId: number) => registration.refreshBalance(this, roomId)
  sendObserveTableRequest = (tableId: number) => watching.observeTable(this, tableId)
  sendJoinNowRequest = (tableId: number) => watching.joinNow(this, tableId)

  destroySocket = (key: number) => {
    this.isClosed = true
    this.connectionManager.removeAllListeners()
    this.connectionManager.disconnectSocket()
    DataService.classIns.delete(key)
  }
}
