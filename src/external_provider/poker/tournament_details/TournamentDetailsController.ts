import { showBackdrop } from '#poker/core/backdrop'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { TableOpenResult, TableOpenValidator } from '#poker/core/TableOpenValidator'
import { tellLobby } from '#poker/desktop/windowMessages'
import { hearDeepLinks } from '#poker/services/lobby/deepLink'
import { RegisterType, TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import { boardIdOf } from '#poker/services/table/boardId'
import { popupTexts, showMessage, showTableLoader, tell, tellFull } from '#poker/services/tell'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { DataService } from '#poker/services/tournament/DataService'
import type { TournamentRecord } from '#poker/services/tournament/linked'
import { ViewState } from '#shared/ViewState'

type ScreenView = { showLoader: boolean; /** The confirmation says what the entry costs. */ showAmount: boolean }

/** A server that has not answered by then will not. */
const PATIENCE_MS = 20_000
const TOURNAMENT = 2

const { GLOBAL_EMITTER } = StaticKey
const model = DataHandler.tournamentDetailsObject

export const addCashPressed = () => void tell('OPERATIONAL_INTEGRATION', 'deposit')

/** The tournament's page: which tournament it shows, and what the player's taps ask for. */
export class TournamentDetailsController {
  readonly view = new ViewState<ScreenView>({ showLoader: true, showAmount: false })
  private client?: DataService
  private tournamentConnectionDetails?: TournamentRecord
  private patience?: ReturnType<typeof setTimeout>

  /** Listens before it connects, so that the first answer cannot be missed. Gives the function that ends it. */
  start = (record: Partial<TournamentRecord>) => {
    GLOBAL_EMITTER.on(PokerEventNames.SHOW_LOADER_IN_TOURNAMENT_DETAILS, this.showLoader)
    const endDeepLinks = hearDeepLinks(SCREEN_NAMES.TOURNAMENTDETAILS)
    this.adopt(record)
    return () => {
      endDeepLinks()
      GLOBAL_EMITTER.off(PokerEventNames.SHOW_LOADER_IN_TOURNAMENT_DETAILS, this.showLoader)
      clearTimeout(this.patience)
      this.leaveTournament()
    }
  }

  private adopt(record: Partial<TournamentRecord>) {
    this.view.show({ ...this.view.current, showLoader: true })
    clearTimeout(this.patience)
    this.patience = setTimeout(this.giveUp, PATIENCE_MS)
    if (!isTournament(record)) return
    this.tournamentConnectionDetails = record
    this.client = DataService.getInstance(record)
    this.client.givenUp = this.giveUp
  }

  private leaveTournament() {
    this.client?.destroySocket(this.tournamentConnectionDetails!.roomId)
    this.client = undefined
  }

  private giveUp = () => {
    clearTimeout(this.patience)
    showMessage(popupTexts().server_error_txt, () => tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY }))
  }

  private showLoader = (showLoader: boolean) => {
    this.view.show({ ...this.view.current, showLoader })
    if (showLoader) return
    clearTimeout(this.patience)
    showBackdrop()
  }

  /** A satellite, a flight or the parent takes this tournament's place. */
  loadDifferentTournament = (record: TournamentRecord) => {
    tell('SHOW_SATELLITE_PAGE', false)
    this.leaveTournament()
    this.adopt(record)
    // At a desk the window comes back to this one when it is loaded again.
    tellLobby({ type: 'opened', record })
  }

  /** The one button under the page does what it says. */
  registerButtonPress = () => {
    const text = model.buttonText.buttonText.toUpperCase()
    // The last seat was taken under his finger, and the button is gone.
    if (!text) return
    if (text === 'JOIN NOW') return this.joinNow()
    const isPaidByTicket = model.isTicketAvailable && model.tournamentCoinType === TICKET_COIN
    if (model.registerType === RegisterType.CANNOT_PAY && !isPaidByTicket) return addCashPressed()
    this.view.show({ ...this.view.current, showAmount: text === 'REGISTER' || text === 'LATE REG' })
    tell('SET_SHOW_ACTION_POPUP', true)
  }

  private joinNow() {
    const tableId = Number(model.playerCurrentTableId)
    if (mayOpen(model.tournamentId, tableId) === TableOpenResult.LIMIT_REACHED) return tellFull()
    void this.client?.sendJoinNowRequest(tableId)
  }

  onRegistrationOkPress = async (registerType: number) => this.client?.sendUserRegisterRequest(registerType)

  onObserveTablePressed = (tableId: number) => {
    const { client, tournamentConnectionDetails: shown } = this
    if (client && shown) this.openlogic(mayOpen(shown.tournamentId, tableId), tableId)
  }

  private openlogic(result: TableOpenResult, tableId: number) {
    if (result === TableOpenResult.LIMIT_REACHED) return tellFull()
    if (result === TableOpenResult.NEW) showTableLoader()
    void this.client?.sendObserveTableRequest(tableId)
  }
}

const isTournament = (record: Partial<TournamentRecord>): record is TournamentRecord =>
  record.roomId !== undefined && record.serverURL !== undefined

const mayOpen = (tournamentId: number, tableId: number) =>
  TableOpenValidator.getInstance().openTable(boardIdOf(TOURNAMENT, Number(tournamentId), tableId))
