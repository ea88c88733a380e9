import { HOLE_CARD_POSITIONS } from '#poker/core/pokerVariants'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import type { JoinFields, SeatRecord, ShownCards } from '#poker/services/protocol/seats'
import type { PlayerCardModel } from './board/cardModels'
import { createChipModel } from './board/chipModel'
import { createTimerModel, type PlayerModel, type PlayerNotes, type SeatModel } from './board/playerModel'
import { findSeatByNumber, findSeatIndex, type BoardModel } from './boardModel'
import { isOwnUserId } from './ownUser'

/** Functions that create, find and replace the entries of `BoardModel.players`. */

export const createSeatModel = (): SeatModel => ({
  isSeatTaken: false,
  isTakeSeat: false,
  isEmpty: false,
  isReserved: false,
  isDisableSeat: false,
  isLoggedInUser: false,
  isDealer: false,
  isSmallBlind: false,
  isBigBlind: false,
  isFolded: false,
  isSitOut: false,
  isWaitingBB: false,
  move: false,
})

const WAITING_FOR_BIG_BLIND_STATUS = 1

/**
 * Whether a player is waiting for the big blind. Never true in a tournament, where new players are dealt in
 * immediately.
 */
export const isWaitingForBigBlind = ({ lobbyId }: BoardModel, { status }: Partial<SeatRecord>) =>
  lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID && status === WAITING_FOR_BIG_BLIND_STATUS

/** Splits a list like "club_2,heart_14" or "club_2|heart_14" into card codes. */
export const parseCards = (cards: unknown) => (typeof cards === 'string' && cards ? cards.split(/[,|]/) : [])

export const generatePlayerCards = (
  cards?: string | null,
  cardStatus = PlayerCardState.RESET,
  winCards: string[] = [],
  winCardsRit: string[] = [],
): PlayerCardModel => ({
  cards: parseCards(cards).map((card) => ({ card, delayDisplay: 0, resetDisplay: 0 })),
  winCards,
  winCardsRit,
  cardStatus,
})

/** Returns the numbers of the hole cards that a player shows, starting at 1. */
export const parseShownCardPositions = (shown: ShownCards | null | undefined): number[] =>
  HOLE_CARD_POSITIONS.filter((position) => shown?.[`card${position}`] === 1)

/** Returns the note about a player, or an empty note. */
export const getPlayerNotes = (board: BoardModel, name: string): PlayerNotes =>
  board.playerNotesDetails[name] ?? {
    name,
    info: { name, color: '', message: '' },
  }

const createEmptySeat = (tableIndex: number, isTournament: boolean): PlayerModel => ({
  userId: 0,
  userName: '',
  tableIndex,
  tempBetBalance: 0,
  avatar: '0',
  status: 0,
  seatModel: { ...createSeatModel(), isTakeSeat: !isTournament, isEmpty: isTournament },
  chipModel: createChipModel(),
  timerModel: createTimerModel(),
  playerCardModel: generatePlayerCards(),
  showCardInfo: { userId: 0, enabledCardIndexes: [] },
  winning: [],
  winningHandStrenth: [],
  netWinningModel: [],
  bountyAmount: 0,
  playerNotes: { name: '', info: { name: '', color: '', message: '' } },
})

/** The layouts have positions for two to `MAX_SEATS` seats. */
export const MAX_SEATS = 9
/** Returns the number of seats. Limits it to `MAX_SEATS`, because a broken message may contain any number. */
export const getSeatCount = (maxPlayers: NumberLike) => Math.min(toNumber(maxPlayers), MAX_SEATS)

/** Creates the empty seats of a table. Tournament seats aren't offered, because the server assigns them. */
export const generateDefaultPlayers = (_roomId: NumberLike, maxPlayers: number, lobbyId: number) =>
  Array.from({ length: getSeatCount(maxPlayers) }, (_, tableIndex) =>
    createEmptySeat(tableIndex, lobbyId === StaticKey.LOBBY_TOURNAMENT_ID),
  )

/**
 * Returns the fields of a seat that snapshots, deals and joins fill in the same way. Add new fields here, so that they
 * are right after each of these messages. The callers add or replace the fields that differ.
 */
export function parseSeatRecord(board: BoardModel, record: Partial<SeatRecord>) {
  const isReserved = !!record.isReserved
  const isFolded = !!record.userFold
  return {
    userId: toNumber(record.userId),
    userName: toText(record.userName),
    tempBetBalance: toNumber(record.tempBetBalance),
    avatar: resolveAvatarUrl(record),
    seatModel: {
      ...createSeatModel(),
      isDealer: !!record.d,
      isSmallBlind: !!record.sb && !isFolded,
      isBigBlind: !!record.bb && !isFolded,
      isFolded,
      isSitOut: !!record.isSitOut,
      isReserved,
      // A reserved seat isn't taken until the player has bought in.
      isSeatTaken: !isReserved,
      isLoggedInUser: !isReserved && isOwnUserId(record.userId),
      isWaitingBB: isWaitingForBigBlind(board, record),
    },
  } satisfies Partial<PlayerModel>
}

/**
 * Returns a seat's new entry after a reservation, a buy-in or a change of the stack; undefined if the table has no such
 * seat.
 */
export function generatePlayerModel(board: BoardModel, record: Partial<JoinFields>): PlayerModel | undefined {
  const before = findSeatByNumber(board, record.tableIndex)
  if (!before) return undefined

  const player = parseSeatRecord(board, record)
  const { userId, userName, tempBetBalance: stack } = player
  return {
    ...before,
    ...player,
    status: toNumber(record.status),
    playerCardModel: generatePlayerCards(record.playersCards),
    chipModel: createChipModel(),
    timerModel: { ...before.timerModel, reminingExtraTime: toNumber(record.availableExtraTime) },
    winning: [],
    playerNotes: getPlayerNotes(board, userName),
    showCardInfo: { userId, enabledCardIndexes: parseShownCardPositions(record.showCardDetails) },
    seatModel: {
      ...player.seatModel,
      isSeatTaken: stack !== 0,
      isLoggedInUser: stack !== 0 && isOwnUserId(userId),
      isWaitingBB:
        board.lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID && record.autoPostBB === 1 && !record.autoPostBBButtonClicked,
    },
  }
}

/**
 * Returns the new entry of a seat that `userId` has left. Afterwards, call `updateLoggedInUserInfo`, which determines
 * whether the signed-in player can take the seat.
 */
export function emptyPlayerModel(
  board: BoardModel,
  { tableIndex, userId, status }: { tableIndex: NumberLike; userId: NumberLike; status?: number },
): PlayerModel | undefined {
  const before = findSeatByNumber(board, tableIndex)
  if (!before) return undefined
  const { winningHandStrenth, netWinningModel, bountyAmount } = before
  const entry = createEmptySeat(before.tableIndex, board.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID)
  entry.seatModel.isEmpty = !isOwnUserId(userId)
  return { ...entry, status: toNumber(status), winningHandStrenth, netWinningModel, bountyAmount }
}

/** Replaces the entry of a seat; returns false if the table has no such seat. */
export function replaceSeatEntry(board: BoardModel, entry: PlayerModel | undefined) {
  const index = findSeatIndex(board, entry?.tableIndex)
  if (!entry || index < 0) return false
  board.players[index] = entry
  return true
}

/** Whether the signed-in player has a seat at this table, even if it is only reserved. */
export const isPlayerInCurrentTable = (board: BoardModel) => board.players.some(({ userId }) => isOwnUserId(userId))

export const findOwnSeat = (board: BoardModel) => board.players.find(({ userId }) => isOwnUserId(userId))
