import { showBackdrop } from '#poker/core/backdrop'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { TableOpenResult, TableOpenValidator } from '#poker/core/TableOpenValidator'
import { sendToLobby } from '#poker/desktop/windowMessages'
import { subscribeToMenuDeepLinks } from '#poker/services/lobby/deepLink'
import { RegisterType, TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import { createBoardId } from '#poker/services/table/boardId'
import {
  getPopupTranslations,
  showPrompt,
  showTableLoader,
  emitPokerEvent,
  showTableLimitMessage,
} from '#poker/services/uiEvents'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { DataService } from '#poker/services/tournament/DataService'
import { JOIN_NOW } from '#poker/services/tournament/registerButton'
import { ViewState } from '#shared/ViewState'

type ScreenView = { showLoader: boolean; /** Whether the confirmation popup shows the price. */ showAmount: boolean }

/** Maximum time to wait for a response. After that, an error message leads the player back to the lobby. */
const RESPONSE_TIMEOUT_MS = 20_000
const TOURNAMENT_LOBBY_ID = 2

const { GLOBAL_EMITTER } = StaticKey
const model = DataHandler.tournamentDetailsObject

/** Opens the operator's page for deposits. */
export const addCashPressed = () => void emitPokerEvent('OPERATIONAL_INTEGRATION', 'deposit')

/** Controls the tournament page: connects to the tournament and handles the player's taps. */
export class TournamentDetailsController {
  readonly view = new ViewState<ScreenView>({ showLoader: true, showAmount: false })
  private client?: DataService
  private tournamentConnectionDetails?: TournamentRecord
  private responseTimer?: ReturnType<typeof setTimeout>
  private closeErrorMessage = () => {}

  /**
   * Connects to the tournament. Subscribes to its events first, so that the first response isn't missed. Returns the
   * cleanup function.
   */
  start = (record: Partial<TournamentRecord>) => {
    GLOBAL_EMITTER.on(PokerEventNames.SHOW_LOADER_IN_TOURNAMENT_DETAILS, this.showLoader)
    const endDeepLinks = subscribeToMenuDeepLinks(SCREEN_NAMES.TOURNAMENTDETAILS)
    this.connectTo(record)
    return () => {
      endDeepLinks()
      GLOBAL_EMITTER.off(PokerEventNames.SHOW_LOADER_IN_TOURNAMENT_DETAILS, this.showLoader)
      clearTimeout(this.responseTimer)
      this.closeConnection()
      this.closeErrorMessage()
    }
  }

  private connectTo(record: Partial<TournamentRecord>) {
    this.view.show({ ...this.view.current, showLoader: true })
    clearTimeout(this.responseTimer)
    this.responseTimer = setTimeout(this.showServerError, RESPONSE_TIMEOUT_MS)
    if (!isTournamentRecord(record)) return
    this.tournamentConnectionDetails = record
    this.client = DataService.getInstance(record)
    this.client.onUnreachable = this.showServerError
  }

  private closeConnection() {
    this.client?.destroySocket(this.tournamentConnectionDetails!.roomId)
    this.client = undefined
  }

  private showServerError = () => {
    clearTimeout(this.responseTimer)
    this.closeErrorMessage = showPrompt({
      message: getPopupTranslations().server_error_txt,
      onOkay: () => emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY }),
    })
  }

  private showLoader = (showLoader: boolean) => {
    this.view.show({ ...this.view.current, showLoader })
    if (showLoader) return
    clearTimeout(this.responseTimer)
    this.closeErrorMessage()
    showBackdrop()
  }

  /** Replaces this tournament on the page with a satellite, a flight or its parent tournament. */
  loadDifferentTournament = (record: TournamentRecord) => {
    emitPokerEvent('SHOW_SATELLITE_PAGE', false)
    this.closeConnection()
    this.connectTo(record)
    // Let the lobby store the tournament on desktop, so that the window shows it again after a reload.
    sendToLobby({ type: 'opened', record })
  }

  /** Runs the action shown on the button below the page. */
  registerButtonPress = () => {
    const { id, buttonText: label } = model.buttonText
    // Ignore the tap if the button has lost its action in the meantime, for example because the last seat was taken.
    if (!label) return
    if (id === JOIN_NOW) return this.joinNow()
    const needsTicket = model.tournamentCoinType === TICKET_COIN
    const isPaidByTicket = model.isTicketAvailable && needsTicket
    if (model.registerType === RegisterType.CANNOT_PAY && !isPaidByTicket) return addCashPressed()
    const showAmount = model.registerType === RegisterType.MAY_REGISTER && !needsTicket
    this.view.show({ ...this.view.current, showAmount })
    emitPokerEvent('SET_SHOW_ACTION_POPUP', true)
  }

  private joinNow() {
    const tableId = Number(model.playerCurrentTableId)
    if (checkTableLimit(model.tournamentId, tableId) === TableOpenResult.LIMIT_REACHED) return showTableLimitMessage()
    void this.client?.sendJoinNowRequest(tableId)
  }

  onRegistrationOkPress = async (registerType: number) => this.client?.sendUserRegisterRequest(registerType)

  onObserveTablePressed = (tableId: number) => {
    const { client, tournamentConnectionDetails: connectionDetails } = this
    if (client && connectionDetails) this.openlogic(checkTableLimit(connectionDetails.tournamentId, tableId), tableId)
  }

  /** Opens one of the tournament's tables for watching, unless the table limit is reached. */
  private openlogic(result: TableOpenResult, tableId: number) {
    if (result === TableOpenResult.LIMIT_REACHED) return showTableLimitMessage()
    if (result === TableOpenResult.NEW) showTableLoader()
    void this.client?.sendObserveTableRequest(tableId)
  }
}

const isTournamentRecord = (record: Partial<TournamentRecord>): record is TournamentRecord =>
  record.roomId !== undefined && record.serverURL !== undefined

const checkTableLimit = (tournamentId: number, tableId: number) =>
  TableOpenValidator.getInstance().openTable(createBoardId(TOURNAMENT_LOBBY_ID, Number(tournamentId), tableId))
