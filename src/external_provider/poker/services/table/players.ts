import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { num, type Num } from '#poker/core/num'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import type { JoinFields, SeatRecord, ShownCards } from '#poker/services/protocol/seats'
import type { PlayerCardModel } from './board/cardModels'
import { freshChips } from './board/chipModel'
import { freshTimer, type PlayerModel, type PlayerNotes, type SeatModel } from './board/playerModel'
import type { BoardModel } from './boardModel'
import { isOwn } from './self'

/** How the entries of `players` are made. */

export const vacantSeat = (): SeatModel => ({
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

const WAITS_FOR_BIG_BLIND = 1

/** At a tournament nobody waits: he is dealt in and pays. */
export const waitsForBigBlind = ({ lobbyId }: BoardModel, { status }: Pick<SeatRecord, 'status'>) =>
  lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID && status === WAITS_FOR_BIG_BLIND

/** The codes of one text; "|" stands between the hands of two boards and parts cards as well. */
export const cardsOf = (cards: unknown) => (typeof cards === 'string' && cards ? cards.split(/[,|]/) : [])

export const generatePlayerCards = (
  cards?: string | null,
  cardStatus = PlayerCardState.RESET,
  winCards: string[] = [],
  winCardsRit: string[] = [],
): PlayerCardModel => ({
  cards: cardsOf(cards).map((card) => ({ card, delayDisplay: 0, resetDisplay: 0 })),
  winCards,
  winCardsRit,
  cardStatus,
})

const POSITIONS = [1, 2, 3, 4, 5, 6] as const

/** The positions, from 1, of the hole cards that a player shows. */
export const shownPositions = (shown: ShownCards | null | undefined): number[] =>
  POSITIONS.filter((position) => shown?.[`card${position}`] === 1)

/** The note about a player; without one his name alone. The record has no prototype, so any name is safe. */
export const notesAbout = (board: BoardModel, name: string): PlayerNotes =>
  board.playerNotesDetails[name] ?? {
    name,
    info: { name, color: '', message: '' },
  }

const emptyEntry = (tableIndex: number, isTournament: boolean): PlayerModel => ({
  userId: 0,
  userName: '',
  tableIndex,
  tempBetBalance: 0,
  avatar: '0',
  status: 0,
  seatModel: { ...vacantSeat(), isTakeSeat: !isTournament, isEmpty: isTournament },
  chipModel: freshChips(),
  timerModel: freshTimer(),
  playerCardModel: generatePlayerCards(),
  showCardInfo: { userId: 0, enabledCardIndexes: [] },
  winning: [],
  winningHandStrenth: [],
  netWinningModel: [],
  bountyAmount: 0,
  playerNotes: { name: '', info: { name: '', color: '', message: '' } },
})

const LARGEST_TABLE = 9
/** A broken message may name any number. */
export const seatCount = (maxPlayers: Num) => Math.min(num(maxPlayers), LARGEST_TABLE)

/** A table where nobody sits; seats of a tournament are given out, never taken. */
export const generateDefaultPlayers = (_roomId: Num, maxPlayers: number, lobbyId: number) =>
  Array.from({ length: seatCount(maxPlayers) }, (_, tableIndex) =>
    emptyEntry(tableIndex, lobbyId === StaticKey.LOBBY_TOURNAMENT_ID),
  )

/** The entry of a player who sits down or reserves; nothing when this table has no such seat. */
export function generatePlayerModel(board: BoardModel, record: Partial<JoinFields>): PlayerModel | undefined {
  const tableIndex = num(record.tableIndex, -1)
  const before = board.players.find((player) => player.tableIndex === tableIndex)
  if (!before) return undefined

  const userId = num(record.userId)
  const userName = text(record.userName)
  const stack = num(record.tempBetBalance)
  const folded = !!record.userFold
  return {
    ...before,
    userId,
    userName,
    tempBetBalance: stack,
    avatar: resolveAvatarUrl(record),
    status: num(record.status),
    playerCardModel: generatePlayerCards(record.playersCards),
    chipModel: freshChips(),
    timerModel: { ...before.timerModel, reminingExtraTime: num(record.availableExtraTime) },
    winning: [],
    playerNotes: notesAbout(board, userName),
    showCardInfo: { userId, enabledCardIndexes: shownPositions(record.showCardDetails) },
    seatModel: {
      ...vacantSeat(),
      isDealer: !!record.d,
      isBigBlind: !folded && !!record.bb,
      isSmallBlind: !folded && !!record.sb,
      isFolded: folded,
      isSitOut: !!record.isSitOut,
      isReserved: !!record.isReserved,
      isSeatTaken: stack !== 0,
      isLoggedInUser: stack !== 0 && isOwn(userId),
      isWaitingBB:
        board.lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID && record.autoPostBB === 1 && !record.autoPostBBButtonClicked,
    },
  }
}

/** The entry of a seat that `userId` has left. His own former seat is offered to him again at once. */
export function emptyPlayerModel(
  board: BoardModel,
  { tableIndex, userId, status }: { tableIndex: Num; userId: Num; status?: number },
): PlayerModel | undefined {
  const seatNumber = num(tableIndex, -1)
  const before = board.players.find((player) => player.tableIndex === seatNumber)
  if (!before) return undefined
  const { winningHandStrenth, netWinningModel, bountyAmount } = before
  const entry = emptyEntry(seatNumber, board.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID)
  entry.seatModel.isEmpty = !isOwn(userId)
  return { ...entry, status: num(status), winningHandStrenth, netWinningModel, bountyAmount }
}

/** Puts an entry at its seat; false when this table has no such seat. */
export function seatPlayer(board: BoardModel, entry: PlayerModel | undefined) {
  const place = entry ? board.players.findIndex(({ tableIndex }) => tableIndex === entry.tableIndex) : -1
  if (!entry || place < 0) return false
  board.players[place] = entry
  return true
}

/** Whether the signed-in player has a seat here, be it only a reserved one. */
export const isPlayerInCurrentTable = (board: BoardModel) => board.players.some(({ userId }) => isOwn(userId))

export const ownSeat = (board: BoardModel) => board.players.find(({ userId }) => isOwn(userId))
