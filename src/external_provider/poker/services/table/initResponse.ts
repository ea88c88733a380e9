import { entriesOf, valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import { text } from '#shared/text'
import { shownTexts } from '#poker/core/texts/shownTexts'
import type { PotOrder } from '#poker/services/protocol/hand'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { SeatRecord } from '#poker/services/protocol/seats'
import type { NotesByName } from '#poker/services/protocol/talk'
import { themeEngineObjectOf } from '#poker/services/themeEngineObject'
import { generateUpdatedBoardCards } from './boardCards'
import { boardIdOf } from './boardId'
import { freshChips } from './board/chipModel'
import type { PlayerNotes } from './board/playerModel'
import type { TableSetting } from './board/tableInfo'
import { emptyBoard, seatOf, type BoardModel } from './boardModel'
import { generateGameInfoResponse } from './gameInfo'
import { timerResponseUpdate } from './hand/turn'
import {
  generateDefaultPlayers,
  generatePlayerCards,
  notesAbout,
  ownSeat,
  shownPositions,
  vacantSeat,
  waitsForBigBlind,
} from './players'
import { shufflePlayerSeats, updateLoggedInUserInfo } from './seats/rotation'
import { isOwn, ownUserId } from './self'
import { plainText } from './talk/plainText'
import { tournamentStats } from './tournament/stats'

/** Chips of the second board follow those of the first. */
const SECOND_BOARD_DELAY = 1000

const LAST_ACTIONS: Record<string, ChipAction> = {
  FOLDACTION: ChipAction.FOLD,
  CALLACTION: ChipAction.CALL,
  BETACTION: ChipAction.BET,
  RAISEDACTION: ChipAction.RAISE,
  CHECKACTION: ChipAction.CHECK,
  ALLINACTION: ChipAction.ALLIN,
}

/** Nothing for an action that nobody knows. */
export const updateLastActionStatus = (lastAction?: string | null): ChipAction | undefined =>
  lastAction ? LAST_ACTIONS[lastAction] : ChipAction.NONE

/** The whole table from its first message; nothing of an earlier picture is kept. */
export function generateInitResponseModelData(message: InitResponse, lobbyId: number): BoardModel {
  const board = generateNewBoardModal(message, lobbyId)
  generateUpdatedBoardModal(board, message)
  board.gameInfoResponse = generateGameInfoResponse(message)
  shufflePlayerSeats(board)
  return board
}

/** The table without anybody on it. */
export function generateNewBoardModal(message: InitResponse, lobbyId: number): BoardModel {
  const roomId = num(message.roomId)
  const board = emptyBoard()
  board.players = generateDefaultPlayers(roomId, num(message.maxPlayers), lobbyId)
  board.roomId = roomId
  board.boardId = boardIdOf(lobbyId, message.tournamentId, roomId)
  board.lobbyId = lobbyId
  board.gameId = lobbyId
  board.anonymousTable = num(message.anonymousTable)
  board.playerType = num(message.playerType)
  board.chatBlock = num(message.chatBlock)
  board.stateChange = { status: num(message.status) }
  board.chatDetails.roomId = roomId
  board.chatDetails.userId = num(message.userId)
  board.chatHistoryDetails.userId = num(message.userId)
  board.boardInfo = {
    handId: text(message.initUniqueId),
    boardName: text(message.tournamentName),
    maxPlayers: num(message.maxPlayers),
    playGroupId: message.playGroupId,
    playerHandTime: num(message.playerHandTime),
    runItTwiceTable: num(message.runItTwiceTable),
    straddle: num(message.isStraddle),
    smallBlind: num(message.smallBlind),
    bigBlind: num(message.bigBlind),
    miniGameName: text(message.miniGameName),
  }
  return board
}

/** Fills in what the message says; later steps read what earlier ones wrote. */
export function generateUpdatedBoardModal(board: BoardModel, message: InitResponse) {
  const { addonButtonShow } = message
  const spectators = message.spectators ?? {}
  const waiting = valuesOf(message.waitingListUserId)
  board.playerNotesDetails = notesByName(message.players)
  board.isDealMaking = !!message.isDealMaking
  board.playerStatus = { isPlaying: message.playing, playerInGame: message.playerInGame }
  board.rebuyAddonTourney = { rebuy: !addonButtonShow, addon: addonButtonShow }

  for (const player of board.players) player.timerModel.reminingExtraTime = num(message.availableExtraTime)
  for (const record of valuesOf(spectators.details)) seatSpectated(board, record, message)
  const own = ownSeat(board)

  board.potData = freshChips(num(message.potAmount))
  board.splitPotData = [...sidePots(message.potBetOrder, 0), ...sidePots(message.potBetOrderRit, SECOND_BOARD_DELAY)]
  board.autobbButton = {
    active: !!own && (message.autoPostBB === 1 || (message.autoPostBB === 2 && own.seatModel.isWaitingBB)),
    selected: message.autoPostBBButtonClicked,
  }
  board.waitingTable = { active: message.waitingList, selected: !message.joinWaitList }
  board.playerWaitList = {
    totalWaitList: waiting.length,
    waitingListPosition: waiting.findIndex(isOwn) + 1,
  }
  board.raiseModel.ante = num(message.ante)
  // Without preferences of its own the table is drawn like the others. "Auto muck" is switched by a request of its own, of
  // which the preferences may know nothing.
  const { themeEngineObject: theme, customBet, customBetOptions } = message
  board.themeEngineObject = theme
    ? themeEngineObjectOf({ ...theme, autoMuck: num(message.autoMuck, theme.autoMuck) }, customBet, customBetOptions)
    : StaticKey.THEME_ENGINE_OBJECT
  board.boardCardsInfo = {
    boardCards: generateUpdatedBoardCards(message.runItTwiceTable !== 0, spectators),
    // Only then a second board has pots of its own.
    runItTwice: valuesOf(message.potBetOrderRit).length > 0,
    isWin: false,
  }

  const handStrength = text(message.handStrength)
  board.handStrength = {
    handStrength,
    show: handStrength !== '' && theme?.showHandStrength === 1,
  }
  board.buyInInfo = buyInOf(message)
  board.tournamentMainInfo = {
    ...tournamentStats(message),
    type: text(message.miniGameName),
    limit: text(message.tournamentLevelName),
    turnTime: num(message.playerHandTime),
    timeBank: num(message.extraTime),
    tournmentStatus: message.tournamentDetails?.tournmentStatus,
    lateReg: num(message.lateReg),
  }
  board.tableSettings = settingsOf(message)
  board.addOnButton = message.addonButtonShow
  board.sitoutStatus = !!own && message.sitOut
  board.enableSitOutInMenu = !!own?.seatModel.isSeatTaken
  board.sitoutJoinButton = !!own && own.seatModel.isSitOut
  board.geoRestriction = message.isGeoRestrict === 1

  updateLoggedInUserInfo(board)
  if (message.timerResponse) timerResponseUpdate(board, message.timerResponse)
}

function notesByName(notes: NotesByName | null | undefined) {
  const known = Object.create(null) as Record<string, PlayerNotes>
  for (const [name, note] of entriesOf(notes)) {
    const colour = text(note.color, '0')
    const color = colour === '0' || !colour ? 'transparent' : colour
    known[name] = { name, info: { name: text(note.name), color, message: plainText(note.message) } }
  }
  return known
}

function seatSpectated(board: BoardModel, record: SeatRecord, message: InitResponse) {
  const player = seatOf(board, num(record.tableIndex, -1))
  if (!player) return
  const own = isOwn(record.userId)
  const lastAction = updateLastActionStatus(record.lastAction)
  const showsBlind = lastAction === ChipAction.NONE && !record.userFold

  player.userId = num(record.userId)
  player.userName = text(record.userName)
  player.tempBetBalance = num(record.tempBetBalance)
  player.avatar = resolveAvatarUrl(record)
  player.status = num(record.status)
  player.playerCardModel = generatePlayerCards(own ? message.playerCards : record.playersCards, PlayerCardState.INIT)
  player.playerNotes = notesAbout(board, player.userName)
  if (own) player.showCardInfo = { userId: ownUserId(), enabledCardIndexes: shownPositions(message.showCardDetails) }
  player.chipModel.chipValue = num(record.betAmount)
  // A fold counts for the whole hand, the other actions for one street.
  player.chipModel.chipAction = record.userFold ? ChipAction.FOLD : (lastAction ?? ChipAction.NONE)
  player.seatModel = {
    ...vacantSeat(),
    isDealer: record.d,
    isBigBlind: showsBlind && record.bb,
    isSmallBlind: showsBlind && record.sb,
    isFolded: record.userFold,
    isSitOut: record.isSitOut,
    isReserved: !!record.isReserved,
    // Whoever still buys in only holds it.
    isSeatTaken: !record.isReserved,
    isLoggedInUser: own,
    isWaitingBB: waitsForBigBlind(board, record),
  }
}

const sidePots = (pots: PotOrder | null | undefined, delay: number) =>
  valuesOf(pots).map((amount) => ({ ...freshChips(num(amount)), delay }))

const buyInOf = (message: InitResponse): BoardModel['buyInInfo'] => ({
  active: false,
  showPopUp: isOwn(message.userId),
  balance: num(message.balance),
  minBuyIn: num(message.minBuyIn),
  maxBuyIn: num(message.maxBuyIn),
  antiBanking: !!message.buyInChange,
  showAntiBanking: !!message.buyInChange,
  antiBankingTime: num(message.antiBankingTime),
  tableIndex: num(message.tableIndex, -1),
  tableName: text(message.tournamentName),
  blinds: `${num(message.smallBlind)}/${num(message.bigBlind)}`,
  ante: num(message.ante),
  smallBlind: num(message.smallBlind),
  bigBlind: num(message.bigBlind),
  roomId: num(message.roomId),
  timer: num(message.reservedTimer),
  totalTimer: 0,
})

/** The rows of the settings drawer; they are looked up by their title later. */
function settingsOf(message: InitResponse): TableSetting[] {
  const titles = shownTexts().gameSettingsList
  const { themeEngineObject: theme } = message
  const rows: [title: string, active: boolean | number, status?: boolean, enabled?: boolean][] = [
    [titles.autoMuck, num(message.autoMuck)],
    [titles.showHand, num(theme?.showHandStrength)],
    [titles.sitOut, message.sitOut],
    [titles.showbb, num(theme?.showBBDetails)],
    [titles.straddle, message.straddleCheckBox, !!message.isStraddle, false],
    // A cash table may leave out what only tournaments sell.
    [titles.addOn, message.autoAddonChecked, !!message.addon],
    [titles.autoRebuy, message.autoRebuyChecked, !!message.rebuyIn],
    [titles.doubleRebuy, message.autoDoubleRebuyChecked, !!message.doubleRebuyIn],
  ]
  return rows.map(([title, active, status = true, enabled = status], id) => ({ id, title, active, status, enabled }))
}
