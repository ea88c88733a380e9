import { getNonNullEntries, getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import { toText } from '#shared/text'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import type { PotOrder } from '#poker/services/protocol/hand'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { SeatRecord } from '#poker/services/protocol/seats'
import type { NotesByName } from '#poker/services/protocol/talk'
import { toThemeEngineObject } from '#poker/services/themeEngineObject'
import { generateUpdatedBoardCards } from './boardCards'
import { createBoardId } from './boardId'
import { createChipModel } from './board/chipModel'
import type { PlayerNotes } from './board/playerModel'
import type { TableSetting } from './board/tableInfo'
import { createEmptyBoard, findSeatByNumber, type BoardModel } from './boardModel'
import { generateGameInfoResponse } from './gameInfo'
import { clearBlindMarks } from './hand/clearing'
import { timerResponseUpdate } from './hand/turn'
import {
  generateDefaultPlayers,
  generatePlayerCards,
  getPlayerNotes,
  findOwnSeat,
  parseSeatRecord,
  parseShownCardPositions,
} from './players'
import { shufflePlayerSeats, updateLoggedInUserInfo } from './seats/rotation'
import { isOwnUserId, getOwnUserId } from './ownUser'
import { truncateUserText } from './talk/truncateUserText'
import { parseTournamentStats } from './tournament/tournamentStats'

/** The second board's chips move this much later than those of the first. */
const SECOND_BOARD_DELAY_MS = 1000

const CHIP_ACTION_BY_NAME: Record<string, ChipAction> = {
  FOLDACTION: ChipAction.FOLD,
  CALLACTION: ChipAction.CALL,
  BETACTION: ChipAction.BET,
  RAISEDACTION: ChipAction.RAISE,
  CHECKACTION: ChipAction.CHECK,
  ALLINACTION: ChipAction.ALLIN,
}

/** Converts the server's name for a player's last action. Returns undefined if the name is unknown. */
export const updateLastActionStatus = (lastAction?: string | null): ChipAction | undefined =>
  lastAction ? CHIP_ACTION_BY_NAME[lastAction] : ChipAction.NONE

/** Creates a new board from a snapshot. Nothing is kept from the previous board. */
export function generateInitResponseModelData(message: InitResponse, lobbyId: number): BoardModel {
  const board = generateNewBoardModal(message, lobbyId)
  generateUpdatedBoardModal(board, message)
  board.gameInfoResponse = generateGameInfoResponse(message)
  shufflePlayerSeats(board)
  return board
}

/** Creates a board with the table's basic data and empty seats. */
export function generateNewBoardModal(message: InitResponse, lobbyId: number): BoardModel {
  const roomId = toNumber(message.roomId)
  const board = createEmptyBoard()
  board.players = generateDefaultPlayers(roomId, toNumber(message.maxPlayers), lobbyId)
  board.roomId = roomId
  board.boardId = createBoardId(lobbyId, message.tournamentId, roomId)
  board.lobbyId = lobbyId
  board.gameId = lobbyId
  board.anonymousTable = toNumber(message.anonymousTable)
  board.playerType = toNumber(message.playerType)
  board.chatBlock = toNumber(message.chatBlock)
  board.stateChange = { status: toNumber(message.status) }
  board.chatDetails.roomId = roomId
  board.chatDetails.userId = toNumber(message.userId)
  board.chatHistoryDetails.userId = toNumber(message.userId)
  board.boardInfo = {
    handId: toText(message.initUniqueId),
    boardName: toText(message.tournamentName),
    maxPlayers: toNumber(message.maxPlayers),
    playGroupId: message.playGroupId,
    playerHandTime: toNumber(message.playerHandTime),
    runItTwiceTable: toNumber(message.runItTwiceTable),
    straddle: toNumber(message.isStraddle),
    smallBlind: toNumber(message.smallBlind),
    bigBlind: toNumber(message.bigBlind),
    miniGameName: toText(message.miniGameName),
  }
  return board
}

/**
 * Fills a new board with the seats, pots and settings of a snapshot. Keep the order of the steps, because later ones
 * read what earlier ones have written.
 */
export function generateUpdatedBoardModal(board: BoardModel, message: InitResponse) {
  const { addonButtonShow } = message
  const spectators = message.spectators ?? {}
  const waitingUserIds = getNonNullValues(message.waitingListUserId)
  board.playerNotesDetails = parseNotesByName(message.players)
  board.isDealMaking = !!message.isDealMaking
  board.playerStatus = { isPlaying: message.playing, playerInGame: message.playerInGame }
  board.rebuyAddonTourney = { rebuy: !addonButtonShow, addon: addonButtonShow }

  for (const player of board.players) player.timerModel.reminingExtraTime = toNumber(message.availableExtraTime)
  for (const record of getNonNullValues(spectators.details)) fillSeatFromRecord(board, record, message)
  const ownSeat = findOwnSeat(board)

  board.potData = createChipModel(toNumber(message.potAmount))
  board.splitPotData = [
    ...toSidePots(message.potBetOrder, 0),
    ...toSidePots(message.potBetOrderRit, SECOND_BOARD_DELAY_MS),
  ]
  board.autobbButton = {
    active: !!ownSeat && (message.autoPostBB === 1 || (message.autoPostBB === 2 && ownSeat.seatModel.isWaitingBB)),
    selected: message.autoPostBBButtonClicked,
  }
  board.waitingTable = { active: message.waitingList, selected: !message.joinWaitList }
  board.playerWaitList = {
    totalWaitList: waitingUserIds.length,
    waitingListPosition: waitingUserIds.findIndex(isOwnUserId) + 1,
  }
  board.raiseModel.ante = toNumber(message.ante)
  // If the message has no preferences, use those of the other tables. Take "Auto muck" from the message itself: it is
  // changed by a separate request, so the preferences may contain an old value.
  const { themeEngineObject: theme, customBet, customBetOptions } = message
  board.themeEngineObject = theme
    ? toThemeEngineObject(
        { ...theme, autoMuck: toNumber(message.autoMuck, theme.autoMuck) },
        customBet,
        customBetOptions,
      )
    : StaticKey.THEME_ENGINE_OBJECT
  board.boardCardsInfo = {
    boardCards: generateUpdatedBoardCards(message.runItTwiceTable !== 0, spectators),
    // Only a hand that is run twice has pots for a second board.
    runItTwice: getNonNullValues(message.potBetOrderRit).length > 0,
    isWin: false,
  }

  const handStrength = toText(message.handStrength)
  board.handStrength = {
    handStrength,
    show: handStrength !== '' && board.themeEngineObject.showHandStrength === 1,
  }
  board.buyInInfo = parseBuyInInfo(message)
  board.tournamentMainInfo = {
    ...parseTournamentStats(message),
    type: toText(message.miniGameName),
    limit: toText(message.tournamentLevelName),
    turnTime: toNumber(message.playerHandTime),
    timeBank: toNumber(message.extraTime),
    tournmentStatus: message.tournamentDetails?.tournmentStatus,
    lateReg: toNumber(message.lateReg),
  }
  board.tableSettings = createTableSettings(message, board.themeEngineObject)
  board.addOnButton = message.addonButtonShow
  board.sitoutStatus = !!ownSeat && message.sitOut
  board.enableSitOutInMenu = !!ownSeat?.seatModel.isSeatTaken
  board.sitoutJoinButton = !!ownSeat && ownSeat.seatModel.isSitOut
  board.geoRestriction = message.isGeoRestrict === 1

  updateLoggedInUserInfo(board)
  if (message.timerResponse) timerResponseUpdate(board, message.timerResponse)
}

function parseNotesByName(notes: NotesByName | null | undefined) {
  const notesByName = Object.create(null) as Record<string, PlayerNotes>
  for (const [name, note] of getNonNullEntries(notes)) {
    const sentColor = toText(note.color, '0')
    const color = sentColor === '0' || !sentColor ? 'transparent' : sentColor
    notesByName[name] = { name, info: { name: toText(note.name), color, message: truncateUserText(note.message) } }
  }
  return notesByName
}

function fillSeatFromRecord(board: BoardModel, record: SeatRecord, message: InitResponse) {
  const player = findSeatByNumber(board, record.tableIndex)
  if (!player) return
  const isOwn = isOwnUserId(record.userId)
  const lastAction = updateLastActionStatus(record.lastAction)

  Object.assign(player, parseSeatRecord(board, record))
  player.status = toNumber(record.status)
  player.playerCardModel = generatePlayerCards(isOwn ? message.playerCards : record.playersCards, PlayerCardState.INIT)
  player.playerNotes = getPlayerNotes(board, player.userName)
  if (isOwn)
    player.showCardInfo = {
      userId: getOwnUserId(),
      enabledCardIndexes: parseShownCardPositions(message.showCardDetails),
    }
  player.chipModel.chipValue = toNumber(record.betAmount)
  // A fold is shown for the whole hand, all other actions only for one street.
  player.chipModel.chipAction = record.userFold ? ChipAction.FOLD : (lastAction ?? ChipAction.NONE)
  // The blinds are marked until the player has acted.
  if (lastAction !== ChipAction.NONE) clearBlindMarks(player)
}

const toSidePots = (pots: PotOrder | null | undefined, delay: number) =>
  getNonNullValues(pots).map((amount) => ({ ...createChipModel(toNumber(amount)), delay }))

const parseBuyInInfo = (message: InitResponse): BoardModel['buyInInfo'] => ({
  active: false,
  showPopUp: isOwnUserId(message.userId),
  balance: toNumber(message.balance),
  minBuyIn: toNumber(message.minBuyIn),
  maxBuyIn: toNumber(message.maxBuyIn),
  antiBanking: !!message.buyInChange,
  showAntiBanking: !!message.buyInChange,
  antiBankingTime: toNumber(message.antiBankingTime),
  tableIndex: toNumber(message.tableIndex, -1),
  tableName: toText(message.tournamentName),
  blinds: `${toNumber(message.smallBlind)}/${toNumber(message.bigBlind)}`,
  ante: toNumber(message.ante),
  smallBlind: toNumber(message.smallBlind),
  bigBlind: toNumber(message.bigBlind),
  roomId: toNumber(message.roomId),
  timer: toNumber(message.reservedTimer),
  totalTimer: 0,
})

/** Returns the rows of the settings drawer. Other code finds a row by its title. */
function createTableSettings(message: InitResponse, theme: BoardModel['themeEngineObject']): TableSetting[] {
  const titles = getCurrentTexts().gameSettingsList
  const rows: [title: string, active: boolean | number, status?: boolean, enabled?: boolean][] = [
    [titles.autoMuck, toNumber(message.autoMuck)],
    [titles.showHand, theme.showHandStrength],
    [titles.sitOut, message.sitOut],
    [titles.showbb, theme.showBBDetails],
    [titles.straddle, message.straddleCheckBox, !!message.isStraddle, false],
    // Cash tables may omit the following fields, because only tournaments have add-ons and rebuys.
    [titles.addOn, message.autoAddonChecked, !!message.addon],
    [titles.autoRebuy, message.autoRebuyChecked, !!message.rebuyIn],
    [titles.doubleRebuy, message.autoDoubleRebuyChecked, !!message.doubleRebuyIn],
  ]
  return rows.map(([title, active, status = true, enabled = status], id) => ({ id, title, active, status, enabled }))
}
